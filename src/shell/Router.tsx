import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { hideAsync } from 'expo-splash-screen';
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '../core/store/appStore';
import { singleDispatch, useContextState } from '../core/store/contextStore';
import { prepareTablesFor } from '../storage/ownership';
import { useIsOnline } from '../ui/hooks';
import { branchOf, type Branch } from './branch';
import { DayGates } from './gates/DayGates';
import { UpdateGate } from './gates/UpdateGate';
import { routesIn } from './routes';
import { screenFor } from './screens';
import { AuthScreen } from './stacks';
import { SupportiveSuperVisionRouter } from './supervision/SupportiveSuperVisionRouter';
import { TabScreen } from './TabScreen';
import { useConnectivity } from './useConnectivity';
import { useReturnToApp } from './useReturnToApp';
import { useSessionRestore } from './useSessionRestore';

const Stack = createNativeStackNavigator<Record<string, any>>();

const ROUTES: Record<Exclude<Branch, 'waiting'>, string[]> = {
  signedOut: ['LoginScreen'],
  roleChoice: ['UserRole'],
  worker: ['TabScreen', ...routesIn('worker')],
  supervision: ['SupportiveSupervisionRouter'],
};

/** These belong to the shell itself; every other route's screen comes from its feature. */
const OWN_SCREENS: Partial<Record<string, () => React.ComponentType<any>>> = {
  LoginScreen: () => AuthScreen,
  TabScreen: () => TabScreen,
  SupportiveSupervisionRouter: () => SupportiveSuperVisionRouter,
};

/** Shows the branch of screens that fits who is signed in, under the gates that close the whole app. */
export function Router() {
  const { isLogin, userdefaulteScreen: role } = useSelector((state: RootState) => state.auth);
  const roles = useContextState(state => state.userRole);
  const branch = branchOf({ isLogin, role, roles });

  useSessionRestore();
  useConnectivity();
  useReturnToApp();
  useDatabase(isLogin);
  useEffect(() => {
    if (branch !== 'waiting' && branch !== 'signedOut') void hideAsync();
  }, [branch]);

  if (branch === 'waiting') return null;
  return (
    <>
      <Stack.Navigator key={branch} screenOptions={{ headerShown: false, animation: 'slide_from_right' }}>
        {ROUTES[branch].map(name => (
          <Stack.Screen key={name} name={name} getComponent={() => OWN_SCREENS[name]?.() ?? screenFor(name)} />
        ))}
      </Stack.Navigator>
      <DayGates />
      <UpdateGate />
    </>
  );
}

/** Once a sign-in: the tables are there before any screen reads them. A phone that was full is tried again. */
function useDatabase(isLogin: boolean): void {
  const isOnline = useIsOnline();
  const prepared = useContextState(state => state.appInitialState);
  const centre = useContextState(state => state.userData?.awc_id);
  useEffect(() => {
    if (!isLogin || centre === undefined || prepared === 1) return;
    prepareTablesFor(centre).then(
      result => result !== 'lowSpace' && singleDispatch.setAppInitstate(1),
      () => undefined,
    );
  }, [isLogin, centre, isOnline, prepared]);
}
