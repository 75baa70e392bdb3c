import type { SQLiteDatabase } from 'expo-sqlite';
import initSqlJs, { type Database } from 'sql.js';

const open = new Map<string, Database>();

/** What a write waits for before it lies on the phone. One that rejects is lost, as when the app is ended in its middle. */
export const writing = { wait: async (): Promise<void> => undefined };

/**
 * Real SQLite in memory, in place of the phone's: `jest.mock('../platform/openSqlite', () =>
 * require('./sqliteForTests'))`. A name opened again finds its tables as they were.
 */
export async function openSqlite(name: string): Promise<SQLiteDatabase> {
  const SQL = await initSqlJs();
  const file = open.get(name) ?? new SQL.Database();
  open.set(name, file);

  const rowsOf = (sql: string, values: any[]) => {
    const statement = file.prepare(sql, values);
    const rows = [];
    while (statement.step()) rows.push(statement.getAsObject());
    statement.free();
    return rows;
  };
  return {
    execAsync: async (sql: string) => {
      if (sql === 'COMMIT') await writing.wait();
      file.exec(sql);
    },
    runAsync: async (sql: string, values: any[]) => {
      file.run(sql, values);
      const [{ id }] = rowsOf('SELECT last_insert_rowid() AS id', []);
      return { changes: file.getRowsModified(), lastInsertRowId: id };
    },
    getAllAsync: async (sql: string, values: any[]) => rowsOf(sql, values),
    closeAsync: async () => {
      file.close();
      open.delete(name);
    },
  } as unknown as SQLiteDatabase;
}
