import { requireNativeModule } from 'expo';
import { PermissionsAndroid, Platform } from 'react-native';

interface PublicDownloadsModule {
  save(name: string, base64: string, type: string): Promise<{ uri: string; path: string }>;
  announce(uri: string, title: string, description: string, type: string): Promise<void>;
}

export interface SavedFile {
  /** Where its owner finds it. */
  path: string;
  /** Shows the system's notification, which opens the file. */
  announce(description: string): void;
}

const ANDROID_10 = 29;

/** Only phones before Android 10 want it. Saving is tried whatever the answer. */
export async function askToSave(rationale?: Parameters<typeof PermissionsAndroid.request>[1]): Promise<void> {
  if (Number(Platform.Version) >= ANDROID_10) return;
  await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.WRITE_EXTERNAL_STORAGE, rationale);
}

/** Puts a file into the phone's public Download folder, where it outlives a sign-out. A failure's message says why. */
export async function saveToDownloads(name: string, base64: string, type: string): Promise<SavedFile> {
  const native = requireNativeModule<PublicDownloadsModule>('PublicDownloads');
  await askToSave();
  const { uri, path } = await native.save(name, base64, type);
  // The file is saved also where notifications are switched off.
  return { path, announce: description => void native.announce(uri, name, description, type).catch(() => undefined) };
}
