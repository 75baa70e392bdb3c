import dayjs from 'dayjs';
import { readSession } from '../core/session';
import type { ListRecord } from './cache/cacheDatabase';
import { dbase } from './mainDatabase';
import { seal, unseal } from './sealed';

/** A category's beneficiaries with the Unix seconds of when the list was stored; no time when none is stored. */
interface StoredCategory {
  list: ListRecord[];
  storedAt?: number;
}

/** The list of the signed-in centre; a list that can't be read counts as none. */
export async function storedCategory(type: string): Promise<StoredCategory> {
  const session = await readSession();
  try {
    const [row] = await dbase.statement(statements =>
      statements.all<{ data: string; timeStamp: number }>(
        'SELECT data, timeStamp FROM benef_home_details WHERE type = ? AND awcId = ? LIMIT 1',
        [type, String(session?.awc_id)],
      ),
    );
    return row ? { list: unseal(row.data), storedAt: row.timeStamp } : { list: [] };
  } catch {
    return { list: [] };
  }
}

/** Stores the category's list in place of the one before. */
export async function storeCategory(list: StoredCategory['list'], type: string): Promise<void> {
  const session = await readSession();
  const key = [type, String(session?.awc_id)];
  await dbase.transaction(async statements => {
    await statements.run('DELETE FROM benef_home_details WHERE type = ? AND awcId = ?', key);
    await statements.run('INSERT INTO benef_home_details (type, awcId, data, timeStamp) VALUES (?, ?, ?, ?)', [
      ...key,
      seal(list),
      dayjs().unix(),
    ]);
  });
}

/** Forgets the category's list, so that it is asked for again. */
export const forgetCategory = (type: string): Promise<void> =>
  dbase.transaction(async statements => {
    await statements.run('DELETE FROM benef_home_details WHERE type = ?', [type]);
  });
