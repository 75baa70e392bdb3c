import type { Route } from '@react-navigation/native';
import type { TabOptions } from './WorkerTabs';

export interface Tab {
  route: Route<string>;
  options: TabOptions;
}

const FIRST_SCREENS = ['PreHome', 'HomeVisitList'];

/** Whether the bar shows: on a tab's first screen as a rule, and in the tracker as soon as the day has a state. */
export function showsBar({ route, options }: Tab, shownScreen: string, dayIsSet: boolean): boolean {
  if (options.tabBarStyle) return options.tabBarStyle.display !== 'none';
  if (route.name === 'DailyActivity') return dayIsSet;
  return shownScreen === route.name || FIRST_SCREENS.includes(shownScreen);
}
