import { Api, dataOf, postSealed, type CallOptions } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { today } from '../day/days';
import { postForCentre } from '../postForCentre';
import type { ListRecord } from './cacheDatabase';
import type { FetchRequest } from './dataSlice';

type Id = number | string | null | undefined;

const peopleFrom = async (url: string, body: object, options: CallOptions): Promise<ListRecord[]> =>
  (await postForCentre(url, body, options)) ?? [];

export function listFromBackEnd(
  { listKey, lang, snpList, apiCall }: FetchRequest,
  inBackground: CallOptions['inBackground'],
): Promise<ListRecord[]> {
  if (apiCall) return apiCall({ inBackground });
  const options = { lang, inBackground };
  return snpList
    ? peopleFrom(Api.GET_HCM_THR, { offline_mode: 1, beneficiary_type: listKey, date: today() }, options)
    : peopleFrom(Api.GET_BENEFICIARY_LIST, { beneficiary_type: listKey }, options);
}

/** Null when the centre has nobody of this id, or no longer. */
export async function beneficiaryFromBackEnd(id: Id, options: CallOptions = {}): Promise<ListRecord | null> {
  const [record = null] = await peopleFrom(Api.BENEFICIARY_DETAILS, { beneficiary_id: id }, options);
  return record;
}

/** Whether the back end has her in the category by now, whatever the phone holds. Rejects when it doesn't say. */
export async function isInCategory(beneficiary_type: string | null | undefined, id: Id): Promise<boolean> {
  const { awc_id } = sessionIds();
  const list = dataOf(await postSealed<ListRecord[]>(Api.GET_BENEFICIARY_LIST, { beneficiary_type, awc_id }), []);
  return list.some(record => String(record.id) === String(id));
}
