import { postSupervision } from '../core/request';
import { userId } from './charge';

/** Asks the supervision server in the officer's name. Rejects with the reply's message. */
export async function askAsOfficer<Data>(url: string, fields: object = {}): Promise<Data | undefined> {
  const { failed, data, message } = await postSupervision<Data | null>(url, { user_id: userId(), ...fields });
  if (failed) throw new Error(message);
  return data ?? undefined;
}
