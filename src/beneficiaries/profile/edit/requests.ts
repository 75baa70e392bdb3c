import type { FilteredResponse } from '../../../core/envelope';
import { Api, postSave, postSealed } from '../../../core/request';
import { sessionIds } from '../../../core/sessionIds';
import { personChanged, type ListRecord } from '../../../storage/cache/lists';
import { isOnRecord } from '../../../storage/cache/onRecord';

/** Who changes whom: the start of every change that goes to the registration service. */
export function changeOf({ id, beneficiary_type }: ListRecord) {
  const { awc_id, aww_id } = sessionIds();
  return { awc_id, aww_id, beneficiary_type, beneficiary_id: id };
}

async function changed(record: ListRecord, save: Promise<FilteredResponse>): Promise<FilteredResponse> {
  const reply = await save;
  // It may be only the answer that was lost.
  void personChanged(record.beneficiary_type, record.id);
  return reply;
}

export function saveFields(record: ListRecord, fields: object) {
  const body = { ...changeOf(record), ...fields };
  return changed(record, postSave(Api.UPDATE_BENEFICIARY, body, isOnRecord(record.id, fields), { record: `profile ${record.id}` }));
}

export const sendNewNumberOtp = (record: ListRecord, mobile_number: string) =>
  postSealed(Api.MOBILE_UPDATE_SEND_OTP, { mobile_number, beneficiary_id: record.id });

export function saveMobile(record: ListRecord, mobile_number: string, otp: string) {
  const body = { ...changeOf(record), mobile_number, otp, old_mobile: record.mobile };
  const isStored = isOnRecord(record.id, { mobile: mobile_number });
  return changed(record, postSave(Api.MOBILE_UPDATE_VERIFY_OTP, body, isStored, { record: `profile ${record.id}` }));
}
