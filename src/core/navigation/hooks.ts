import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent, type ContextType } from 'react';
import { onBackButton } from '../../platform/backButton';
import { appNavigation, navigationRef, type AppNavigation } from './appNavigation';
import type { GivenParams, RouteName } from './routes';

export interface Navigation extends AppNavigation {
  /** Whether this screen is the one in front: ask it before a late reply moves the user. */
  isFocused: () => boolean;
  /** Changes some of this screen's own parameters. */
  setParams: (params: object) => void;
}

export interface ScreenProps<Name extends RouteName = RouteName> {
  navigation: Navigation;
  /** The parameters change when somebody returns to the screen: read them at every drawing. */
  route: { name: Name; params: GivenParams<Name> };
}

type Screen = NonNullable<ContextType<typeof NavigationContext>>;

/** Whether the screen's navigators are those on show. A new day brings new ones, and the old ones' state stands still. */
function isOnShow(screen: Screen): boolean {
  const parent = screen.getParent();
  if (parent) return isOnShow(parent as Screen);
  return !navigationRef.isReady() || navigationRef.getRootState()?.key === screen.getState().key;
}

/** What the screen gets as `navigation`, for the components inside it. */
export function useNavigation(): Navigation {
  const screen = useContext(NavigationContext);
  return {
    ...appNavigation,
    isFocused: () => !screen || (screen.isFocused() && isOnShow(screen)),
    setParams: params => screen?.setParams(params),
  };
}

/**
 * Answers the phone's back button while the screen is in front. Without this hook the press leads to the Home tab, or to what
 * a message's screen has covered.
 */
export function useBackButton(handler: () => void = appNavigation.goBack): void {
  const screen = useContext(NavigationContext);
  const answer = useEffectEvent(() => {
    if (screen && !screen.isFocused()) return false;
    handler();
    return true;
  });
  useEffect(() => onBackButton(() => answer()), []);
}

/** Hides the tab bar for as long as the screen is in its stack. */
export function useHiddenTabBar(): void {
  const screen = useContext(NavigationContext);
  useEffect(() => {
    const tab = screen?.getParent();
    tab?.setOptions({ tabBarStyle: { display: 'none' } });
    return () => tab?.setOptions({ tabBarStyle: undefined });
  }, [screen]);
}
