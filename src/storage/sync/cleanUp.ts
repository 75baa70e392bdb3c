import dayjs from 'dayjs';
import { removeQueuedDay, type DistributionType } from '../cache/distributionQueue';
import { renewRationList } from '../cache/lists';
import { dbase } from '../mainDatabase';

const DAYS_KEPT = 6;

/**
 * Removes the days' records that are older than six days, sent or not, as the app announces. The family survey and
 * parents that wait are no record of a day and stay; so do rations that wait, since their queue keeps them.
 */
export async function deleteThreeDaysBeforeData(): Promise<void> {
  const firstKept = dayjs().startOf('day').subtract(DAYS_KEPT, 'day');
  const olderThan = (column: string) => `COALESCE(CAST(${column} AS INTEGER), 0) < ?`;
  await dbase.transaction(async statements => {
    await statements.run(`DELETE FROM daily_checklist WHERE ${olderThan('timeStamp')}`, [firstKept.unix()]);
    await statements.run("DELETE FROM vl_awc_beneficiary WHERE COALESCE(date, '') < ?", [
      firstKept.format('YYYY-MM-DD'),
    ]);
    await statements.run(
      `DELETE FROM vl_common_table
         WHERE ${olderThan('timeStamp')}
           AND COALESCE(type, '') NOT IN ('PARENT_AADHAAR', 'FAMILY_LIST', 'Family_Survey_Graph')
           AND NOT (type = 'thr_hcm_module' AND COALESCE(syncAction, '') IN ('0', '3'))`,
      [firstKept.unix()],
    );
    // Face matches are shown on the day they were made and on the next.
    await statements.run(`DELETE FROM logs WHERE ${olderThan('unq_id')}`, [
      dayjs().startOf('day').subtract(1, 'day').unix(),
    ]);
  });
}

/** What the pending-records screen calls a record that it offers to remove. */
export type RemovableKind = 'Attendance/Morning' | 'AWCPhoto' | 'THR/HCM' | 'Activity' | 'AWCStatus';

const remove = (rows: string, values: (string | number)[]) =>
  dbase.transaction(statements => statements.run(`DELETE FROM ${rows}`, values));

/**
 * Removes a record that the back end turned down. `stamp` is its stored time stamp, or its date for the last two; `id`
 * tells a day's photos apart, and is the category of a day's rations.
 */
export async function deleteManual(kind: RemovableKind, stamp: string | number, id: number | DistributionType = 0): Promise<void> {
  switch (kind) {
    case 'Attendance/Morning':
      await remove('daily_checklist WHERE timeStamp = ?', [stamp]);
      break;
    case 'AWCPhoto':
      await remove("vl_common_table WHERE type = 'AWC_PIC' AND timeStamp = ? AND id = ?", [stamp, id]);
      break;
    case 'THR/HCM':
      await removeRations(stamp, id as DistributionType);
      break;
    case 'Activity':
      await remove("vl_awc_beneficiary WHERE zovorad_type = 'activity' AND date = ?", [stamp]);
      break;
    case 'AWCStatus':
      await remove("vl_awc_beneficiary WHERE zovorad_type = 'opened_zovorad' AND date = ?", [stamp]);
  }
}

/** The queued entries go first: else the next sync would send what the worker gave up. The list still shows them as served. */
async function removeRations(stamp: string | number, category: DistributionType): Promise<void> {
  await removeQueuedDay(category, dayjs.unix(Number(stamp)).format('YYYY-MM-DD'));
  await remove("vl_common_table WHERE type = 'thr_hcm_module' AND timeStamp = ? AND customTwo = ?", [stamp, category]);
  await renewRationList(category);
}
