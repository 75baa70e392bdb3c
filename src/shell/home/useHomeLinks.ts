import { useNavigation } from '@react-navigation/native';
import { NOT_OFFLINE } from '../../core/offline';
import { useContextState } from '../../core/store/contextStore';
import { systemAlert } from '../../platform/alert';

export interface HomeLinks {
  isConnected: boolean;
  open: (route: string, params?: object) => void;
  /** Runs `act`, or says that it needs the network. */
  openOnline: (act: () => void) => void;
}

export function useHomeLinks(): HomeLinks {
  const navigation = useNavigation<{ navigate: (route: string, params?: object) => void }>();
  const isConnected = useContextState(state => state.isConnected);
  return {
    isConnected,
    open: (route, params) => navigation.navigate(route, params),
    openOnline: act => (isConnected ? act() : systemAlert(NOT_OFFLINE)),
  };
}
