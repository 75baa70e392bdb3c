import {
  createNavigatorFactory,
  getFocusedRouteNameFromRoute,
  TabRouter,
  useNavigationBuilder,
  type DefaultNavigatorOptions,
  type ParamListBase,
  type TabActionHelpers,
  type TabNavigationState,
  type TabRouterOptions,
} from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { pressTab } from '../core/navigation';
import type { IconName } from '../ui/Icon';
import { CustomTabBar } from './CustomTabBar';

type State = TabNavigationState<ParamListBase>;

export interface TabOptions {
  /** The key of the label, translated where it is drawn. */
  label: string;
  icon: IconName;
  /** Where the tab's stack begins. The navigator names the screen on top only once somebody has moved inside the stack. */
  firstScreen: string;
  /** Set by a screen inside the tab, until its stack is discarded. */
  tabBarStyle?: { display: 'none' | 'flex' };
}

type TabEvents = {
  tabPress: { data: { behavior: { popToTop: boolean } }; canPreventDefault: true };
  tabLongPress: { data: undefined };
};

/** A tab that is left forgets what it was opened with, so that it starts afresh when it is chosen again. */
function leaving(before: State, after: State): State {
  if (after.index === before.index) return after;
  const left = before.routes[before.index].key;
  return { ...after, routes: after.routes.map(route => (route.key === left ? { key: left, name: route.name } : route)) };
}

function ForgetfulTabRouter(options: TabRouterOptions): ReturnType<typeof TabRouter> {
  const router = TabRouter(options);
  return {
    ...router,
    getStateForAction: (state, action, config) => {
      const next = router.getStateForAction(state, action, config);
      return next && 'index' in next && next.index !== undefined ? leaving(state, next as State) : next;
    },
    getStateForRouteFocus: (state, key) => leaving(state, router.getStateForRouteFocus(state, key)),
  };
}

type Props = DefaultNavigatorOptions<ParamListBase, string | undefined, State, TabOptions, TabEvents, unknown> &
  TabRouterOptions & { bar?: typeof CustomTabBar };

/** Bottom tabs of which only the selected one exists. */
function TabsNavigator({ bar: Bar = CustomTabBar, ...props }: Props) {
  // The route objects stay the same while the stacks inside them change, which a remembered result would miss.
  'use no memo';
  const { state, descriptors, navigation, render } = useNavigationBuilder<
    State,
    TabRouterOptions,
    TabActionHelpers<ParamListBase>,
    TabOptions,
    TabEvents
  >(ForgetfulTabRouter, props);
  const selected = state.routes[state.index];
  const { route: shownTab, options: shownOptions } = descriptors[selected.key];

  return render(
    <View style={styles.fill}>
      <View key={selected.key} style={styles.fill}>
        {descriptors[selected.key].render()}
      </View>
      <Bar
        tabs={state.routes.map(({ key }) => descriptors[key])}
        selected={state.index}
        shownScreen={getFocusedRouteNameFromRoute(shownTab) ?? shownOptions.firstScreen}
        onPress={route => {
          // The stack in the tab would close its screens by itself, and ask nobody.
          const data = { behavior: { popToTop: false } };
          const { defaultPrevented } = navigation.emit({ type: 'tabPress', target: route.key, canPreventDefault: true, data });
          if (!defaultPrevented) pressTab(route.name);
        }}
        onLongPress={route => navigation.emit({ type: 'tabLongPress', target: route.key })}
      />
    </View>,
  );
}

export const createWorkerTabs = createNavigatorFactory(TabsNavigator);

const styles = StyleSheet.create({ fill: { flex: 1 } });
