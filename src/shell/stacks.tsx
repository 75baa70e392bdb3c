import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import { routesOfTab } from '../core/navigation';
import { routesIn } from './routes';
import { screenFor } from './screens';

const Stack = createNativeStackNavigator<Record<string, any>>();

/** These three open with the platform's own transition; all others slide in from the right. */
const DEFAULT_TRANSITION = ['UpdateBirthRegistrationNo', 'BirthRegistrationDataFetch', 'BirthRegistrationSuccess'];

interface Props {
  first: string;
  names: string[];
  /** For routes of another table than the worker's. */
  screenOf?: (route: string) => ComponentType<any>;
}

/** A stack without headers that holds `names` and starts at `first`. */
export const RouteStack = ({ first, names, screenOf = screenFor }: Props) => (
  <Stack.Navigator initialRouteName={first} screenOptions={{ headerShown: false, animation: 'slide_from_right' }}>
    {names.map(name => (
      <Stack.Screen
        key={name}
        name={name}
        getComponent={() => screenOf(name)}
        options={DEFAULT_TRANSITION.includes(name) ? { animation: 'default' } : undefined}
      />
    ))}
  </Stack.Navigator>
);

/** The stack of a tab, which others can find a screen in before it exists. */
export function stackOfTab(tab: string, stack: Props) {
  routesOfTab[tab] = stack.names;
  return () => <RouteStack {...stack} />;
}

const inTabs = (stack: string) => routesIn(stack, 'allFiveTabs', 'allTabsButMore');

export const HomeStackScreen = stackOfTab('Home', { first: 'Home', names: inTabs('home') });
export const BeneficiaryStackScreen = stackOfTab('BeneficiaryHome', { first: 'BeneficiaryHome', names: inTabs('beneficiaries') });
export const DailyTrackingStackScreen = stackOfTab('DailyActivity', { first: 'DailyTracking', names: inTabs('dailyTracking') });
export const HomeVisitStackScreen = stackOfTab('AwwHome', { first: 'HomeVisitList', names: inTabs('homeVisits') });
export const BlankTempScreen = stackOfTab('More', { first: 'NewMore', names: routesIn('more', 'allFiveTabs') });

/** The signed-out branch. */
export const AuthScreen = () => <RouteStack first="BeneficiaryInterfaceWelcomeScreen" names={routesIn('signedOut')} />;
