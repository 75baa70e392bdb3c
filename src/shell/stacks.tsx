import { createNativeStackNavigator } from '@react-navigation/native-stack';
import routes from './routes.json';
import { screenFor } from './screens';

const Stack = createNativeStackNavigator<Record<string, any>>();

/** These three open with the platform's own transition; all others slide in from the right. */
const DEFAULT_TRANSITION = ['UpdateBirthRegistrationNo', 'BirthRegistrationDataFetch', 'BirthRegistrationSuccess'];

/** A stack without headers that holds `names` and starts at `first`. */
export const RouteStack = ({ first, names }: { first: string; names: string[] }) => (
  <Stack.Navigator initialRouteName={first} screenOptions={{ headerShown: false, animation: 'slide_from_right' }}>
    {names.map(name => (
      <Stack.Screen
        key={name}
        name={name}
        getComponent={() => screenFor(name)}
        options={DEFAULT_TRANSITION.includes(name) ? { animation: 'default' } : undefined}
      />
    ))}
  </Stack.Navigator>
);

const { allFiveTabs, allTabsButMore } = routes;
const homeRoutes = [...routes.home, ...allFiveTabs, ...allTabsButMore];
const beneficiaryRoutes = [...routes.beneficiaries, ...allFiveTabs, ...allTabsButMore];
const dailyTrackingRoutes = [...routes.dailyTracking, ...allFiveTabs, ...allTabsButMore];
const homeVisitRoutes = [...routes.homeVisits, ...allFiveTabs, ...allTabsButMore];
const moreRoutes = [...routes.more, ...allFiveTabs];

export const HomeStackScreen = () => <RouteStack first="Home" names={homeRoutes} />;
export const BeneficiaryStackScreen = () => <RouteStack first="BeneficiaryHome" names={beneficiaryRoutes} />;
export const DailyTrackingStackScreen = () => <RouteStack first="DailyTracking" names={dailyTrackingRoutes} />;
export const HomeVisitStackScreen = () => <RouteStack first="HomeVisitList" names={homeVisitRoutes} />;
export const BlankTempScreen = () => <RouteStack first="NewMore" names={moreRoutes} />;

/** The signed-out branch. */
export const AuthScreen = () => <RouteStack first="BeneficiaryInterfaceWelcomeScreen" names={routes.signedOut} />;
