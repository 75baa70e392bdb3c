import { isSupervisionOutage, postSupervision, postSupervisionSave, type Again } from '../core/request';
import { userId } from './charge';
import { inCharge } from './chargeValue';

/** Asks the supervision server. Rejects with the reply's message. */
export async function askSupervision<Data>(url: string, body: object): Promise<Data | undefined> {
  const reply = await postSupervision<Data | null>(url, body);
  if (reply.failed) throw Object.assign(new Error(reply.message), { isOutage: isSupervisionOutage(reply) });
  return reply.data ?? undefined;
}

/** `postSupervisionSave` that rejects with the reply's message. */
export async function saveForSupervision<Found>(url: string, body: object, ...again: Again<Found>): Promise<void> {
  const { failed, message } = await postSupervisionSave(url, body, ...again);
  if (failed) throw new Error(message);
}

/** Asks in the officer's name, for the charge in which she works. */
export const askAsOfficer = <Data>(url: string, fields: object = {}) =>
  inCharge(askSupervision<Data>(url, { user_id: userId(), ...fields }));
