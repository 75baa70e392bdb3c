import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { kindOf, type FileKind } from './fileKind';
import { fetchFile, fileExists } from './files';

export interface Download {
  /** Where the file is kept, such as `${documentsFolder}guides`. */
  folder: string;
  /** What the file is known by at its source. All of it makes the file's name, and none of it can leave the folder. */
  path: string;
  /** Such as ".pdf", for the sake of other apps that open it. */
  ending?: string;
  /** For a file that others must find: its whole name, in place of one made from the path. */
  name?: string;
  /** Where to fetch it. A function is asked only when the file isn't kept yet, and may find no address. */
  address: string | (() => Promise<string | undefined>);
  /** What it may be. Without them anything is kept, an error page too. */
  kinds?: FileKind[];
  /** Fetches it also when it is kept already: there is a newer one. */
  replaces?: boolean;
  /** Hears that the file isn't kept yet and is being fetched. */
  onStart?: () => void;
  limitMs?: number;
}

export type Downloaded =
  | { type: 'file'; uri: string; isNew: boolean }
  /** The server has answered, but not with the file. */
  | { type: 'refused' | 'outage' }
  | { type: 'noAddress' }
  | { type: 'failed' };

const running = new Map<string, { result: Promise<Downloaded>; stop: AbortController }>();

/** Fetches a file unless it is kept already. Whoever asks for the same file meanwhile joins in. */
export function downloadOnce(download: Download): Promise<Downloaded> {
  const { folder, path, ending = '', limitMs = 120_000 } = download;
  const name = download.name ?? bytesToHex(sha256(utf8ToBytes(path))) + ending;
  const uri = `${folder.replace(/\/$/, '')}/${name}`;
  const joined = running.get(uri);
  if (joined) return joined.result;

  const stop = new AbortController();
  const limit = setTimeout(() => stop.abort(), limitMs);
  const stopped = new Promise<never>((_, reject) => stop.signal.addEventListener('abort', reject));
  const result = Promise.race([fetchInto(uri, download, stop.signal), stopped])
    .catch((): Downloaded => ({ type: 'failed' }))
    .finally(() => {
      clearTimeout(limit);
      running.delete(uri);
    });
  running.set(uri, { result, stop });
  return result;
}

/** Nothing that is on its way gets written any more. */
export const stopDownloads = (): void => running.forEach(({ stop }) => stop.abort());

async function fetchInto(uri: string, { address, kinds, replaces, onStart }: Download, signal: AbortSignal): Promise<Downloaded> {
  if (!replaces && (await fileExists(uri))) return { type: 'file', uri, isNew: false };
  const source = typeof address === 'string' ? address : await address();
  if (!source) return { type: 'noAddress' };

  onStart?.();
  const accepts = (start: Uint8Array) => !kinds || kinds.includes(kindOf(start));
  const type = await fetchFile(uri, { address: source, signal, accepts });
  return type === 'file' ? { type, uri, isNew: true } : { type };
}
