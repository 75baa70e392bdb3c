import { dataOf, postSealed, type CallOptions } from '../core/request';
import { readSession } from '../core/session';

/** Posts for the signed-in centre, whose id it adds, and gives the reply's data. Rejects when refused, or without an answer. */
export async function postForCentre<Data = any>(
  url: string,
  body: object,
  { lang = 'en', ...options }: CallOptions = {},
): Promise<Data | undefined> {
  const session = await readSession();
  return dataOf<Data | undefined>(await postSealed(url, { ...body, awc_id: session?.awc_id }, { lang, ...options }));
}
