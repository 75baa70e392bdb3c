import { Api, correctInTurn, postSealed, saveInTurn } from '../../../core/request';
import { sessionIds } from '../../../core/sessionIds';
import { beneficiaryFromBackEnd, type ListRecord } from '../../../storage/cache/lists';
import { savePerson } from '../../../storage/cache/savePerson';

/** Who changes whom: the start of every change that goes to the registration service. */
export function changeOf({ id, beneficiary_type }: ListRecord) {
  const { awc_id, aww_id } = sessionIds();
  return { awc_id, aww_id, beneficiary_type, beneficiary_id: id };
}

export const saveFields = (record: ListRecord, fields: Record<string, unknown>) =>
  saveInTurn(`${record.id}`, () => savePerson(record, Api.UPDATE_BENEFICIARY, { ...changeOf(record), ...fields }, fields));

export const sendNewNumberOtp = (record: ListRecord, mobile_number: string) =>
  postSealed(Api.MOBILE_UPDATE_SEND_OTP, { mobile_number, beneficiary_id: record.id });

/** It names the number that it replaces. That may have changed since her record came, by a save that is still under way. */
export const saveMobile = (record: ListRecord, mobile_number: string, otp: string) =>
  correctInTurn(
    `${record.id}`,
    () => beneficiaryFromBackEnd(record.id),
    newest => {
      const { mobile: old_mobile } = { ...record, ...newest };
      const body = { ...changeOf(record), mobile_number, otp, old_mobile };
      return savePerson(record, Api.MOBILE_UPDATE_VERIFY_OTP, body, { mobile: mobile_number });
    },
  );
