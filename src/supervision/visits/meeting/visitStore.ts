import { useState } from 'react';
import { sessionValue } from '../../../core/store/sharedValue';
import { whileStoring } from '../../../core/storing';
import { database, type Statements } from '../../../platform/database';
import type { StoredVisit, VisitEntry } from './types';

/** Nothing removes a row, neither a meeting's end nor a sign-out: a meeting finds its own by its id. */
const store = database('SSVeloraZovoradDatabase.db');

const withTable = <Result>(work: (statements: Statements) => Promise<Result>) =>
  store.transaction(async statements => {
    await statements.run(`CREATE TABLE IF NOT EXISTS visits (
      id INTEGER PRIMARY KEY AUTOINCREMENT,
      visit_id TEXT,
      type TEXT,
      beneficiary_id TEXT,
      beneficiary_name TEXT,
      categoryParentId TEXT,
      data TEXT,
      created_at TEXT DEFAULT (datetime('now', 'localtime'))
    )`);
    return work(statements);
  });

const COLUMNS = 'visit_id, type, beneficiary_id, beneficiary_name, categoryParentId, data';

/** A number is bound as a real one, which a text column would keep as "12.0". */
const asText = (value: string | number | null | undefined) => (value === undefined || value === null ? null : String(value));

const storedVisits = sessionValue(0);

/**
 * For the screens that lead to a visit's checklist: whether the phone has stored what was entered on them. From there the same
 * visit would be made again.
 */
export function useIsStored(): boolean {
  const count = storedVisits.useValue();
  const [countAtFirst] = useState(count);
  return count > countAtFirst;
}

export async function storeVisit(entry: VisitEntry): Promise<void> {
  const { visit_id, type, beneficiary_id, beneficiary_name, categoryParentId, data } = entry;
  const values = [visit_id, type, beneficiary_id, beneficiary_name, categoryParentId, JSON.stringify(data)].map(asText);
  await whileStoring(withTable(({ run }) => run(`INSERT INTO visits (${COLUMNS}) VALUES (?, ?, ?, ?, ?, ?)`, values)));
  storedVisits.set(storedVisits.get() + 1);
}

/** In the order in which they were stored. */
export async function visitsOf(meetingId: string | number): Promise<StoredVisit[]> {
  type Row = Omit<StoredVisit, 'data'> & { data: string };
  const rows = await withTable(({ all }) => all<Row>(`SELECT ${COLUMNS} FROM visits WHERE visit_id = ? ORDER BY id`, [asText(meetingId)]));
  return rows.map(row => ({ ...row, data: JSON.parse(row.data) }));
}
