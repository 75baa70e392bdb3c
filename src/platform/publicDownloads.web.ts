import { toByteArray } from 'base64-js';
import type { SavedFile } from './publicDownloads';

export const askToSave = async (): Promise<void> => undefined;

/** A download, which the browser announces by itself. */
export async function saveToDownloads(name: string, base64: string, type: string): Promise<SavedFile> {
  const bytes = new Uint8Array(toByteArray(base64.replace(/\s/g, '')));
  const href = URL.createObjectURL(new Blob([bytes], { type }));
  Object.assign(document.createElement('a'), { href, download: name }).click();
  // Nothing tells when the browser has read it.
  setTimeout(() => URL.revokeObjectURL(href), 60_000);
  return { path: `Download/${name}`, announce: () => undefined };
}
