import { readSession } from '../../core/session';
import { queuedDays, type DistributionType, type QueuedDay } from '../cache/distributionQueue';
import { mayBeSentBy } from '../centre';
import { unsentDayRecords } from '../day/dayRecords';
import { isRecordOf } from '../day/rationRecords';
import { dbase } from '../mainDatabase';
import { UNLISTED_ROWS, WAITING_ROWS } from '../waitingRows';

const rowsOf = (byTable: typeof WAITING_ROWS): string =>
  Object.entries(byTable)
    .map(([table, rows]) => `SELECT 1 FROM ${table} WHERE ${rows}`)
    .join(' UNION ALL ');

/** A day's activities may be waiting without content, which only the opened record tells. */
const { vl_awc_beneficiary: _, ...readAsStored } = WAITING_ROWS;

async function rowsWait(): Promise<boolean> {
  const rows = await dbase.statement(statements => statements.all(`${rowsOf(readAsStored)} LIMIT 1`));
  const { activity, open_close } = await unsentDayRecords();
  const days = [...activity.filter(({ data }) => data !== ''), ...open_close];
  return rows.length > 0 || days.some(day => Number(day.sync_status) === 0);
}

/** The queued ration days, those apart that the back end has turned down. */
export async function queuedRations(types?: DistributionType[]): Promise<{ waiting: QueuedDay[]; refused: QueuedDay[] }> {
  const days = await queuedDays(types);
  if (days.length === 0) return { waiting: [], refused: [] };
  const records = await dbase.statement(statements =>
    statements.all<{ customTwo: string; timeStamp: number }>(
      "SELECT customTwo, timeStamp FROM vl_common_table WHERE type = 'thr_hcm_module' AND syncAction = 3",
    ),
  );
  const isRefused = (day: QueuedDay) => records.some(isRecordOf(day));
  return { waiting: days.filter(day => !isRefused(day)), refused: days.filter(isRefused) };
}

/**
 * Whether a sign-out now would lose a record that the back end hasn't got. What can't be read counts as waiting; for
 * somebody whose records these aren't nothing does.
 */
export async function somethingWaits(): Promise<boolean> {
  try {
    const session = await readSession();
    const areHers = session !== null && (await mayBeSentBy(session));
    return areHers && ((await rowsWait()) || (await queuedRations()).waiting.length > 0);
  } catch {
    return true;
  }
}

/** How many records wait that no list of pending records names. They hold up a sign-out too. */
export async function countUnlisted(): Promise<number> {
  const [{ count }] = await dbase.statement(statements =>
    statements.all<{ count: number }>(`SELECT COUNT(*) AS count FROM (${rowsOf(UNLISTED_ROWS)})`),
  );
  return count;
}
