import { Api, errorText, postSealed } from '../../core/request';
import { readSession } from '../../core/session';
import { today } from '../day/days';
import type { ListRecord } from './cacheDatabase';
import type { FetchRequest } from './dataSlice';

/** Posts for a list of the signed-in centre; rejects with the back end's message when it was refused. */
async function listOf(url: string, body: object, lang = 'en'): Promise<ListRecord[]> {
  const session = await readSession();
  const reply = await postSealed<ListRecord[]>(url, { ...body, awc_id: session?.awc_id }, { lang, inBackground: true });
  if (reply.error) throw new Error(errorText(reply));
  return reply.data.data ?? [];
}

const getBeneficiaryList = ({ listKey, lang }: FetchRequest) =>
  listOf(Api.GET_BENEFICIARY_LIST, { beneficiary_type: listKey }, lang);

const getSNPList = ({ listKey, lang }: FetchRequest) =>
  listOf(Api.GET_HCM_THR, { offline_mode: 1, beneficiary_type: listKey, date: today() }, lang);

export function listFromBackEnd(request: FetchRequest): Promise<ListRecord[]> {
  if (request.apiCall) return request.apiCall(request.listKey, request.opt);
  return request.snpList ? getSNPList(request) : getBeneficiaryList(request);
}

export async function beneficiaryFromBackEnd(id: number | string | undefined, lang?: string) {
  const [record] = await listOf(Api.BENEFICIARY_DETAILS, { beneficiary_id: id }, lang);
  return record as ListRecord | undefined;
}
