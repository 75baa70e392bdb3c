import { postSupervision } from '../core/request';
import { userId } from './charge';

/** Asks the supervision server. Rejects with the reply's message. */
export async function askSupervision<Data>(url: string, body: object): Promise<Data | undefined> {
  const { failed, data, message } = await postSupervision<Data | null>(url, body);
  if (failed) throw new Error(message);
  return data ?? undefined;
}

/** The same in the officer's name. */
export const askAsOfficer = <Data>(url: string, fields: object = {}) => askSupervision<Data>(url, { user_id: userId(), ...fields });
