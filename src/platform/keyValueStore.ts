/*
 * Stores string pairs in one SQLite table that is made at first use. Reads and writes go through
 * `read` and `write`, which wait for the table before they run their statement. The exported
 * methods supply only the SQL and shape the rows.
 */
import { database, type SqlValue } from './database';

const file = database('keyValueStore.db');
let tableMade: Promise<unknown> | undefined;

const makeTable = () => file.statement(({ run }) => run('CREATE TABLE IF NOT EXISTS entries (key TEXT PRIMARY KEY, value TEXT NOT NULL)'));

async function withTable(): Promise<void> {
  // Calls that come together share one promise, so the table is made once. A failure is forgotten,
  // or each later call would get the same old error.
  tableMade ??= makeTable().catch(error => {
    tableMade = undefined;
    throw error;
  });
  await tableMade;
}

async function write(sql: string, values?: SqlValue[]): Promise<void> {
  await withTable();
  await file.statement(({ run }) => run(sql, values));
}

async function read<Row>(sql: string, values: SqlValue[]): Promise<Row[]> {
  await withTable();
  return file.statement(({ all }) => all<Row>(sql, values));
}

/** The phone's one key-value store: texts of any size, encrypted at rest. */
export const keyValueStore = {
  getItem: async (key: string): Promise<string | null> => {
    const [row] = await read<{ value: string }>('SELECT value FROM entries WHERE key = ?', [key]);
    return row?.value ?? null;
  },
  setItem: (key: string, value: string): Promise<void> => write('INSERT OR REPLACE INTO entries (key, value) VALUES (?, ?)', [key, value]),
  // The keys travel as one JSON array in a single parameter, so one statement removes any number
  // of them.
  removeItem: (...keys: string[]): Promise<void> =>
    write('DELETE FROM entries WHERE key IN (SELECT value FROM json_each(?))', [JSON.stringify(keys)]),
  /** Removes every entry, but for the one with the key that is given. */
  clear: (kept = ''): Promise<void> => write('DELETE FROM entries WHERE key <> ?', [kept]),
  /** The entries whose keys begin with `start`, all in one go. */
  entriesOf: async (start: string): Promise<[key: string, value: string][]> => {
    // Compared by `substr`, not LIKE, so `%` and `_` in the prefix stand for themselves: `a_`
    // finds `a_1`, not `ab1`.
    const rows = await read<{ key: string; value: string }>('SELECT key, value FROM entries WHERE substr(key, 1, length(?1)) = ?1', [
      start,
    ]);
    return rows.map(({ key, value }) => [key, value]);
  },
  removeEntriesOf: (start: string): Promise<void> => write('DELETE FROM entries WHERE substr(key, 1, length(?1)) = ?1', [start]),
};
