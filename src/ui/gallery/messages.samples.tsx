import { useEffect } from 'react';
import { View } from 'react-native';
import { network } from '../../core/network';
import { showTimedMessage } from '../../core/timedMessage';
import { VeloraButton } from '../buttons';
import { LoadFailed } from '../LoadFailed';
import { GlobalMessageBox, NetworkIndicator, OfflineLearnMore } from '../messages';
import { showToast, type Toast } from '../toast';

const tell = (message: string, subText?: string) => void showTimedMessage(message, { subText });

export const Box = () => (
  <View style={{ gap: 10 }}>
    <VeloraButton text="Message" onPress={() => tell('Data saved successfully')} />
    <VeloraButton
      text="Message with subtext"
      onPress={() => tell('Data saved successfully', 'Offline daily tracking activities will be listed in the offline cart.')}
    />
    <GlobalMessageBox />
  </View>
);

export const FailedLoad = () => <LoadFailed fault="Network is not reachable." reload={() => tell('Loading')} />;

const TOASTS: Toast[] = [
  { type: 'error', title: 'Error', text: 'Network is not reachable.\n' },
  { type: 'success', title: 'Data saved successfully' },
  { type: 'info', text: 'Upload to S3 failed, the photo stays on this phone and is sent again with the next synchronisation.' },
];

export const Toasts = () => (
  <View style={{ gap: 10 }}>
    {TOASTS.map(toast => (
      <VeloraButton key={toast.type} text={toast.type} onPress={() => showToast(toast)} />
    ))}
  </View>
);

export const Network = () => (
  <View style={{ gap: 10 }}>
    <NetworkIndicator networkStatusChanged netIsConnected />
    <NetworkIndicator networkStatusChanged netIsConnected={false} />
  </View>
);

export function Offline() {
  useEffect(() => {
    network.set(false);
    return () => network.set(true);
  }, []);
  return <OfflineLearnMore />;
}
