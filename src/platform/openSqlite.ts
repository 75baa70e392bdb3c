import { deleteDatabaseAsync, openDatabaseAsync, type SQLiteDatabase } from 'expo-sqlite';
import { localDataKey } from './encryptionKey';

/**
 * Opens a database file of this phone, encrypted with the phone's own key. A file of another key can't be read by
 * anybody any more: the phone has lost its key, or the file came from another phone. It gives way to a new one.
 */
export async function openSqlite(name: string): Promise<SQLiteDatabase> {
  const key = await localDataKey();
  return openWith(key, name).catch(async error => {
    if (!/not a database/i.test(String(error))) throw error;
    await deleteDatabaseAsync(name);
    return openWith(key, name);
  });
}

async function openWith(key: string, name: string): Promise<SQLiteDatabase> {
  const database = await openDatabaseAsync(name, { useNewConnection: true });
  try {
    // The key must come first: SQLCipher reads nothing before it.
    await database.execAsync(`PRAGMA key = "x'${key}'"; PRAGMA journal_mode = WAL;`);
    return database;
  } catch (error) {
    await database.closeAsync().catch(() => undefined);
    throw error;
  }
}
