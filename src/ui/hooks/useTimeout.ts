import { useEffect, useEffectEvent } from 'react';
import { saveAfter } from '../../core/timing';

/** Acts once `isRunning` has held for `ms`. The wait ends with the component, and starts anew each time it holds again. */
export function useTimeout(act: () => unknown, ms: number | undefined, isRunning = true): void {
  const actNow = useEffectEvent(act);
  useEffect(() => {
    if (!isRunning) return undefined;
    const timer = setTimeout(() => void actNow(), ms);
    return () => clearTimeout(timer);
  }, [ms, isRunning]);
}

/** The same for what saves something that has been shown: see `saveAfter`. Another `key` gives it the whole time anew. */
export function useSaveAfter(save: () => unknown, ms: number, isRunning: boolean, key?: unknown): void {
  const saveNow = useEffectEvent(save);
  useEffect(() => (isRunning ? saveAfter(ms, () => void saveNow()) : undefined), [ms, isRunning, key]);
}

/** Acts each time `ms` have passed, also while another screen is in front. */
export function useInterval(act: () => unknown, ms: number, isRunning = true): void {
  const actNow = useEffectEvent(act);
  useEffect(() => {
    if (!isRunning) return undefined;
    const timer = setInterval(() => void actNow(), ms);
    return () => clearInterval(timer);
  }, [ms, isRunning]);
}
