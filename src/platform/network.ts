import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network';

/** Whether the phone has a connection; undefined while it can't tell. */
type Listener = (connected: boolean | undefined) => void;

/** Reports the state as it is now, then every change. */
export function watchNetwork(listener: Listener): () => void {
  const report = ({ isConnected }: NetworkState) => listener(isConnected);
  getNetworkStateAsync().then(report, () => listener(undefined));
  const subscription = addNetworkStateListener(report);
  return () => subscription.remove();
}

export const isConnectedNow = async (): Promise<boolean> => (await getNetworkStateAsync().catch(() => null))?.isConnected ?? false;
