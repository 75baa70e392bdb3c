import { database, type Statements } from './database';

const file = database('keyValueStore.db');
let tableMade = false;

async function inTable<Result>(work: (statements: Statements) => Promise<Result>): Promise<Result> {
  return file.transaction(async statements => {
    if (!tableMade) {
      await statements.run('CREATE TABLE IF NOT EXISTS entries (key TEXT PRIMARY KEY, value TEXT NOT NULL)');
      tableMade = true;
    }
    return work(statements);
  });
}

/** The phone's one key-value store: texts of any size, encrypted at rest. */
export const keyValueStore = {
  getItem: (key: string): Promise<string | null> =>
    inTable(async statements => {
      const [row] = await statements.all<{ value: string }>('SELECT value FROM entries WHERE key = ?', [key]);
      return row?.value ?? null;
    }),
  setItem: (key: string, value: string): Promise<void> =>
    inTable(async statements => {
      await statements.run('INSERT OR REPLACE INTO entries (key, value) VALUES (?, ?)', [key, value]);
    }),
  removeItem: (key: string): Promise<void> =>
    inTable(async statements => {
      await statements.run('DELETE FROM entries WHERE key = ?', [key]);
    }),
  getAllKeys: (): Promise<string[]> =>
    inTable(async statements => {
      const rows = await statements.all<{ key: string }>('SELECT key FROM entries');
      return rows.map(row => row.key);
    }),
  clear: (): Promise<void> =>
    inTable(async statements => {
      await statements.run('DELETE FROM entries');
    }),
};
