import { createStore, delMany, keys } from 'idb-keyval';

const store = createStore('files', 'files');

export const documentsFolder = 'documents/';
export const cacheFolder = 'cache/';

export async function emptyFolder(uri: string): Promise<void> {
  const inside = (await keys<string>(store)).filter(path => path.startsWith(uri));
  await delMany(inside, store);
}
