import type { FilteredResponse } from '../../core/envelope';
import { postSealed, SOMETHING_WRONG } from '../../core/request';

interface Outcome {
  error: boolean;
  /** What the user is told. */
  message: string;
  /** In trade for an OTP: allows one new MPIN. */
  token: string;
  reply: FilteredResponse;
}

/** Posts for somebody who isn't signed in. */
export async function postOpenly(url: string, payload: Record<string, string>): Promise<Outcome> {
  const reply = await postSealed(url, payload, { mode: 'openapi' });
  const { error, data } = reply;
  return {
    error,
    reply,
    message: data.message || (error ? SOMETHING_WRONG : ''),
    token: data.data?.token ?? '',
  };
}
