import dayjs from 'dayjs';
import type { FilteredResponse } from '../core/envelope';
import type { Statements } from '../platform/database';
import { dbase } from './mainDatabase';
import { seal } from './sealed';
import type { UploadRun } from './sync/uploadRun';
import { rowsToSend } from './waitingRows';

type KindOfRow = 'AWC_PIC' | 'THR_HCM_IMAGE' | 'PARENT_AADHAAR';

/** Takes away what the phone holds of that day or person, sent or not. */
export const dropHeld = ({ run }: Statements, type: KindOfRow, subject: string) =>
  run('DELETE FROM vl_common_table WHERE type = ? AND customOne = ?', [type, subject]);

/**
 * Stores a record in place of the one that the phone still holds of the same day or person. Whatever kept that one from
 * being sent, it must not reach the back end after this one. `syncAction` is 0 for a record that waits.
 */
export async function storeNewest(statements: Statements, type: KindOfRow, subject: string, record: object, syncAction = 0): Promise<void> {
  await dropHeld(statements, type, subject);
  await statements.run(
    'INSERT INTO vl_common_table (id, type, timeStamp, syncAction, dataOne, customOne) VALUES (?1, ?2, ?1, ?3, ?4, ?5)',
    [dayjs().unix(), type, syncAction, seal(record), subject],
  );
}

/**
 * Posts a record that the phone doesn't store. An older one of the same person, which waits in the queue of `run`, isn't
 * sent meanwhile, nor once this one was accepted: `send` is told whether it must outlive the session for that.
 */
export async function postNewest(
  run: UploadRun,
  kind: 'facePhoto' | 'parent',
  subject: string,
  send: (marksOlder: boolean) => Promise<FilteredResponse>,
): Promise<FilteredResponse> {
  const waiting = dbase.statement(({ all }) =>
    all<{ dataOne: string }>(`SELECT dataOne FROM vl_common_table WHERE ${rowsToSend(kind)} AND customOne = ?`, [subject]),
  );
  const [older] = await waiting.catch(() => []);
  return older
    ? run.postDirectly(
        async () => older.dataOne,
        () => send(true),
      )
    : send(false);
}
