import { useEffect, type ComponentType } from 'react';
import { appNavigation, navigationRef } from '../../core/navigation';
import { useContextState } from '../../core/store/contextStore';
import { onBackButton } from '../../platform/backButton';
import { isSectorRole, useChosenCentre } from '../../supervision';
import { Redirect } from '../../ui/Redirect';
import { routesOf } from '../routes';
import { screenFor } from '../screens';
import { stackOfTab } from '../stacks';
import { createWorkerTabs } from '../WorkerTabs';
import { CentreTabBar } from './CentreTabBar';
import table from './routes.json';

declare module '../../core/navigation' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type
  interface ListedRoutes extends Record<keyof typeof table.stacksOfRoute, true> {}
}

const screenOfRoute: Partial<Record<string, string>> = table.screenOfRoute;

/** The officers have a table of their own: a name may mean another screen here than for the worker. */
const screenOf = (route: string): ComponentType<any> =>
  route === 'SSTabScreen' ? SSTabScreen : screenFor(route, screenOfRoute[route] ?? route);

const stackOf = (stack: string, first: string) => stackOfTab(stack, { first, names: routesOf(table, [stack]), screenOf });

const MainStack = stackOf('main', 'SupportiveSupervissionHome');

/** Everything that an officer sees. */
export function SupportiveSuperVisionRouter() {
  const hasSession = useContextState(state => state.userData !== null);
  useEffect(() => onBackButton(stepBack), []);

  return hasSession ? <MainStack /> : null;
}

function stepBack(): boolean {
  const canGoBack = navigationRef.canGoBack();
  appNavigation.goBack();
  return canGoBack;
}

const Tabs = createWorkerTabs();

const CENTRE_TABS = [
  { name: 'SSDashBoard', firstScreen: 'DashBoard', label: 'DashBoard', icon: 'view-dashboard' },
  { name: 'Meeting', firstScreen: 'Meeting', label: 'Meeting', icon: 'account-voice' },
  { name: 'Preferences', firstScreen: 'Preferences', label: 'Performance', icon: 'chart-donut' },
].map(({ name, ...options }) => ({ name, options, Stack: stackOf(name, options.firstScreen) }));

function toCentreList() {
  appNavigation.goBack();
  appNavigation.navigate('AWCList');
}

/** The tabs of the chosen centre, or of the chosen officer, who has no dashboard. */
function SSTabScreen() {
  const hasDashboard = isSectorRole(useContextState(state => state.currentUserRole));
  if (useChosenCentre().zone_id === undefined) return <Redirect to={toCentreList} />;
  return (
    <Tabs.Navigator bar={CentreTabBar} backBehavior="none">
      {CENTRE_TABS.slice(hasDashboard ? 0 : 1).map(({ name, options, Stack }) => (
        <Tabs.Screen key={name} name={name} component={Stack} options={options} />
      ))}
    </Tabs.Navigator>
  );
}
