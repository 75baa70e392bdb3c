import { useEffect, useRef } from 'react';
import { useScreenShown } from '../screenShown';

/** A button that acts once, `ms` after the last press of a burst, and not at all when its screen was left meanwhile. */
export function useDebounced(act: () => unknown, ms: number): () => void {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const latest = useRef(act);
  const isShown = useScreenShown();
  useEffect(() => {
    latest.current = act;
  });
  useEffect(() => () => clearTimeout(timer.current), [isShown]);

  return () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => latest.current(), ms);
  };
}
