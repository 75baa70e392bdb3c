import { useEffect, useState } from 'react';
import { translate } from '../../core/i18n';
import { errorText } from '../../core/request';
import { showToast } from '../../core/toast';
import type { LoadRequest } from '../section';
import { askDistance } from './distance';

/** `free`: the worker may choose, near or far as the case may be unknown. `away` needs a reason. */
type PositionCheck = { state: 'checking' } | { state: 'free' } | { state: 'away'; distance: number };

const FREE: PositionCheck = { state: 'free' };

/** Whatever can't be found out leaves the choice free. */
async function check(): Promise<PositionCheck> {
  const reply = await askDistance();
  if (!reply) {
    showToast({
      type: 'info',
      title: translate('Precise Location Permission Required'),
      text: translate('Please enable precise location in app permissions'),
    });
    return FREE;
  }
  if (reply.error) {
    showToast({ type: 'error', title: translate('Error'), text: errorText(reply) });
    return FREE;
  }
  const { distance_within_50_meter: isNear, distance } = reply.data.data ?? {};
  return isNear === true ? FREE : { state: 'away', distance: Number(distance) || 0 };
}

/** Runs at each of the tracker's loads while the day has no state yet. A loss of the connection ends it. */
export function usePositionCheck(isNeeded: boolean, load: LoadRequest | undefined): PositionCheck {
  const [found, setFound] = useState<PositionCheck>({ state: 'checking' });
  useEffect(() => {
    if (!isNeeded || !load?.isConnected) return;
    let isCurrent = true;
    check()
      .catch(() => FREE)
      .then(result => isCurrent && setFound(result));
    return () => {
      isCurrent = false;
    };
  }, [isNeeded, load]);
  return load && !load.isConnected ? FREE : found;
}
