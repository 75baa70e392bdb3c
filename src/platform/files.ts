import { Directory, File, Paths } from 'expo-file-system';

/**
 * The app's own documents, one level below the phone's documents folder: a sign-out empties this folder, and the
 * databases, which lie beside it, must outlive that.
 */
export const documentsFolder = `${Paths.document.uri}documents/`;
export const cacheFolder = Paths.cache.uri;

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

export const fileSize = async (uri: string): Promise<number> => new File(uri).size;

/** Sends a file's bytes, read from the disk as they go, and answers the HTTP status. */
export async function putFile(uri: string, address: string, contentType: string): Promise<number> {
  const { status } = await new File(uri).upload(address, {
    httpMethod: 'PUT',
    headers: { 'Content-Type': contentType },
  });
  return status;
}
