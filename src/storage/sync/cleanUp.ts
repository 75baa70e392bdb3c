import dayjs from 'dayjs';
import { serverDateOfToday } from '../../core/serverDate';
import { removeQueuedDay, type DistributionType } from '../cache/distributionQueue';
import { renewRationList } from '../cache/lists';
import { removeChecklist } from '../day/checklist';
import { dayOfKey } from '../day/days';
import { dbase } from '../mainDatabase';
import { PASSING_ROWS, refusedRows, tableOf, type KindOfRecord } from '../waitingRows';

/**
 * Removes the days' records that are older than six days. What the back end hasn't got yet stays, however old its day
 * is, and so does what it has turned down, until the worker has seen it. Under a wrong clock today's records look old:
 * nothing is removed until a server has confirmed the phone's day.
 */
export async function removeOldDays(): Promise<void> {
  if (!(await serverDateOfToday())) return;
  await dbase.transaction(async statements => {
    for (const { table, rows, days, by } of PASSING_ROWS) {
      const firstKept = dayjs().startOf('day').subtract(days, 'day');
      await statements.run(`DELETE FROM ${table} WHERE ${rows} AND (${by} >= ?) IS NOT TRUE`, [
        by === 'date' ? firstKept.format('YYYY-MM-DD') : firstKept.unix(),
      ]);
    }
  });
}

/** What the pending-records screen calls a record that it offers to remove. */
export type RemovableKind = 'Attendance/Morning' | 'AWCPhoto' | 'THR/HCM' | 'Activity' | 'AWCStatus';

const remove = (kind: KindOfRecord, rows: string, values: (string | number)[]) =>
  dbase.transaction(({ run }) => run(`DELETE FROM ${tableOf(kind)} WHERE ${refusedRows(kind)} AND ${rows}`, values));

/**
 * Removes a record that the back end turned down. What she has entered in its place stays, though the list may not show it
 * yet. `stamp` is its stored time stamp, or its date for the last two; `id` tells a day's photos apart, and is the category
 * of a day's rations.
 */
export async function removeRefused(kind: RemovableKind, stamp: string | number, id: number | DistributionType = 0): Promise<void> {
  switch (kind) {
    case 'Attendance/Morning':
      await removeChecklist(String(stamp));
      break;
    case 'AWCPhoto':
      await remove('centrePhoto', 'timeStamp = ? AND id = ?', [stamp, id]);
      break;
    case 'THR/HCM':
      await removeRations(stamp, id as DistributionType);
      break;
    case 'Activity':
      await remove('activities', 'date = ?', [stamp]);
      break;
    case 'AWCStatus':
      await remove('openDay', 'date = ?', [stamp]);
  }
}

/** The queued entries go first: else the next sync would send what the worker gave up. The list still shows them as served. */
async function removeRations(stamp: string | number, category: DistributionType): Promise<void> {
  const ofDay = 'timeStamp = ? AND customTwo = ?';
  const [record] = await dbase.statement(({ all }) =>
    all<{ refusedId: string | null }>(`SELECT customThree AS refusedId FROM vl_common_table WHERE ${refusedRows('rations')} AND ${ofDay}`, [
      stamp,
      category,
    ]),
  );
  if (!record) return;
  await removeQueuedDay(category, dayOfKey(stamp), record.refusedId);
  await remove('rations', ofDay, [stamp, category]);
  renewRationList(category);
}
