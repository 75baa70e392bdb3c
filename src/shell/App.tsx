import { NavigationContainer } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { appStore } from '../core/store/appStore';
import { persistor } from '../core/store/persistence';
import '../ui/fonts';
import { navigationRef } from './navigationRef';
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

function useRestoredState(): boolean {
  const [restored, setRestored] = useState(false);
  useEffect(() => {
    void persistor.start().finally(() => setRestored(true));
  }, []);
  return restored;
}
