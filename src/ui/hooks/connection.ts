import { useEffect, useEffectEvent, useRef } from 'react';
import { network } from '../../core/network';

export const useIsOnline = network.useValue;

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
