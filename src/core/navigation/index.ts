export { appNavigation, closeAndReturn, navigationRef, openNamed, type FirstScreen } from './appNavigation';
export { useBackButton, useHiddenTabBar, useNavigation, type Navigation, type ScreenProps } from './hooks';
export type { Destination, GivenParams, ListedRoutes, ParamsOf, RouteName, RouteParams } from './routes';
