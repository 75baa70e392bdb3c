import { Api, dataOf, firstCounts, ONE_AT_MOST, postSave, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import type { ListRecord } from '../../storage/cache/lists';
import { holdsVisit, type AncList, type SentVisit } from './visits';

export const loadAntenatalVisits = async ({ id, lmp }: ListRecord): Promise<AncList> =>
  dataOf(await postSealed<AncList>(Api.GET_ANC_LIST, { awc_id: sessionIds().awc_id, beneficiary_id: id, lmp }), {});

/** Rejects with the text to show. */
export async function saveVisit(woman: ListRecord, visit: SentVisit): Promise<void> {
  const { id: beneficiary_id, dob, lmp } = woman;
  const body = { awc_id: sessionIds().awc_id, beneficiary_id, beneficiary_type: 'pregnant_woman', ...visit, dob, lmp };
  const hasArrived = async () => holdsVisit(await loadAntenatalVisits(woman), visit);
  // A recorded visit can't be corrected.
  const way = firstCounts(`antenatal visit ${visit.anc_no} of ${beneficiary_id}`, ONE_AT_MOST);
  dataOf(await postSave(Api.SAVE_ANC_DETAIL, body, hasArrived, way));
}
