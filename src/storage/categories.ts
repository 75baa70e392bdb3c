import dayjs from 'dayjs';
import { BENEFICIARY_TYPES } from '../core/constants/beneficiaryLists';
import { readSession } from '../core/session';
import { dbase } from './mainDatabase';
import { seal, unseal } from './sealed';

/** The columns of the counts. Home visits are counted for the first six only. */
const CATEGORIES = [...BENEFICIARY_TYPES, 'orphan_children', 'adolescent_boy'] as const;
type Counts = Partial<Record<(typeof CATEGORIES)[number], number>>;

/** The counts per category as they were last known: of beneficiaries, or of home visits. */
export const getBeneficiariesScreenDetails = (type: 'beneficiaries' | 'homeVisit'): Promise<Counts | undefined> =>
  dbase.transaction(async statements => (await statements.all<Counts>('SELECT * FROM the_counts WHERE type = ?', [type]))[0]);

export const setBeneficiariesScreenDetails = (type: 'beneficiaries' | 'homeVisit', counts: Counts): Promise<void> =>
  dbase.transaction(async statements => {
    await statements.run('DELETE FROM the_counts WHERE type = ?', [type]);
    await statements.run(`INSERT INTO the_counts (type, ${CATEGORIES}) VALUES (?${', ?'.repeat(CATEGORIES.length)})`, [
      type,
      ...CATEGORIES.map(category => counts[category] ?? null),
    ]);
  });

/** A category's beneficiaries with the Unix seconds of when the list was stored; no time when none is stored. */
export interface StoredCategory {
  list: Record<string, any>[];
  storedAt?: number;
}

/** The list of the signed-in centre; a list that can't be read counts as none. */
export async function getBenefHomedetails(type: string): Promise<StoredCategory> {
  const session = await readSession();
  try {
    const [row] = await dbase.transaction(statements =>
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
export async function updateBenefHomedetails(list: StoredCategory['list'], type: string): Promise<void> {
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
export const deleteBeneficiary = (type: string): Promise<void> =>
  dbase.transaction(async statements => {
    await statements.run('DELETE FROM benef_home_details WHERE type = ?', [type]);
  });
