import dayjs from 'dayjs';
import { openCloseSet } from '../../daily_tracking';
import { cacheApiKeys, determineApiOrCache } from '../../core/apiExpiry';
import { appStore } from '../../core/store/appStore';
import { isAWCOpenState } from '../../core/store/userSlice';
import { keyValueStore } from '../../platform/keyValueStore';
import { getAWCOnline, type OpenValue } from '../../storage/day/openState';
import { getStockSettings } from '../../storage/day/stockSettings';
import { getOpenClose } from '../../storage/day/summaries';

function publish(openClose: OpenValue): void {
  appStore.dispatch(openCloseSet({ isSet: true, openClose }));
  appStore.dispatch(isAWCOpenState(openClose === 1 ? '1' : openClose === 0 ? '0' : 'NOTSET'));
}

async function storedState(): Promise<OpenValue> {
  const kept = JSON.parse((await keyValueStore.getItem('AWCOpenCloseData')) ?? '{}');
  if (kept?.date === dayjs().format('YYYY-MM-DD') && kept.openClose !== null) return kept.openClose;
  const row = await getOpenClose();
  return row.isSet ? row.openClose : null;
}

const millisTillMidnight = (): number => dayjs().add(1, 'day').startOf('day').diff(dayjs());

/**
 * Finds out whether the centre is open today: from the back end once a day, else from what the phone holds. Answers
 * null while nobody has said. On Sundays the centre is closed and nobody asks.
 */
export async function settleDayState(): Promise<OpenValue> {
  if (dayjs().day() === 0) {
    publish(0);
    return 0;
  }
  await determineApiOrCache(cacheApiKeys.awcOpenStatusOnline, async (fetchNow, commit) => {
    if (!fetchNow || !appStore.getState().network.isConnected) return;
    void getStockSettings();
    const { success } = await getAWCOnline();
    if (success) await commit(millisTillMidnight());
  }).catch(() => undefined);

  const openClose = await storedState().catch(() => null);
  publish(openClose);
  return openClose;
}
