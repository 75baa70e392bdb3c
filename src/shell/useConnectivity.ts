import { useEffect } from 'react';
import { contextState, singleDispatch, useContextState } from '../core/store/contextStore';
import { appStore } from '../core/store/appStore';
import { setNetworkStatus } from '../core/store/networkSlice';
import { watchNetwork } from '../platform/network';
import { useTimeout } from '../ui/hooks';

const ONLINE_STRIP_MS = 3000;

/** Keeps both stores told of the connection, and shows the strip when it changes. */
export function useConnectivity(): void {
  useEffect(() => {
    let lastKnown = contextState().isConnected;
    return watchNetwork(connected => {
      if (connected !== undefined && connected !== lastKnown) {
        singleDispatch.setNetStateChanged(true);
        lastKnown = connected;
      }
      appStore.dispatch(setNetworkStatus(connected ?? false));
      singleDispatch.setIsConnected(connected ?? false);
    });
  }, []);

  const stripShown = useContextState(state => state.networkStatusChanged);
  const isConnected = useContextState(state => state.isConnected);
  useTimeout(() => singleDispatch.setNetStateChanged(false), ONLINE_STRIP_MS, stripShown && isConnected);
}
