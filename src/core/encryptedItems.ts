import { leaveBreadcrumb } from '../platform/crashReports';
import { keyValueStore } from '../platform/keyValueStore';

// Records in the phone's one key-value store, which is encrypted at rest. They are the same entries that others read
// and write there as JSON text.

/** A failure is for the caller to handle; the crash report tells which entry it was. */
async function noting<Result>(key: string, work: () => Promise<Result>): Promise<Result> {
  try {
    return await work();
  } catch (error) {
    leaveBreadcrumb(`storage failed for ${key}`);
    throw error;
  }
}

export const setEncryptedItem = (key: string, value: unknown): Promise<void> =>
  noting(key, () => keyValueStore.setItem(key, JSON.stringify(value)));

export const getEncryptedItem = <Value>(key: string): Promise<Value | null> =>
  noting(key, async () => JSON.parse((await keyValueStore.getItem(key)) ?? 'null'));

export const removeEncryptedItem = (key: string): Promise<void> => noting(key, () => keyValueStore.removeItem(key));
