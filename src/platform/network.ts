import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network';
import { watchHidden } from './appInFront';

/** Whether the phone has a connection; undefined while it can't tell. */
type Listener = (connected: boolean | undefined) => void;

const A_MOMENT_MS = 1000;
const LONGEST_PAUSE_MS = 30_000;

/** Reports the state as it is now, then every change. */
export function watchNetwork(listener: Listener): () => void {
  const report = ({ isConnected }: NetworkState) => listener(isConnected);
  getNetworkStateAsync().then(report, () => listener(undefined));
  const changes = addNetworkStateListener(report);

  // A phone that saves power cuts off what is in the background. That this is over, mostly after a moment, it tells nobody: a
  // first no says nothing yet, and later ones may end at any time.
  let latest = 0;
  const stopLooking = () => void (latest += 1);
  const lookUntilConnected = async () => {
    const mine = (latest += 1);
    for (let pause = A_MOMENT_MS; mine === latest; pause = Math.min(2 * pause, LONGEST_PAUSE_MS)) {
      const isConnected = await isConnectedNow();
      if (mine === latest && (isConnected || pause > A_MOMENT_MS)) listener(isConnected);
      if (isConnected) return;
      await new Promise(resolve => setTimeout(resolve, pause));
    }
  };
  const stopWatching = watchHidden(hidden => (hidden ? stopLooking() : void lookUntilConnected()));
  return () => {
    stopLooking();
    stopWatching();
    changes.remove();
  };
}

export const isConnectedNow = async (): Promise<boolean> => (await getNetworkStateAsync().catch(() => null))?.isConnected ?? false;
