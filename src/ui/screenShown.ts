import { NavigationContext } from '@react-navigation/native';
import { useContext, useSyncExternalStore } from 'react';

/** Whether the screen that holds the widget is the one on show. Outside a navigator it always is. */
export function useScreenShown(): boolean {
  const navigation = useContext(NavigationContext);
  const isShown = () => navigation?.isFocused() ?? true;

  return useSyncExternalStore(
    notify => {
      const stops = [navigation?.addListener('focus', notify), navigation?.addListener('blur', notify)];
      return () => stops.forEach(stop => stop?.());
    },
    isShown,
    isShown,
  );
}

/** The same as it is at the moment of asking, which may come after the widget is gone. */
export function useIsInFront(): () => boolean {
  const navigation = useContext(NavigationContext);
  return () => navigation?.isFocused() ?? true;
}
