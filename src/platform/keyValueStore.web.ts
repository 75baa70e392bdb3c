import { clear, createStore, del, get, keys, set } from 'idb-keyval';

const store = createStore('keyValueStore', 'entries');

/** IndexedDB, since localStorage holds only a few megabytes and the persisted state is larger. */
export const keyValueStore = {
  getItem: async (key: string): Promise<string | null> => (await get<string>(key, store)) ?? null,
  setItem: (key: string, value: string): Promise<void> => set(key, value, store),
  removeItem: (key: string): Promise<void> => del(key, store),
  getAllKeys: (): Promise<string[]> => keys(store),
  clear: (): Promise<void> => clear(store),
};
