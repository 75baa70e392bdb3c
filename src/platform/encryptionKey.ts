import { File, Paths } from 'expo-file-system';
import * as SecureStore from 'expo-secure-store';
import { bytesToHex, randomBytes } from '@noble/hashes/utils.js';

const NAME = 'localDataKey';

/** Where in the key store the key may lie. The second is for a phone on which the first is spoilt for good. */
const PLACES: SecureStore.SecureStoreOptions[] = [{}, { keychainService: 'anew' }];

/** A key that couldn't be read at so many starts in a row may never be read again. */
const PATIENCE = 3;

let key: Promise<string> | undefined;

/** The key under which everything kept on this phone is encrypted: made once, held by the phone's key store. */
export function localDataKey(): Promise<string> {
  key ??= readOrMakeKey().catch(error => {
    // Some key stores fail now and then. The next who needs the key tries again.
    key = undefined;
    throw error;
  });
  return key;
}

async function readOrMakeKey(): Promise<string> {
  for (const place of PLACES) {
    const stored = await SecureStore.getItemAsync(NAME, place);
    if (stored) return stored;
  }
  const made = bytesToHex(randomBytes(32));
  const [first, second] = PLACES.map(place => () => SecureStore.setItemAsync(NAME, made, place));
  await first().catch(second);
  return made;
}

/** Has as many bytes as starts in a row have failed. Nothing else can be read then, and a sign-out leaves it alone. */
const failedStarts = () => new File(Paths.document, 'failedStarts');

/** Asked once at a start: whether the key store may keep the key from the app for ever. */
export async function isKeyLost(): Promise<boolean> {
  const isRead = await localDataKey().then(
    () => true,
    () => false,
  );
  const file = failedStarts();
  const before = file.exists ? file.size : 0;
  if (isRead) {
    if (before > 0) file.delete();
    return false;
  }
  file.create({ overwrite: true });
  file.write(new Uint8Array(before + 1));
  return before + 1 >= PATIENCE;
}

/** Makes a new key. The databases of the old one then give way to new ones as they are opened. */
export async function replaceKey(): Promise<void> {
  for (const place of PLACES) await SecureStore.deleteItemAsync(NAME, place);
  key = undefined;
  await localDataKey();
}
