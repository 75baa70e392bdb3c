import { NavigationContainer } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { navigationRef } from '../core/navigation';
import { appStore } from '../core/store/appStore';
import '../ui/fonts';
import { Notifications } from './notifications/Notifications';
import { isRestored } from './restore';
import { Router } from './Router';
import { StoreProvider } from './StoreProvider';

export const App = () => (
  <Provider store={appStore}>
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <OnceRestored>
        <StoreProvider>
          <NavigationContainer ref={navigationRef} navigationInChildEnabled documentTitle={{ enabled: false }}>
            <Router />
            <Notifications />
          </NavigationContainer>
        </StoreProvider>
      </OnceRestored>
    </SafeAreaProvider>
  </Provider>
);

/** The splash screen covers the app until then; meanwhile the window is measured and the router's code loaded. */
function OnceRestored({ children }: { children: ReactNode }) {
  return isRestored.useValue() ? children : null;
}
