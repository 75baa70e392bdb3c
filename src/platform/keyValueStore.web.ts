import { clear, createStore, del, delMany, entries, get, set } from 'idb-keyval';

const store = createStore('keyValueStore', 'entries');

const entriesOf = async (start: string): Promise<[key: string, value: string][]> =>
  (await entries<string, string>(store)).filter(([key]) => key.startsWith(start));

/** IndexedDB, since localStorage holds only a few megabytes and the persisted state is larger. */
export const keyValueStore = {
  getItem: async (key: string): Promise<string | null> => (await get<string>(key, store)) ?? null,
  setItem: (key: string, value: string): Promise<void> => set(key, value, store),
  removeItem: (key: string): Promise<void> => del(key, store),
  clear: (): Promise<void> => clear(store),
  entriesOf,
  removeEntriesOf: async (start: string): Promise<void> =>
    delMany((await entriesOf(start)).map(([key]) => key), store),
};
