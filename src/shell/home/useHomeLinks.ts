import { useNavigation, type Navigation } from '../../core/navigation';
import { NOT_OFFLINE } from '../../core/offline';
import { systemAlert } from '../../platform/alert';
import { useIsOnline } from '../../ui/hooks';

export interface HomeLinks {
  isOnline: boolean;
  open: Navigation['navigate'];
  /** Runs `act`, or says that it needs the network. */
  openOnline: (act: () => void) => void;
}

export function useHomeLinks(): HomeLinks {
  const navigation = useNavigation();
  const isOnline = useIsOnline();
  return {
    isOnline,
    open: navigation.navigate,
    openOnline: act => (isOnline ? act() : systemAlert(NOT_OFFLINE)),
  };
}
