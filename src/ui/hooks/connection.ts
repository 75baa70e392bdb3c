import { useEffect, useEffectEvent, useRef } from 'react';
import { useContextState } from '../../core/store/contextStore';

export const useIsOnline = (): boolean => useContextState(state => state.isConnected);

/** Runs each time the phone gets its network back. */
export function useOnReconnect(run: () => void): void {
  const isOnline = useIsOnline();
  const wasOnline = useRef(isOnline);
  const reconnected = useEffectEvent(run);
  useEffect(() => {
    if (isOnline && !wasOnline.current) reconnected();
    wasOnline.current = isOnline;
  }, [isOnline]);
}
