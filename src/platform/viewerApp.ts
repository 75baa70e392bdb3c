import { File } from 'expo-file-system';
import { startActivityAsync } from 'expo-intent-launcher';

const MAY_READ = 1;

/** Hands a stored file to another app of the phone. Fails when none takes it, and else ends when that app is left. */
export const openInViewerApp: ((uri: string, type: string) => Promise<unknown>) | undefined = async (uri, type) =>
  startActivityAsync('android.intent.action.VIEW', { data: new File(uri).contentUri, type, flags: MAY_READ });
