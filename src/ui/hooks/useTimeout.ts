import { useEffect, useEffectEvent } from 'react';

/** Acts once `isRunning` has held for `ms`. The wait ends with the component, and starts anew each time it holds again. */
export function useTimeout(act: () => unknown, ms: number | undefined, isRunning = true): void {
  const actNow = useEffectEvent(act);
  useEffect(() => {
    if (!isRunning) return undefined;
    const timer = setTimeout(() => void actNow(), ms);
    return () => clearTimeout(timer);
  }, [ms, isRunning]);
}
