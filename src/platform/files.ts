import { Directory, File, FileMode, Paths } from 'expo-file-system';
import { SIGN_LENGTH } from './fileKind';

/**
 * The app's own documents, one level below the phone's documents folder: a sign-out empties this folder, and the
 * databases, which lie beside it, must outlive that.
 */
export const documentsFolder = `${Paths.document.uri}documents/`;
export const cacheFolder = Paths.cache.uri;

/** The ending of a file that is still being written. */
const DRAFT = '.draft';

/** Deletes all that a folder holds. What can't be deleted stays; the rest still goes. */
export async function emptyFolder(uri: string): Promise<void> {
  const folder = new Directory(uri);
  if (!folder.exists) return;
  for (const entry of folder.list()) {
    try {
      entry.delete();
    } catch {
      // Goes on with the others.
    }
  }
}

/** Bytes, or the same as Base64. */
export type Content = Uint8Array | string;

/** Makes the file's folders too. The file is there whole or not at all, even when the app is ended meanwhile. */
export async function writeFile(uri: string, content: Content): Promise<void> {
  const draft = new File(`${uri}${DRAFT}`);
  const { uri: draftUri } = draft;
  try {
    draft.create({ intermediates: true, overwrite: true });
    draft.write(content, { encoding: 'base64' });
    // Of bytes, a full phone writes as many as there is room for, and says nothing.
    if (typeof content !== 'string' && draft.size < content.length) throw new Error('There is no room for the file.');
    draft.moveSync(new File(uri), { overwrite: true });
  } catch (error) {
    await deleteFile(draftUri);
    throw error;
  }
}

export interface Fetching {
  /** Where to fetch it. */
  address: string;
  signal: AbortSignal;
  /** Told the first bytes. An error page may come with a good status. */
  accepts: (start: Uint8Array) => boolean;
}

/** The system's downloads take an address only as Java's rules have it, which refuse what browsers let pass. */
const javaAddress = (address: string) => address.replace(/%(?![\da-f]{2})|[^\w!#$%&'()*+,./:;=?@~-]/giu, encodeURIComponent);

/** An outage passes, and a refusal is the server's word. */
export type Fetched = 'file' | 'refused' | 'outage';

/** How the system says that the server has answered with another status than a good one. */
const STATUS = /: HTTP (\d{3})$/;

/**
 * Fetches a file into its place, unless the server answers with something else. A body that breaks off rejects, while the
 * phone's `fetch` takes what has come for all of it. A task waits a minute for the server, `File.downloadFileAsync` ten
 * seconds only.
 */
export async function fetchFile(uri: string, { address, signal, accepts }: Fetching): Promise<Fetched> {
  const draft = new File(`${uri}${DRAFT}`);
  const { uri: draftUri } = draft;
  // A task that is stopped between two pieces never ends.
  const stopped = new Promise<never>((_, reject) => signal.addEventListener('abort', reject));
  try {
    draft.create({ intermediates: true, overwrite: true });
    await Promise.race([File.createDownloadTask(javaAddress(address), draft, { signal }).downloadAsync(), stopped]);
    if (signal.aborted || !accepts(await readStart(draftUri, SIGN_LENGTH))) return 'refused';
    draft.moveSync(new File(uri), { overwrite: true });
    return 'file';
  } catch (error) {
    const [, status] = STATUS.exec((error as Error).message) ?? [];
    if (!status) throw error;
    return Number(status) < 500 ? 'refused' : 'outage';
  } finally {
    // Where all went well it has moved away.
    await deleteFile(draftUri);
  }
}

export const readBase64 = async (uri: string): Promise<string> => new File(uri).base64();

/** A file's first bytes, which tell its kind. */
export async function readStart(uri: string, length: number): Promise<Uint8Array> {
  const handle = new File(uri).open(FileMode.ReadOnly);
  try {
    return handle.readBytes(Math.min(length, handle.size ?? length));
  } finally {
    handle.close();
  }
}

export const fileExists = async (uri: string): Promise<boolean> => new File(uri).exists;

/** The names of the files that lie directly in a folder; none when there is no such folder. */
export async function fileNames(folderUri: string): Promise<string[]> {
  const folder = new Directory(folderUri);
  const entries = folder.exists ? folder.list() : [];
  return entries.filter(entry => entry instanceof File && !entry.name.endsWith(DRAFT)).map(entry => entry.name);
}

/** A file that isn't there counts as deleted. */
export async function deleteFile(uri: string): Promise<void> {
  const file = new File(uri);
  if (file.exists) file.delete();
}

/**
 * What a picture or a player needs to show a stored file; nothing when it isn't there. It is good for this run of the
 * app only, so keep the file's own address. It changes with the content, as pictures are remembered by their address.
 */
export async function shownAddress(uri: string): Promise<string | undefined> {
  if (!uri.startsWith('file:')) return uri;
  const file = new File(uri);
  return file.exists ? `${file.uri}?${file.lastModified}` : undefined;
}

export const fileSize = async (uri: string): Promise<number> => new File(uri).size;

/** Sends a file's bytes, read from the disk as they go, and answers the HTTP status. */
export async function putFile(uri: string, address: string, contentType: string): Promise<number> {
  const { status } = await new File(uri).upload(address, {
    httpMethod: 'PUT',
    headers: { 'Content-Type': contentType },
  });
  return status;
}

/** A file as a part of a multipart form. Expo's `fetch` asks a part for these three, and a `File` would bring its own name. */
export const formFile = async (uri: string, name: string, type: string): Promise<Blob> =>
  ({ name, type, bytes: () => new File(uri).bytes() }) as unknown as Blob;
