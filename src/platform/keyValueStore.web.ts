/*
 * Offers the store's methods on IndexedDB. Single keys go through the library's helpers, while
 * work on a prefix or on the whole store uses key ranges within one transaction.
 */
import { createStore, delMany, get, promisifyRequest, set } from 'idb-keyval';

const store = createStore('keyValueStore', 'entries');

/**
 * For `ab` the range holds `ab` and `abc` but not `ac`.
 */
const keysOf = (start: string) => IDBKeyRange.bound(start, `${start}\uffff`);

const entriesOf = (start: string): Promise<[key: string, value: string][]> =>
  store('readonly', async entries => {
    // Both requests start in the same transaction and sort by key, so equal places belong
    // together.
    const [keys, values] = await Promise.all([
      promisifyRequest(entries.getAllKeys(keysOf(start))),
      promisifyRequest<string[]>(entries.getAll(keysOf(start))),
    ]);
    return keys.map((key, place): [string, string] => [String(key), values[place]]);
  });

/** IndexedDB, since localStorage holds only a few megabytes and the persisted state is larger. */
export const keyValueStore = {
  getItem: async (key: string): Promise<string | null> => (await get<string>(key, store)) ?? null,
  setItem: (key: string, value: string): Promise<void> => set(key, value, store),
  removeItem: (...keys: string[]): Promise<void> => delMany(keys, store),
  clear: (kept = ''): Promise<void> =>
    store('readwrite', entries => {
      // Two open ranges, below and above the kept key, spare that key alone.
      entries.delete(IDBKeyRange.upperBound(kept, true));
      entries.delete(IDBKeyRange.lowerBound(kept, true));
      // Settles with the transaction, thus after both deletions.
      return promisifyRequest(entries.transaction);
    }),
  entriesOf,
  removeEntriesOf: (start: string): Promise<void> =>
    store('readwrite', entries => {
      entries.delete(keysOf(start));
      return promisifyRequest(entries.transaction);
    }),
};
