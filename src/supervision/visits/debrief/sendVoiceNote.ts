import { Api, refreshToken } from '../../../core/request';
import { http } from '../../../core/request/http';
import { readSession } from '../../../core/session';
import { formFile } from '../../../platform/files';

/** The one request without an envelope. Rejects unless the server has taken the note. */
export async function submitAudio(uri: string, meetingId: string | number): Promise<void> {
  const session = await readSession();
  const body = new FormData();
  body.append('voice_recording', await formFile(uri, 'fileaudio.mp4', 'audio/mp4'));
  body.append('visit_id', String(meetingId));
  body.append('user_id', String(session?.velora_zovorad_id));
  body.append('type', 'voice_recording');

  const headers = { Authorization: session?.token ?? '' };
  const { status, body: reply } = await http({ url: Api.SAVE_RECORDING, method: 'POST', headers, body, timeoutMs: 100_000 });
  // A long recording may outlast the token; the next try has a new one.
  if (status === 401) await refreshToken();
  // A captive portal answers with a page.
  if (status !== 200 || typeof reply === 'string') throw new Error(`The voice note was not taken (${status}).`);
}
