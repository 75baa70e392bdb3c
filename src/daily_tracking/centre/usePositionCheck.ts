import { useEffect, useState } from 'react';
import { translate } from '../../core/i18n';
import { Api, errorText, postSealed } from '../../core/request';
import { readSession } from '../../core/session';
import { showToast } from '../../core/toast';
import { currentPosition, mayKnowLocation } from '../../platform/location';
import type { LoadRequest } from '../section';

const FIX_MS = 60_000;

/** `free`: the worker may choose, near or far as the case may be unknown. `away` needs a reason. */
export type PositionCheck = { state: 'checking' } | { state: 'free' } | { state: 'away'; distance: number };

const FREE: PositionCheck = { state: 'free' };

/** Asks the back end how far the phone is from the centre. Whatever can't be found out leaves the choice free. */
async function check(): Promise<PositionCheck> {
  if (!(await mayKnowLocation())) {
    showToast({
      type: 'info',
      title: translate('Precise Location Permission Required'),
      text: translate('Please enable precise location in app permissions'),
    });
    return FREE;
  }
  const { latitude, longitude } = await currentPosition(FIX_MS);
  const session = await readSession();
  const reply = await postSealed(Api.GEO_FENCING, {
    awc_id: session?.awc_id,
    awc_code: session?.awc_code,
    latitude,
    longitude,
  });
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
