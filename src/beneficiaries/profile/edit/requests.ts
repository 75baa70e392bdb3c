import { Api, postSealed } from '../../../core/request';
import { sessionIds } from '../../../core/sessionIds';
import { refetchRecord, type ListRecord } from '../../../storage/cache/lists';

/** Who changes whom: the start of every change that goes to the registration service. */
export function changeOf({ id, beneficiary_type }: ListRecord) {
  const { awc_id, aww_id } = sessionIds();
  return { awc_id, aww_id, beneficiary_type, beneficiary_id: id };
}

async function change(url: string, record: ListRecord, fields: object) {
  const reply = await postSealed(url, { ...changeOf(record), ...fields });
  if (!reply.error) void refetchRecord(record.beneficiary_type, record.id);
  return reply;
}

export const saveFields = (record: ListRecord, fields: object) => change(Api.UPDATE_BENEFICIARY, record, fields);

export const sendOtp = (record: ListRecord, mobile_number: string) =>
  postSealed(Api.MOBILE_UPDATE_SEND_OTP, { mobile_number, beneficiary_id: record.id });

export const saveMobile = (record: ListRecord, mobile_number: string, otp: string) =>
  change(Api.MOBILE_UPDATE_VERIFY_OTP, record, { mobile_number, otp, old_mobile: record.mobile });
