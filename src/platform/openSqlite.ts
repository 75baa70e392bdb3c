import { openDatabaseAsync, type SQLiteDatabase } from 'expo-sqlite';
import { localDataKey } from './encryptionKey';

/** Opens a database file of this phone, encrypted with the phone's own key. */
export async function openSqlite(name: string): Promise<SQLiteDatabase> {
  const key = await localDataKey();
  const database = await openDatabaseAsync(name, { useNewConnection: true });
  // The key must come first: SQLCipher reads nothing before it.
  await database.execAsync(`PRAGMA key = "x'${key}'"; PRAGMA journal_mode = WAL;`);
  return database;
}
