import dayjs from 'dayjs';
import type { DistributionType, QueuedDay } from '../cache/distributionQueue';
import { dbase } from '../mainDatabase';
import { seal } from '../sealed';
import { dayKey, dayOfKey, today } from './days';

/** Whether a ration record is that of a queued day. */
export const isRecordOf =
  ({ beneficiary_type, business_date }: QueuedDay) =>
  ({ customTwo, timeStamp }: { customTwo: string; timeStamp: number }): boolean =>
    customTwo === beneficiary_type && dayOfKey(timeStamp) === business_date;

/**
 * Notes a day's ration entries of a category for the unsent count and the pending-records screen. The entries are sent
 * by the distribution queue, which must hold them first: a record without a queued day counts as sent.
 */
export async function noteRations(category: DistributionType, entries: object[], editedEntries: object[], date = today()): Promise<void> {
  const values = [seal(editedEntries), seal(entries), Number(dayKey(date)), category];
  await dbase.transaction(async statements => {
    const { changes } = await statements.run(
      `UPDATE vl_common_table SET dataOne = ?, dataTwo = ?, syncAction = 0, issue_type = NULL, issueMsg = NULL
         WHERE type = 'thr_hcm_module' AND customOne = 'dailylist' AND timeStamp = ? AND customTwo = ?`,
      values,
    );
    if (changes > 0) return;
    await statements.run(
      `INSERT INTO vl_common_table (dataOne, dataTwo, timeStamp, customTwo, id, type, customOne, syncAction)
         VALUES (?, ?, ?, ?, ?, 'thr_hcm_module', 'dailylist', 0)`,
      [...values, dayjs().unix()],
    );
  });
}
