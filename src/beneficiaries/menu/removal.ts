import { Api, dataOf } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { isInCategory, type ListRecord } from '../../storage/cache/lists';
import { savePerson } from '../../storage/cache/savePerson';

/** The back end deletes in its own time, so her row may stay until a list comes without her. Rejects when it refuses. */
export async function requestDeletion(item: ListRecord): Promise<void> {
  const { aww_id, awc_id } = sessionIds();
  const body = {
    b_id: item.id,
    b_name: item.name,
    b_husband_name: item.husband_name,
    mobile: item.mobile,
    b_beneficiary_type: item.beneficiary_type,
    b_aadhar_verified: item.aadhar_verified,
    b_request_aww_id: aww_id,
    b_awcid: awc_id,
  };
  const { error } = await savePerson(item, Api.DELETE_BENEFICIARY, body, async () => !(await isInCategory(item.beneficiary_type, item.id)));
  if (error) throw new Error('Deletion request not complete. Please try again after some time.');
}

/** Rejects with the back end's message when it refuses; then she stays in her list. */
export async function reportDeath(item: ListRecord): Promise<void> {
  const { awc_id, aww_id } = sessionIds();
  const { id, beneficiary_type, aadhar_number, aadhar_flag, mobile, mobile_verified } = item;
  const body = { awc_id, aww_id, beneficiary_id: id, beneficiary_type, aadhar_number, aadhar_flag, mobile_no: mobile, mobile_verified };
  dataOf(await savePerson(item, Api.BENEFICIARY_DECEASED, body, undefined, { moves: 'off' }));
}
