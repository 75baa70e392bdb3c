import { translate } from '../../core/i18n';
import { isOnline } from '../../core/network';
import { Api, dataOf, lastCounts, postSave } from '../../core/request';
import { readSession } from '../../core/session';
import { inSession } from '../../core/timing';
import { showToast } from '../../core/toast';
import { askForLocation, currentPosition } from '../../platform/location';

const FIX_MS = 15_000;

function tell(type: 'error' | 'info', title: string, text: string): false {
  showToast({ type, title: translate(title), text: translate(text) });
  return false;
}

/** Records where the phone is as the centre's position. Tells the worker why when it can't, and rejects with the back end's reason. */
export async function captureLocation(): Promise<boolean> {
  if (!isOnline()) {
    return tell('error', 'No Internet Connection', 'Please check your internet connection and try again.');
  }
  if (!(await askForLocation())) {
    return tell('info', 'Precise Location Required', 'Please allow precise location to continue.');
  }
  const position = await inSession(currentPosition(FIX_MS).catch(() => null));
  // The worker presses "Yes" again, under the open sky.
  if (!position) return false;
  const session = await readSession().catch(() => null);
  if (!session) return tell('error', 'Error', 'Unable to read session data.');

  dataOf(await postSave(Api.AWC_LATITUDE_LONGITUDE, { awc_id: session.awc_id, ...position }, undefined, lastCounts('centre position')));
  return true;
}
