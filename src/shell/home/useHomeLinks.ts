import { useNavigation, type Navigation } from '../../core/navigation';
import { NOT_OFFLINE } from '../../core/offline';
import { useContextState } from '../../core/store/contextStore';
import { systemAlert } from '../../platform/alert';

export interface HomeLinks {
  isConnected: boolean;
  open: Navigation['navigate'];
  /** Runs `act`, or says that it needs the network. */
  openOnline: (act: () => void) => void;
}

export function useHomeLinks(): HomeLinks {
  const navigation = useNavigation();
  const isConnected = useContextState(state => state.isConnected);
  return {
    isConnected,
    open: navigation.navigate,
    openOnline: act => (isConnected ? act() : systemAlert(NOT_OFFLINE)),
  };
}
