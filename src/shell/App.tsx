import { NavigationContainer } from '@react-navigation/native';
import { useEffect, type ReactNode } from 'react';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { DATE_FORMATS } from '../core/dates';
import { navigationRef } from '../core/navigation';
import { appStore } from '../core/store/appStore';
import '../ui/fonts';
import { Storing } from '../ui/frames';
import { useToday } from '../ui/useToday';
import { CrashWatch } from './CrashWatch';
import { dayOfScreens } from './dayOfScreens';
import { Notifications } from './notifications/Notifications';
import { isRestored } from './restore';
import { Router } from './Router';
import { StoreProvider } from './StoreProvider';

export const App = () => (
  <CrashWatch>
    <Provider store={appStore}>
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>
        <OnceRestored>
          <StoreProvider>
            <ScreensOfToday>
              <Router />
            </ScreensOfToday>
            <Notifications />
            <Storing />
          </StoreProvider>
        </OnceRestored>
      </SafeAreaProvider>
    </Provider>
  </CrashWatch>
);

/**
 * A new day starts with new screens: one that was left open overnight would save and judge by the day, month and ages of
 * its opening.
 */
function ScreensOfToday({ children }: { children: ReactNode }) {
  const day = useToday().format(DATE_FORMATS.YYYY_MM_DD);
  useEffect(() => dayOfScreens.set(day), [day]);
  return (
    <NavigationContainer key={day} ref={navigationRef} navigationInChildEnabled documentTitle={{ enabled: false }}>
      {children}
    </NavigationContainer>
  );
}

/** The splash screen covers the app until then; meanwhile the window is measured and the router's code loaded. */
function OnceRestored({ children }: { children: ReactNode }) {
  return isRestored.useValue() ? children : null;
}
