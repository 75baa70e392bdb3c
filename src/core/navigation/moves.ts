import { CommonActions, StackActions, type NavigationAction } from '@react-navigation/native';

/** A mounted navigator with those nested in its screens. */
export interface Navigator {
  key: string;
  type: string;
  index: number;
  routeNames: string[];
  routes: { key: string; name: string; params?: object; state?: Navigator }[];
}

type Params = object | undefined;

const isStack = (navigator: Navigator) => navigator.type === 'stack';
const shownIn = (navigator: Navigator) => navigator.routes[navigator.index];
const inside = (navigator: Navigator, action: NavigationAction): NavigationAction => ({ ...action, target: navigator.key });

/** The navigators that hold the screen in front, from the innermost outwards. */
function aroundFront(navigator: Navigator): Navigator[] {
  const { state } = shownIn(navigator);
  return [...(state ? aroundFront(state) : []), navigator];
}

/** A stack's screens from the top down; of tabs only the selected one counts. */
const liveRoutes = (navigator: Navigator) => (isStack(navigator) ? [...navigator.routes].reverse() : [shownIn(navigator)]);

const inwards = (navigator: Navigator): Navigator[] => [
  navigator,
  ...liveRoutes(navigator).flatMap(({ state }) => (state ? inwards(state) : [])),
];

const searchOrder = (root: Navigator) => [...aroundFront(root), ...inwards(root)];
const serving = (root: Navigator, name: string) => searchOrder(root).find(({ routeNames }) => routeNames.includes(name));

/** The stack in which a screen of that name is open, nearest to the front. */
function stackShowing(navigator: Navigator, name: string): Navigator | undefined {
  for (const route of liveRoutes(navigator)) {
    const nested = route.state && stackShowing(route.state, name);
    if (nested) return nested;
    if (route.name === name && isStack(navigator)) return navigator;
  }
  return undefined;
}

/** Closes every screen that lies above `wanted`. */
function uncovering(navigator: Navigator, wanted: Navigator): NavigationAction[] {
  if (navigator === wanted) return [];
  const routes = liveRoutes(navigator);
  const above = routes.findIndex(({ state }) => state && inwards(state).includes(wanted));
  return [...(above > 0 ? [inside(navigator, StackActions.pop(above))] : []), ...uncovering(routes[above].state!, wanted)];
}

const emptying = (stack: Navigator) => (stack.index > 0 ? [inside(stack, StackActions.popToTop())] : []);

/** Without parameters the screen keeps those that it has. */
const returning = (stack: Navigator, name: string, params: Params) =>
  inside(stack, CommonActions.navigate(name, params, { pop: true, merge: params === undefined }));

/** What the stack of each tab holds. It exists only while its tab is selected, so whoever builds it says so here. */
export const routesOfTab: Partial<Record<string, string[]>> = {};

/** Selects the first tab whose stack has the screen, and opens it there. */
function selecting(root: Navigator, name: string, params: Params): NavigationAction[] {
  for (const tabs of searchOrder(root)) {
    const tab = !isStack(tabs) && tabs.routeNames.find(one => routesOfTab[one]?.includes(name));
    if (tab) return [...uncovering(root, tabs), inside(tabs, CommonActions.navigate(tab, { screen: name, params, initial: false }))];
  }
  return [];
}

/** Opens a new screen, or selects a tab, in the nearest navigator that has the name. No tab has it either: nothing happens. */
export function pushing(root: Navigator, name: string, params: Params): NavigationAction[] {
  const navigator = serving(root, name);
  if (!navigator) return selecting(root, name, params);
  const action = isStack(navigator) ? StackActions.push(name, params) : CommonActions.navigate(name, params);
  return [...uncovering(root, navigator), inside(navigator, action)];
}

/** Returns to the screen where it is open, in whichever stack, and opens it otherwise. */
export function navigating(root: Navigator, name: string, params: Params): NavigationAction[] {
  const stack = stackShowing(root, name);
  return stack ? [...uncovering(root, stack), returning(stack, name, params)] : pushing(root, name, params);
}

/** Closes the screen with that key, and all that lies above it. A stack's first screen stays. */
export function closingScreen(root: Navigator, key: string | undefined): NavigationAction[] {
  const stack = inwards(root).find(navigator => isStack(navigator) && navigator.routes.slice(1).some(route => route.key === key));
  if (!stack) return [];
  const above = liveRoutes(stack).findIndex(route => route.key === key);
  return [...uncovering(root, stack), inside(stack, StackActions.pop(above + 1))];
}

/** The open screen to which `navigating` returns. */
export function openScreen(root: Navigator, name: string) {
  const stack = stackShowing(root, name);
  return stack && liveRoutes(stack).find(route => route.name === name);
}

/** Closes the open screen of that name, with all that lies above it. */
export const closing = (root: Navigator, name: string) => closingScreen(root, openScreen(root, name)?.key);

/** Returns to where the screen is open, and puts a new one in its place. */
export const renewing = (root: Navigator, name: string, params: Params): NavigationAction[] => [
  ...navigating(root, name, undefined),
  inside(stackShowing(root, name)!, StackActions.replace(name, params)),
];

/** All open screens from the one in front down. */
export const openScreens = (navigator: Navigator): string[] =>
  liveRoutes(navigator).flatMap(({ key, state }) => [...(state ? openScreens(state) : []), key]);

/** Opens a new screen and closes the one in front, also where they belong to different navigators. */
export function replacing(root: Navigator, name: string, params: Params): NavigationAction[] {
  const around = aroundFront(root);
  const [front] = around;
  const navigator = serving(root, name);
  if (navigator === front && isStack(front)) return [inside(front, StackActions.replace(name, params))];
  const staysBeneath = navigator && around.includes(navigator) && isStack(front) && front.index > 0;
  return [...(staysBeneath ? [inside(front, StackActions.pop())] : []), ...pushing(root, name, params)];
}

/** Shows the tab at its first screen, with nothing above it. */
export function startingTab(root: Navigator, tab: string, first: string, params: Params): NavigationAction[] {
  const tabs = searchOrder(root).find(navigator => !isStack(navigator) && navigator.routeNames.includes(tab));
  if (!tabs) return navigating(root, first, params);
  const { name, state: stack } = shownIn(tabs);
  if (name === tab && stack) {
    return [...uncovering(root, stack), ...emptying(stack), returning(stack, first, params && { ...stack.routes[0].params, ...params })];
  }
  return [...uncovering(root, tabs), inside(tabs, CommonActions.navigate(tab, params && { screen: first, params }))];
}

/** Ends a road: back to the screen where it is open, or else it opens right above the selected tab's first screen. */
export function endingAt(root: Navigator, name: string, params: Params): NavigationAction[] {
  const stack = inwards(root).findLast(navigator => isStack(navigator) && navigator.routeNames.includes(name));
  if (!stack || stackShowing(root, name)) return navigating(root, name, params);
  return [...uncovering(root, stack), ...emptying(stack), inside(stack, StackActions.push(name, params))];
}
