import { useEffect, useEffectEvent } from 'react';
import { useScreenShown } from '../screenShown';

/** Acts each time the screen comes to the front, the first time included. */
export function useOnShown(act: () => unknown): void {
  const isShown = useScreenShown();
  const actNow = useEffectEvent(act);
  useEffect(() => {
    if (isShown) void actNow();
  }, [isShown]);
}
