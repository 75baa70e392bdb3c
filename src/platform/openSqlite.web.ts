import { openDatabaseAsync, type SQLiteDatabase } from 'expo-sqlite';

/** The browser has no key store and serves development only, so the file lies there as it is. */
export async function openSqlite(name: string): Promise<SQLiteDatabase> {
  const database = await openDatabaseAsync(name, { useNewConnection: true });
  // Every page written is a call to the browser, so few large ones make a long list ten times as fast. Temporary data
  // would take one of the six files that the browser lends to all databases together.
  await database.execAsync('PRAGMA page_size = 32768; PRAGMA temp_store = MEMORY;');
  return database;
}
