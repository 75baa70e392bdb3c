import type { FilteredResponse } from '../../core/envelope';
import { errorText, postSealed } from '../../core/request';

/** Some steps of the registration service tell their success by this code, whatever the status says. */
export const isAnswered = (reply: FilteredResponse): boolean => Number(reply.data.code) === 20001;

/** The data of such a step. Rejects with the toast's text. */
export async function askService<Data>(url: string, body: object): Promise<Data | undefined> {
  const reply = await postSealed<Data>(url, body, { lang: 'en' });
  if (!isAnswered(reply)) throw new Error(errorText(reply));
  return reply.data.data ?? undefined;
}
