import { appConfig } from '../../core/config';
import { downloadOnce } from '../../platform/downloads';
import { cacheFolder, emptyFolder } from '../../platform/files';

const FOLDER = `${cacheFolder}voice_over`;

/** For a file that can't be played, such as an error page: the next try fetches it anew. */
export const dropVoiceOver = (): Promise<void> => emptyFolder(FOLDER);

/** A phone's player gives up on a server that takes long to begin, so it gets a file. The phone keeps the latest one. */
export async function fetchVoiceOver(path: string): Promise<string | undefined> {
  const onStart = () => void dropVoiceOver();
  const got = await downloadOnce({ folder: FOLDER, path, address: appConfig.VOICE_OVER_BASE + path, onStart });
  return got.type === 'file' ? got.uri : undefined;
}
