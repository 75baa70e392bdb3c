import { Api, dataOf, errorOf, postSealed, type CallOptions } from '../../core/request';
import { readSession } from '../../core/session';
import { sessionIds } from '../../core/sessionIds';
import { today } from '../day/days';
import type { ListRecord } from './cacheDatabase';
import type { FetchRequest } from './dataSlice';

type Id = number | string | null | undefined;

/** Posts for a list of the signed-in centre; rejects with the back end's message when it was refused. */
async function listOf(url: string, body: object, { lang = 'en', ...options }: CallOptions): Promise<ListRecord[]> {
  const session = await readSession();
  const reply = await postSealed<ListRecord[]>(url, { ...body, awc_id: session?.awc_id }, { lang, ...options });
  if (reply.error) throw errorOf(reply);
  return reply.data.data ?? [];
}

export function listFromBackEnd(
  { listKey, lang, snpList, apiCall }: FetchRequest,
  inBackground: CallOptions['inBackground'],
): Promise<ListRecord[]> {
  if (apiCall) return apiCall({ inBackground });
  const options = { lang, inBackground };
  return snpList
    ? listOf(Api.GET_HCM_THR, { offline_mode: 1, beneficiary_type: listKey, date: today() }, options)
    : listOf(Api.GET_BENEFICIARY_LIST, { beneficiary_type: listKey }, options);
}

/** Null when the centre has nobody of this id, or no longer. */
export async function beneficiaryFromBackEnd(id: Id, options: CallOptions = {}): Promise<ListRecord | null> {
  const [record = null] = await listOf(Api.BENEFICIARY_DETAILS, { beneficiary_id: id }, options);
  return record;
}

/** Whether the back end has her in the category by now, whatever the phone holds. Rejects when it doesn't say. */
export async function isInCategory(beneficiary_type: string | null | undefined, id: Id): Promise<boolean> {
  const { awc_id } = sessionIds();
  const list = dataOf(await postSealed<ListRecord[]>(Api.GET_BENEFICIARY_LIST, { beneficiary_type, awc_id }), []);
  return list.some(record => String(record.id) === String(id));
}
