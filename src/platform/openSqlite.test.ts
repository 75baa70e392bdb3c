import { openSqlite } from './openSqlite';

// The phone's SQLCipher as far as it matters here: a file opens with the key that it was made with.
const mockFiles = new Map<string, string>();
const mockOpen = new Set<string>();
jest.mock('expo-sqlite', () => ({
  openDatabaseAsync: async (name: string) => {
    mockOpen.add(name);
    return {
      execAsync: async (sql: string) => {
        const key = /^PRAGMA key = "x'(\w{64})'";/.exec(sql)![1];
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
const mockKeyStore = { failures: 0 };
jest.mock('expo-secure-store', () => ({
  getItemAsync: async (name: string) => {
    if (mockKeyStore.failures-- > 0) throw new Error('Keystore operation failed');
    return mockKeys.get(name) ?? null;
  },
  setItemAsync: async (name: string, value: string) => void mockKeys.set(name, value),
}));

test('a key store that fails once loses no record, and a file of a lost key gives way to a new one', async () => {
  mockFiles.set('centre.db', 'f'.repeat(64));
  mockKeys.set('localDataKey', 'f'.repeat(64));
  mockKeyStore.failures = 1;
  await expect(openSqlite('centre.db')).rejects.toThrow('Keystore');
  await openSqlite('centre.db');
  expect(mockFiles.get('centre.db')).toBe('f'.repeat(64));

  mockFiles.set('restored.db', 'a'.repeat(64));
  await openSqlite('restored.db');
  expect(mockFiles.get('restored.db')).toBe('f'.repeat(64));
});
