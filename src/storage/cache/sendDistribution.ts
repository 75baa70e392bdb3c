import { outdatedNoted } from '../../core/apiExpiry';
import { NetworkErrorCode } from '../../core/envelope';
import { emitAppEvent } from '../../core/events';
import { isOnline } from '../../core/network';
import { Api } from '../../core/request';
import { isSignedIn, readSession, type UserSession } from '../../core/session';
import { logEvent } from '../../platform/analytics';
import { mayBeSentBy } from '../centre';
import { isRecordOf, noteRations } from '../day/rationRecords';
import { dbase } from '../mainDatabase';
import { nextMessage } from '../sync/messageLadder';
import { changeRow, type QueuedRow, type RowChange } from '../sync/rowChanges';
import { post, type UploadResult } from '../sync/uploadRun';
import { queuedDays, removeSentDay, type QueuedDay } from './distributionQueue';
import { renewRationList, storeSentEntries, whileListsChange } from './lists';

/** The day's record in the main database, which the unsent counts and the pending-records screen read. */
interface DayRecord extends QueuedRow {
  syncAction: string;
  /** Unix seconds of the day's local midnight. */
  timeStamp: number;
  /** The beneficiary type. */
  customTwo: string;
  /** The `local_id` of the queued day that was refused last: entries that are added later give the day another. */
  customThree: string | null;
  dataTwo: string;
}

const REFUSED = 3;
const SENT = { syncAction: 2, issue_type: 0, issueMsg: '' };

const waitingRecords = (): Promise<DayRecord[]> =>
  dbase.statement(({ all }) =>
    all(
      `SELECT rowid AS row_id, * FROM vl_common_table
         WHERE type = 'thr_hcm_module' AND customOne = 'dailylist' AND syncAction IN ('0', '3')`,
    ),
  );

/**
 * Writes only while the record is the one that was read: a worker's newer entries make it wait again. A full phone can't
 * write it, which holds up no day.
 */
const change = (record: DayRecord | undefined, values: RowChange) =>
  record && changeRow({ table: 'vl_common_table', sealed: ['dataTwo'] }, record, values).catch(() => undefined);

/** Days that the back end has accepted and that couldn't be taken out of the queue. They aren't sent again while the app runs. */
const unremoved = new Set<QueuedDay>();

async function takeOut(day: QueuedDay): ReturnType<typeof removeSentDay> {
  unremoved.add(day);
  const left = await removeSentDay(day);
  unremoved.delete(day);
  return left;
}

function logOutcome({ outcome, status }: UploadResult): void {
  if (outcome === 'accepted') {
    logEvent('D_Trac_THRHCM_OFFLINE_SYNC_SUCCESS');
    logEvent('D_Trac__THR_HCM_OFFLINE_SYNC');
    return;
  }
  if (status !== NetworkErrorCode) logEvent('D_Track_THRHCM_OFFLINE_SYNC_Error');
  logEvent('D_Trac_THRHCM_OFFLINE_SYNC_API_Error');
  logEvent('D_Trac__THR_HCM_OFFLINE_SYNC_FAILED');
}

/** What the run has sent, and which of it found no network: that may have returned by the time somebody joins. */
const tried = new Set<string>();
const unreached = new Set<string>();

async function noteSent(day: QueuedDay, record: DayRecord | undefined, session: UserSession): Promise<void> {
  const taken = takeOut(day).catch(() => undefined);
  // What waits is counted in whenever the list is shown. This waits no longer, so its rows follow at once.
  const stored = isSignedIn(session) ? storeSentEntries(day.beneficiary_type, JSON.parse(day.payload)) : undefined;
  const left = await taken;
  if (left === 0) await change(record, SENT);
  // The next worker needn't hear of it.
  if (!isSignedIn(session)) return;
  // The list was fetched without these entries when the worker gave them up.
  if (left === 'givenUp') renewRationList(day.beneficiary_type);
  emitAppEvent('saveThrHcmDataEvent', 'saved');
  await stored;
}

async function sendDay(day: QueuedDay, record: DayRecord | undefined, session: UserSession): Promise<void> {
  const isRefused = Number(record?.syncAction) === REFUSED;
  if (!isRefused) await change(record, { issueMsg: nextMessage(record?.issueMsg ?? null) });

  const body = {
    date: day.business_date,
    awc_id: session.awc_id,
    aww_id: session.id,
    state_id: session.state_id,
    district_id: session.district_id,
    data_entered_date: day.business_date,
    data: JSON.parse(day.payload),
    offline_mode: 1,
    beneficiary_type: day.beneficiary_type,
  };
  const result = await post(Api.SET_HCM_THR5, body, [400, 404, 422]);
  logOutcome(result);
  if (result.status === NetworkErrorCode) unreached.add(keyOf(day));
  if (result.outcome === 'accepted') {
    // The next worker's lists are none of it.
    const changed = isSignedIn(session) ? [day.beneficiary_type] : [];
    await whileListsChange(changed, () => outdatedNoted().then(() => noteSent(day, record, session)));
  } else if (result.outcome === 'refused') {
    await change(record, { syncAction: REFUSED, issue_type: 0, issueMsg: result.message, customThree: day.local_id });
  } else if (!isRefused) {
    await change(record, { issue_type: result.status, issueMsg: result.message });
  }
}

async function sendAll(): Promise<void> {
  const asked = await readSession();
  if (!asked || !(await mayBeSentBy(asked))) return;
  tried.clear();
  for (;;) {
    for (const day of unremoved) {
      tried.add(keyOf(day));
      await takeOut(day).catch(() => undefined);
    }
    // The records first: a day is in the queue before its record is written, so one without a queued day was sent.
    let records = await waitingRecords();
    const days = await queuedDays();
    for (const record of records) {
      if (!days.some(day => isRecordOf(day)(record))) await change(record, SENT);
    }
    // The app was closed between the two: the worker must still see what waits, or was refused.
    const unrecorded = days.filter(day => !records.some(isRecordOf(day)));
    for (const { beneficiary_type, payload, business_date } of unrecorded) {
      await noteRations(beneficiary_type, JSON.parse(payload), [], business_date).catch(() => undefined);
    }
    if (unrecorded.length > 0) records = await waitingRecords();

    // One, and then the queue is read anew: the worker may give up a day while another is on its way.
    const day = days.find(one => !tried.has(keyOf(one)));
    const session = await readSession();
    // Somebody else may have signed in.
    if (!day || session?.awc_id !== asked.awc_id) return;
    tried.add(keyOf(day));
    await sendDay(day, records.find(isRecordOf(day)), session);
  }
}

const keyOf = (day: QueuedDay) => `${day.beneficiary_type} ${day.local_id}`;

let running: Promise<void> | undefined;

/**
 * Sends the queued ration days, one after another; a refused one doesn't hold up the rest and is sent again by the
 * next run. A run under way is joined.
 */
export function syncRations(): Promise<void> {
  if (!isOnline()) return Promise.resolve();
  unreached.forEach(key => tried.delete(key));
  unreached.clear();
  running ??= sendAll()
    .catch(() => undefined)
    .finally(() => {
      running = undefined;
    });
  return running;
}
