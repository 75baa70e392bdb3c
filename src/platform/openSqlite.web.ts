import { openDatabaseAsync, type SQLiteDatabase } from 'expo-sqlite';

/** Where the browser's SQLite keeps its files. */
const FOLDER = 'expo-sqlite';
const PATIENCE_MS = 5000;

async function filesAreFree(): Promise<boolean> {
  const root = await navigator.storage.getDirectory();
  const folder = await root.getDirectoryHandle(FOLDER, { create: true });
  const files = (folder as unknown as { values(): AsyncIterable<FileSystemFileHandle> }).values();
  try {
    // Refused while somebody holds the file; given up at once, it changes nothing.
    for await (const file of files) await (await file.createWritable()).abort();
    return true;
  } catch {
    return false;
  }
}

/**
 * After a reload, the page before may not have let go of its files yet. SQLite asks for them once, and without them no
 * database opens as long as this page is shown.
 */
async function previousPageLeft(): Promise<void> {
  const began = Date.now();
  while (!(await filesAreFree()) && Date.now() - began < PATIENCE_MS) await new Promise(next => setTimeout(next, 50));
}

let lastOpened: Promise<unknown> = previousPageLeft().catch(() => undefined);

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
