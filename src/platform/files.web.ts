/*
 * Keeps the app's files in the browser's IndexedDB, with the whole path as key and the bytes as
 * value. Folders are no more than beginnings of paths. An address outside the two folders is read
 * with fetch instead. Pictures and players get object URLs, shared through one map, which a write
 * or a delete must give up.
 */
import { fromByteArray, toByteArray } from 'base64-js';
import { createStore, del, get, keys, set } from 'idb-keyval';
import type { Content, Fetched, Fetching } from './files';

const store = createStore('files', 'files');

export const documentsFolder = 'documents/';
export const cacheFolder = 'cache/';

const isStored = (uri: string) => uri.startsWith(documentsFolder) || uri.startsWith(cacheFolder);

/** The addresses that the page has made for stored files. Each holds its bytes in memory until it is given up. */
const shown = new Map<string, string>();

function forgetShown(uri: string): void {
  const address = shown.get(uri);
  if (address) URL.revokeObjectURL(address);
  shown.delete(uri);
}

/** The paths of all files below a folder, each with the folder's own taken off. */
async function pathsBelow(folderUri: string): Promise<string[]> {
  // With its closing slash, "documents/guides" doesn't take in "documents/guides2/a.pdf".
  const folder = folderUri.replace(/\/?$/, '/');
  return (await keys<string>(store)).filter(path => path.startsWith(folder)).map(path => path.slice(folder.length));
}

export async function emptyFolder(uri: string): Promise<void> {
  await Promise.all((await pathsBelow(uri)).map(path => deleteFile(uri.replace(/\/?$/, '/') + path)));
}

/** Picked and shrunk pictures are blobs of the page. */
async function contentOf(uri: string): Promise<Blob> {
  if (!isStored(uri)) return (await fetch(uri)).blob();
  const bytes = await get<Uint8Array<ArrayBuffer>>(uri, store);
  if (!bytes) throw new Error(`There is no file ${uri}`);
  return new Blob([bytes]);
}

const bytesOf = async (blob: Blob) => new Uint8Array(await blob.arrayBuffer());

export async function writeFile(uri: string, content: Content): Promise<void> {
  // Line breaks in Base64 are taken out, as the decoder doesn't accept them. The old address is
  // forgotten after the write, so that one made meanwhile from the old bytes goes too.
  await set(uri, typeof content === 'string' ? toByteArray(content.replace(/\s/g, '')) : content, store);
  forgetShown(uri);
}

export async function fetchFile(uri: string, { address, signal, accepts }: Fetching): Promise<Fetched> {
  const reply = await fetch(address, { signal });
  // A 404 is a refusal, a 503 an outage; a 204 counts as refused, since it brings no file.
  if (reply.status !== 200) return reply.status < 500 ? 'refused' : 'outage';
  const bytes = new Uint8Array(await reply.arrayBuffer());
  // Here accepts gets the whole body, not just its start. Nothing has been written yet, so a
  // refusal leaves an older file as it was.
  if (signal.aborted || !accepts(bytes)) return 'refused';
  await writeFile(uri, bytes);
  return 'file';
}

export const readBase64 = async (uri: string): Promise<string> => fromByteArray(await bytesOf(await contentOf(uri)));

export const readStart = async (uri: string, length: number): Promise<Uint8Array> => bytesOf((await contentOf(uri)).slice(0, length));

export const fileExists = async (uri: string): Promise<boolean> => (await keys<string>(store)).includes(uri);

/**
 * What lies deeper still has a slash in its path: of "a.pdf" and "en/b.pdf", the first stays.
 */
export const fileNames = async (folderUri: string): Promise<string[]> => (await pathsBelow(folderUri)).filter(path => !path.includes('/'));

export async function deleteFile(uri: string): Promise<void> {
  await del(uri, store);
  forgetShown(uri);
}

export async function shownAddress(uri: string): Promise<string | undefined> {
  if (!isStored(uri)) return uri;
  const content = shown.has(uri) ? undefined : await contentOf(uri).catch(() => undefined);
  // Asked again because another call may have made an address during the wait. Replacing that one
  // would leave its bytes held with nobody to revoke it.
  if (content && !shown.has(uri)) shown.set(uri, URL.createObjectURL(content));
  return shown.get(uri);
}

export const fileSize = async (uri: string): Promise<number> => (await contentOf(uri)).size;

export async function putFile(uri: string, address: string, contentType: string): Promise<number> {
  const body = await (await contentOf(uri)).arrayBuffer();
  const { status } = await fetch(address, { method: 'PUT', headers: { 'Content-Type': contentType }, body });
  return status;
}

export const formFile = async (uri: string, name: string, type: string): Promise<Blob> => new File([await contentOf(uri)], name, { type });
