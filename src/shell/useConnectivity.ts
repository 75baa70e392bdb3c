import { useEffect } from 'react';
import { network } from '../core/network';
import { singleDispatch, useContextState } from '../core/store/contextStore';
import { watchNetwork } from '../platform/network';
import { useIsOnline, useTimeout } from '../ui/hooks';

const ONLINE_STRIP_MS = 3000;

/** Follows the phone's connection, and shows the strip when it changes and when the app starts without one. */
export function useConnectivity(): void {
  useEffect(() => {
    let lastKnown = true;
    return watchNetwork(connected => {
      if (connected !== undefined && connected !== lastKnown) {
        singleDispatch.setNetStateChanged(true);
        lastKnown = connected;
      }
      network.set(connected ?? false);
    });
  }, []);

  const stripShown = useContextState(state => state.networkStatusChanged);
  useTimeout(() => singleDispatch.setNetStateChanged(false), ONLINE_STRIP_MS, useIsOnline() && stripShown);
}
