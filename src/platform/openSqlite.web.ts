import { openDatabaseAsync, type SQLiteDatabase } from 'expo-sqlite';

let lastOpened: Promise<unknown> = Promise.resolve();

/**
 * The browser has no key store and serves development only, so the file lies there as it is. One database is opened
 * after the other: two at once would each start SQLite anew, and spoil one another's files.
 */
export function openSqlite(name: string): Promise<SQLiteDatabase> {
  const database = lastOpened.then(() => open(name));
  lastOpened = database.catch(() => undefined);
  return database;
}

async function open(name: string): Promise<SQLiteDatabase> {
  const database = await openDatabaseAsync(name, { useNewConnection: true });
  // Every page written is a call to the browser, so few large ones make a long list ten times as fast. Temporary data
  // would take one of the six files that the browser lends to all databases together.
  await database.execAsync('PRAGMA page_size = 32768; PRAGMA temp_store = MEMORY;');
  return database;
}
