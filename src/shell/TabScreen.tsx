import type { ParamListBase } from '@react-navigation/native';
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useEffect } from 'react';
import { appNavigation, navigationRef, uncoverFromMessage } from '../core/navigation';
import { NOT_OFFLINE } from '../core/offline';
import { systemAlert } from '../platform/alert';
import { onBackButton } from '../platform/backButton';
import { useIsOnline } from '../ui/hooks';
import { BeneficiaryStackScreen, BlankTempScreen, DailyTrackingStackScreen, HomeStackScreen, HomeVisitStackScreen } from './stacks';
import { createWorkerTabs } from './WorkerTabs';

const Tabs = createWorkerTabs();

const screenInFront = () => navigationRef.getCurrentRoute()?.key;

/** The worker's five tabs. */
export function TabScreen({ navigation }: NativeStackScreenProps<ParamListBase>) {
  const isOnline = useIsOnline();

  // What the screens leave comes here and selects the Home tab: it never leads out of the app.
  useEffect(
    () =>
      onBackButton(() => {
        // Beneath a message's screen lies what the worker was doing.
        if (uncoverFromMessage()) return true;
        const screen = screenInFront();
        navigation.navigate('Home');
        // The Home tab was there already: the press closes what lies above its first screen.
        if (screenInFront() === screen) appNavigation.goBack();
        return true;
      }, 'navigator'),
    [navigation],
  );

  const refuseOffline = {
    tabPress: (event: { preventDefault: () => void }) => {
      if (isOnline) return;
      event.preventDefault();
      systemAlert(NOT_OFFLINE);
    },
  };

  return (
    <Tabs.Navigator>
      <Tabs.Screen name="Home" component={HomeStackScreen} options={{ label: 'Home', icon: 'home-variant', firstScreen: 'Home' }} />
      <Tabs.Screen
        name="BeneficiaryHome"
        component={BeneficiaryStackScreen}
        options={{ label: 'Beneficiaries', icon: 'account-group', firstScreen: 'BeneficiaryHome' }}
      />
      <Tabs.Screen
        name="DailyActivity"
        component={DailyTrackingStackScreen}
        options={{ label: 'Daily Tracking', icon: 'clipboard-check', firstScreen: 'DailyTracking' }}
      />
      <Tabs.Screen
        name="AwwHome"
        component={HomeVisitStackScreen}
        options={{ label: 'Home Visits', icon: 'home-heart', firstScreen: 'HomeVisitList' }}
        listeners={refuseOffline}
      />
      <Tabs.Screen
        name="More"
        component={BlankTempScreen}
        options={{ label: 'More', icon: 'dots-horizontal-circle', firstScreen: 'NewMore' }}
        listeners={refuseOffline}
      />
    </Tabs.Navigator>
  );
}
