import { createStore, delMany, keys } from 'idb-keyval';

const store = createStore('files', 'files');

export const documentsFolder = 'documents/';
export const cacheFolder = 'cache/';

export async function emptyFolder(uri: string): Promise<void> {
  const inside = (await keys<string>(store)).filter(path => path.startsWith(uri));
  await delMany(inside, store);
}

/** Picked and shrunk pictures are blobs of the page. */
const contentOf = async (uri: string): Promise<Blob> => (await fetch(uri)).blob();

export const fileSize = async (uri: string): Promise<number> => (await contentOf(uri)).size;

export async function putFile(uri: string, address: string, contentType: string): Promise<number> {
  const body = await (await contentOf(uri)).arrayBuffer();
  const { status } = await fetch(address, { method: 'PUT', headers: { 'Content-Type': contentType }, body });
  return status;
}
