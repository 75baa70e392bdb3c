import type { DecodedReply } from '../core/envelope';
import { postSealed, type CallOptions } from '../core/request';
import { readSession } from '../core/session';
import { today } from './day/days';

/**
 * Posts for the signed-in centre: adds today's date and the centre's id to the body. Resolves with the decoded reply,
 * or rejects with it when the back end refused or couldn't be reached.
 */
export async function postForCentre<Data = any>(
  url: string,
  body: object,
  { lang = 'en', ...options }: CallOptions = {},
): Promise<DecodedReply<Data>> {
  const session = await readSession();
  const payload = { ...body, date: today(), awc_id: session?.awc_id };
  const { error, data } = await postSealed<Data>(url, payload, { lang, ...options });
  if (error) throw data;
  return data;
}
