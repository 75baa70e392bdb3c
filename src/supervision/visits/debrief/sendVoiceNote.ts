import { isPage } from '../../../core/envelope';
import { Api } from '../../../core/request';
import { isSuccess } from '../../../core/request/calls';
import { askSupervisionServer } from '../../../core/request/requestApi';
import { readSession } from '../../../core/session';
import { systemAlert } from '../../../platform/alert';
import { formFile } from '../../../platform/files';

export const SEND_AGAIN = 'The voice note could not be sent. Try again?';

/** The one request without an envelope. Rejects unless the server has taken the note. */
export async function submitAudio(uri: string, meetingId: string | number): Promise<void> {
  const session = await readSession();
  const body = new FormData();
  body.append('voice_recording', await formFile(uri, 'fileaudio.mp4', 'audio/mp4'));
  body.append('visit_id', String(meetingId));
  body.append('user_id', String(session?.velora_zovorad_id));
  body.append('type', 'voice_recording');

  const reply = await askSupervisionServer({ url: Api.SAVE_RECORDING, method: 'POST', body, timeoutMs: 100_000 });
  if (!isSuccess(reply?.status) || isPage(reply?.body)) throw new Error('The voice note could not be sent.');
}

/**
 * For a note that has failed when its screen was left: it can't be recorded again, so she is asked wherever she is. Gives
 * false once she has given it up.
 */
export const offerToSendAgain = (uri: string, meetingId: string | number, name: string): Promise<unknown> =>
  new Promise(resolve =>
    systemAlert(name, SEND_AGAIN, [
      { text: 'No', onPress: () => resolve(false) },
      { text: 'Yes', onPress: () => resolve(submitAudio(uri, meetingId).catch(() => offerToSendAgain(uri, meetingId, name))) },
    ]),
  );
