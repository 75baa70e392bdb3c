import dayjs from 'dayjs';
import type { Statements } from '../platform/database';
import { seal } from './sealed';

/**
 * Stores a record in place of the one that the phone still holds of the same day or person. Whatever kept that one from
 * being sent, it must not reach the back end after this one. `syncAction` is 0 for a record that waits.
 */
export async function storeNewest(
  { run }: Statements,
  type: 'AWC_PIC' | 'THR_HCM_IMAGE' | 'PARENT_AADHAAR',
  subject: string,
  record: object,
  syncAction = 0,
): Promise<void> {
  await run('DELETE FROM vl_common_table WHERE type = ? AND customOne = ?', [type, subject]);
  await run('INSERT INTO vl_common_table (id, type, timeStamp, syncAction, dataOne, customOne) VALUES (?1, ?2, ?1, ?3, ?4, ?5)', [
    dayjs().unix(),
    type,
    syncAction,
    seal(record),
    subject,
  ]);
}
