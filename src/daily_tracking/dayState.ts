import dayjs from 'dayjs';
import { goodUntil, nextMidnight, noteGoodUntil } from '../core/apiExpiry';
import { isOnline } from '../core/network';
import { Api, postSealed } from '../core/request';
import { readSession } from '../core/session';
import { appStore } from '../core/store/appStore';
import { sessionValue } from '../core/store/sharedValue';
import { isAWCOpenState } from '../core/store/userSlice';
import { sharedRun, withLimit } from '../core/timing';
import { centreOfRecords } from '../storage/centre';
import { storeDayRecord } from '../storage/day/dayRecords';
import { today } from '../storage/day/days';
import { askOpenState, keepState, keptState, type OpenValue } from '../storage/day/openState';
import { getStockSettings } from '../storage/day/stockSettings';
import { openStateToday } from '../storage/day/summaries';
import { openDayUploads } from '../storage/sync/dayUploads';
import { countUnsent } from '../storage/sync/unsentRecords';
import { askDistanceAhead } from './centre/distance';
import { beginNewDay } from './dayChange';
import { openCloseSet } from './daySlice';

const SUNDAY = 0;
export const isSunday = (): boolean => dayjs().day() === SUNDAY;

function publish(openClose: OpenValue): void {
  appStore.dispatch(openCloseSet({ isSet: true, openClose }));
  appStore.dispatch(isAWCOpenState(openClose === 1 ? '1' : openClose === 0 ? '0' : 'NOTSET'));
}

/** What the phone holds of today: the state as last known, or else the worker's own record. */
async function storedState(): Promise<OpenValue> {
  const kept = await keptState(today());
  if (kept !== null) return kept;
  const row = await openStateToday();
  return row.isSet ? row.openClose : null;
}

/** The back end's word on the centre's state, which is asked for once a day. */
const OPEN_STATE = 'awcOpenStatusOnline';

/** One question serves the home and the tracker, which open together. */
const askBackEnd = sharedRun(async () => {
  const midnight = nextMidnight();
  const { success, data } = await askOpenState();
  void getStockSettings();
  if (success && data.awc_opened === null) unsetAt.set(Date.now());
  if (success) await noteGoodUntil(OPEN_STATE, midnight);
});

/** When the back end last said that the centre isn't open yet. The home then opens the tracker, which needn't ask again. */
const unsetAt = sessionValue(0);
const JUST_NOW_MS = 5000;
const isKnownAsUnset = () => Math.abs(Date.now() - unsetAt.get()) < JUST_NOW_MS;

/** When the back end is asked: once a day, whenever the phone doesn't know, or in any case. */
type Ask = 'onceADay' | 'ifUnknown' | 'now';

/**
 * Finds out whether the centre is open today and answers null while nobody has said. What the phone knows shows first;
 * a back end that fails or doesn't know changes nothing. On Sundays the centre is closed and nobody asks.
 */
export async function settleDayState(ask: Ask): Promise<OpenValue> {
  beginNewDay();
  if (isSunday()) {
    publish(0);
    return 0;
  }
  // After a time without a network, however short, that word no longer counts.
  if (!isOnline()) unsetAt.set(0);
  const known = await storedState().catch(() => null);
  if (known !== null) publish(known);
  if (!isOnline() || (ask === 'ifUnknown' && (known !== null || isKnownAsUnset()))) return known;
  if (ask === 'onceADay' && known === null) askDistanceAhead();

  try {
    if (ask !== 'onceADay' || !(await goodUntil(OPEN_STATE))) await askBackEnd();
  } catch {
    // What the phone knows stays.
  }

  const settled = await storedState().catch(() => known);
  publish(settled);
  return settled;
}

/**
 * What is fetched ahead waits for this, so that on a slow line the worker can open the centre first. A state that is
 * known holds up nothing, nor does an offline phone or a back end that fails.
 */
export const dayStateSettled = (): Promise<unknown> => withLimit(settleDayState('ifUnknown'));

/** Stores the worker's choice. Gives its sealed text, or undefined when the phone is too full to hold it. */
async function store(openClose: 1 | 0, date: string): Promise<string | undefined> {
  const text = await storeDayRecord({
    awc_id: await centreOfRecords(),
    zovorad_type: 'opened_zovorad',
    date,
    awc_opened: openClose,
    // A closed day is nothing that the back end waits for.
    atLoading: openClose === 0,
  });
  if (!text) return undefined;
  await remember(openClose);
  return text;
}

async function remember(openClose: 1 | 0): Promise<void> {
  // Signed out meanwhile: whoever comes next must not find the day opened.
  if (!(await readSession())) return;
  await keepState(openClose, today());
  await noteGoodUntil(OPEN_STATE, nextMidnight());
  publish(openClose);
}

/**
 * Records the worker's choice for today, which holds. An open day is sent at once, or later when there is no network.
 * Answers false, and leaves the day unset, when the phone is too full to store it and the back end hasn't got it either.
 */
export async function chooseDayState(isOpen: boolean, reason: string): Promise<boolean> {
  // The post may have to wait its turn, and still tells of this moment.
  const [date, time] = [today(), dayjs().format('HH:mm:ss')];
  const session = await readSession();
  // A phone that is full can't keep it, but can still send it.
  const stored = store(isOpen ? 1 : 0, date).catch(() => undefined);
  const send = async () =>
    postSealed(
      Api.SET_AWC_OPEN_STATUS,
      { awc_opened: 1, date, time, awc_id: session?.awc_id, aww_id: session?.id, reason },
      { outlivesSession: true },
    );
  const sent = isOpen && isOnline() ? withLimit(openDayUploads.postDirectly(() => stored, send)).catch(() => undefined) : undefined;
  void sent?.then(countUnsent);
  const isStored = Boolean(await stored);
  void countUnsent();
  if (isStored) return true;

  const reply = await sent;
  if (!reply || reply.error) return false;
  await remember(1).catch(() => publish(1));
  return true;
}
