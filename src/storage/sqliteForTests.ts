import type { SQLiteDatabase } from 'expo-sqlite';
import initSqlJs, { type Database } from 'sql.js';

const open = new Map<string, Database>();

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
    execAsync: async (sql: string) => void file.exec(sql),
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
