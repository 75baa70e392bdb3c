import { NavigationContainer } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { navigationRef } from '../core/navigation';
import { readSession } from '../core/session';
import { appStore } from '../core/store/appStore';
import { singleDispatch } from '../core/store/contextStore';
import { setNetworkStatus } from '../core/store/networkSlice';
import { persistor } from '../core/store/persistence';
import { isConnectedNow } from '../platform/network';
import '../ui/fonts';
import { Notifications } from './notifications/Notifications';
import { Router } from './Router';
import { StoreProvider } from './StoreProvider';

export function App() {
  const restored = useRestoredState();
  // The splash screen covers the app until then.
  if (!restored) return null;

  return (
    <Provider store={appStore}>
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>
        <StoreProvider>
          <NavigationContainer ref={navigationRef} navigationInChildEnabled documentTitle={{ enabled: false }}>
            <Router />
            <Notifications />
          </NavigationContainer>
        </StoreProvider>
      </SafeAreaProvider>
    </Provider>
  );
}

async function restoreState(): Promise<void> {
  await persistor.start();
  // The first screen's sync asks this flag, and the last run's says nothing about now.
  appStore.dispatch(setNetworkStatus(await isConnectedNow()));
}

function useRestoredState(): boolean {
  const [restored, setRestored] = useState(false);
  useEffect(() => {
    // The first screen already needs the session's ids for its requests.
    void Promise.allSettled([restoreState(), readSession().then(singleDispatch.setUserData)]).then(() => setRestored(true));
  }, []);
  return restored;
}
