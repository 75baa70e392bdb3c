import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network';
import { AppState } from 'react-native';

/** Whether the phone has a connection; undefined while it can't tell. */
type Listener = (connected: boolean | undefined) => void;

const A_MOMENT_MS = 1000;

/** Reports the state as it is now, then every change. */
export function watchNetwork(listener: Listener): () => void {
  const report = ({ isConnected }: NetworkState) => listener(isConnected);
  getNetworkStateAsync().then(report, () => listener(undefined));
  const changes = addNetworkStateListener(report);

  // A phone that saves power cuts off what is in the background. That this is over, after a moment, it tells nobody.
  const lookAnew = async () => {
    if (!(await isConnectedNow())) await new Promise(resolve => setTimeout(resolve, A_MOMENT_MS));
    listener(await isConnectedNow());
  };
  const returns = AppState.addEventListener('change', state => void (state === 'active' && lookAnew()));
  return () => {
    changes.remove();
    returns.remove();
  };
}

export const isConnectedNow = async (): Promise<boolean> => (await getNetworkStateAsync().catch(() => null))?.isConnected ?? false;
