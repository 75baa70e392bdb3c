export {
  appNavigation,
  closeAndReturn,
  mayDropBeneath,
  navigationRef,
  openChosen,
  openFromMessage,
  openNamed,
  pressTab,
  startOverAt,
  uncoverFromMessage,
  useStartOfRoad,
} from './appNavigation';
export { useBackButton, useHiddenTabBar, useNavigation, type Navigation, type ScreenProps } from './hooks';
export { routesOfTab } from './moves';
export { AboveScreen, ENTERS_NOTHING, useFormProgress, usePressesSeen, useSender } from './openForms';
export type { Destination, GivenParams, ListedRoutes, ParamsOf, RouteName, RouteParams } from './routes';
