import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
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

const homeRoutes = routesIn('home', 'allFiveTabs', 'allTabsButMore');
const beneficiaryRoutes = routesIn('beneficiaries', 'allFiveTabs', 'allTabsButMore');
const dailyTrackingRoutes = routesIn('dailyTracking', 'allFiveTabs', 'allTabsButMore');
const homeVisitRoutes = routesIn('homeVisits', 'allFiveTabs', 'allTabsButMore');
const moreRoutes = routesIn('more', 'allFiveTabs');

export const HomeStackScreen = () => <RouteStack first="Home" names={homeRoutes} />;
export const BeneficiaryStackScreen = () => <RouteStack first="BeneficiaryHome" names={beneficiaryRoutes} />;
export const DailyTrackingStackScreen = () => <RouteStack first="DailyTracking" names={dailyTrackingRoutes} />;
export const HomeVisitStackScreen = () => <RouteStack first="HomeVisitList" names={homeVisitRoutes} />;
export const BlankTempScreen = () => <RouteStack first="NewMore" names={moreRoutes} />;

/** The signed-out branch. */
export const AuthScreen = () => <RouteStack first="BeneficiaryInterfaceWelcomeScreen" names={routesIn('signedOut')} />;
