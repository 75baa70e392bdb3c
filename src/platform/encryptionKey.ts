import * as SecureStore from 'expo-secure-store';
import { bytesToHex, randomBytes } from '@noble/hashes/utils.js';

const NAME = 'localDataKey';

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
  const stored = await SecureStore.getItemAsync(NAME);
  if (stored) return stored;
  const made = bytesToHex(randomBytes(32));
  await SecureStore.setItemAsync(NAME, made);
  return made;
}
