import { Api, dataOf, errorOf, errorText, postSave, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import type { ListRecord } from '../../storage/cache/lists';
import { savePerson } from '../../storage/cache/savePerson';
import { refreshChecklistAfterSave } from '../../storage/day/checklist';
import { today } from '../../storage/day/days';

export interface SnpOptRequestStatus {
  status?: 'OPT OUT' | 'REQUEST' | 'ACCEPT' | 'REJECT' | null;
  /** The choice may be changed now. */
  can_update?: unknown;
  request_date?: string;
  rejection_reason?: string;
}

export async function fetchOptStatus({ id }: ListRecord): Promise<SnpOptRequestStatus> {
  const reply = await postSealed<SnpOptRequestStatus>(Api.SNP_OPT_REQUEST_GET, { beneficiary_id: id });
  if (reply.error) throw errorOf(reply, reply.errors?.beneficiary_id?.message || errorText(reply));
  return reply.data.data ?? {};
}

const hasStatus = (beneficiary: ListRecord, status: SnpOptRequestStatus['status']) => async () =>
  (await fetchOptStatus(beneficiary)).status === status;

function about({ id, name, mother_name, husband_name, beneficiary_type }: ListRecord) {
  const { awc_id, aww_id } = sessionIds();
  return { beneficiary_id: id, request_date: today(), awc_id, aww_id, beneficiary_name: name, mother_name, husband_name, beneficiary_type };
}

/** Asks the supervisor to let her have rations and meals again. */
export const saveSNPRequest = async (beneficiary: ListRecord): Promise<void> =>
  void dataOf(await postSave(Api.SNP_OPT_REQUEST_RAISE, about(beneficiary), hasStatus(beneficiary, 'REQUEST')));

export async function saveOptOut(beneficiary: ListRecord): Promise<void> {
  const body = { ...about(beneficiary), updated_by: sessionIds().aww_id, accept_nutrition: 0 };
  dataOf(await savePerson(beneficiary, Api.BENEFICIARY_SAVE_ACCEPT_NUTRITION_V1, body, hasStatus(beneficiary, 'OPT OUT')));
  void refreshChecklistAfterSave();
}
