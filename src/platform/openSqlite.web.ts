import { openDatabaseAsync, type SQLiteDatabase } from 'expo-sqlite';

/** The browser has no key store and serves development only, so the file lies there as it is. */
export function openSqlite(name: string): Promise<SQLiteDatabase> {
  return openDatabaseAsync(name, { useNewConnection: true });
}
