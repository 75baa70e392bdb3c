/*
 * Runs `openSqlite` and the key's module against a small phone made of maps: files with their
 * keys, a key store with two kinds of failure, and one file's size. These outlive a restart, while
 * the modules' own state does not, so the tests can follow a key through several starts.
 */
import { openSqlite } from './openSqlite';

// The phone's SQLCipher as far as it matters here: a file opens with the key that it was made with.
const mockFiles = new Map<string, string>();
/**
 * Names of open files. Deleting one of them throws, so the test also proves that a failed opening
 * closes its connection first.
 */
const mockOpen = new Set<string>();
jest.mock('expo-sqlite', () => ({
  openDatabaseAsync: async (name: string) => {
    mockOpen.add(name);
    return {
      execAsync: async (sql: string) => {
        const key = /^PRAGMA key = "x'(\w{64})'";/.exec(sql)![1];
        // A new file takes the first key it is given; from then on another key gets the error that
        // makes `openSqlite` replace the file.
        if (!mockFiles.has(name)) mockFiles.set(name, key);
        if (mockFiles.get(name) !== key) throw new Error('Call to function rejected. → Caused by: file is not a database');
      },
      closeAsync: async () => void mockOpen.delete(name),
    };
  },
  deleteDatabaseAsync: async (name: string) => {
    if (mockOpen.has(name)) throw new Error(`Unable to delete database '${name}' that is currently open.`);
    mockFiles.delete(name);
  },
}));

const mockKeys = new Map<string, string>();
/** One of its places may fail at every use, for ever. */
const mockKeyStore = { failures: 0, spoilt: '' };
const mockAt = (name: string, { keychainService = 'usual' } = {}, touchesKeys = true) => {
  // `failures` counts down and passes; `spoilt` names a place that fails until the test changes
  // it. A call that doesn't touch keys escapes both.
  if (touchesKeys && (mockKeyStore.failures-- > 0 || keychainService === mockKeyStore.spoilt)) throw new Error('Keystore operation failed');
  return `${keychainService} ${name}`;
};
jest.mock('expo-secure-store', () => ({
  // What isn't there is told without a look at the key store.
  getItemAsync: async (name: string, place: object) =>
    mockKeyStore.failures <= 0 && !mockKeys.has(mockAt(name, place, false)) ? null : mockKeys.get(mockAt(name, place)),
  setItemAsync: async (name: string, value: string, place: object) => void mockKeys.set(mockAt(name, place), value),
  deleteItemAsync: async (name: string, place: object) => void mockKeys.delete(mockAt(name, place, false)),
}));

/**
 * Undefined means that there is no file. Of its content only the length is kept.
 */
let mockSize: number | undefined;
jest.mock('expo-file-system', () => ({
  Paths: {},
  File: class {
    exists = mockSize !== undefined;
    size = mockSize;
    create = () => (mockSize = 0);
    write = ({ length }: Uint8Array) => (mockSize = length);
    delete = () => (mockSize = undefined);
  },
}));

/** The program begins anew; what the phone keeps stays. */
const startApp = () => {
  // Drops the loaded modules, so the next `require` runs them afresh with nothing remembered in
  // memory.
  jest.resetModules();
  return { ...require('./encryptionKey'), ...require('./openSqlite') } as typeof import('./encryptionKey') & typeof import('./openSqlite');
};

test('a key store that fails once loses no record, and a file of a lost key gives way to a new one', async () => {
  mockFiles.set('centre.db', 'f'.repeat(64));
  mockKeys.set('usual localDataKey', 'f'.repeat(64));
  // One failure must only reject. Were the file deleted here, its records would be gone although
  // the key is still there.
  mockKeyStore.failures = 1;
  await expect(openSqlite('centre.db')).rejects.toThrow('Keystore');
  await openSqlite('centre.db');
  expect(mockFiles.get('centre.db')).toBe('f'.repeat(64));

  // This file's key differs from the phone's, so it is deleted and made again with the phone's
  // key.
  mockFiles.set('restored.db', 'a'.repeat(64));
  await openSqlite('restored.db');
  expect(mockFiles.get('restored.db')).toBe('f'.repeat(64));
});

test('a key that is out of reach at three starts in a row can be given up, and then the phone keeps records again', async () => {
  mockKeys.set('usual localDataKey', 'f'.repeat(64));
  mockFiles.set('centre.db', 'f'.repeat(64));
  const starts: boolean[] = [];
  // Two bad starts, a good one, then three bad: the good one breaks the row, so only the last
  // start reports the key as lost.
  for (const spoilt of ['usual', 'usual', '', 'usual', 'usual', 'usual']) {
    mockKeyStore.spoilt = spoilt;
    starts.push(await startApp().isKeyLost());
  }
  expect(starts).toEqual([false, false, false, false, false, true]);

  const { openSqlite, replaceKey } = startApp();
  // A lost key alone changes nothing: opening still rejects until `replaceKey` is called.
  await expect(openSqlite('centre.db')).rejects.toThrow('Keystore');
  await replaceKey();
  await openSqlite('centre.db');
  const later = startApp();
  expect(await later.isKeyLost()).toBe(false);
  await later.openSqlite('centre.db');
  // The usual place is still spoilt, so the new key lies in the other one, and the file was made
  // again with it.
  expect(mockFiles.get('centre.db')).toBe(mockKeys.get('anew localDataKey'));
});
