/*
 * Registers a nominee for a beneficiary who is not a child and whose Aadhaar is verified. The
 * start ties a transaction to her and takes over her mobile number; OTP, Aadhaar check, eKYC and
 * face match then fill it, and only the save writes to her record and to `nomineeNumbers`. That
 * she has no nominee yet and that the number is unused is checked early and again at the save,
 * because another transaction may have finished in between.
 */
import { ownBeneficiary } from '../access';
import { area, refuse, refuseFields, type Call } from '../area';
import type { Beneficiary } from '../data/beneficiaries';
import { nomineeNumbers } from '../data/nominees';
import { ownTransaction, passed, proveMobile, startTransaction, takeAadhaar, type Transaction } from '../data/transactions';
import { validAadhaar } from './counts';
import { convertVideo, ekycAddress, ekycRecord, matchFace, sendCode } from './steps';

const WOMEN = ['Sister', 'Sister-in-law', 'Mother', 'Mother-in-law', 'Aunt', 'Grandmother', 'Daughter'];
const MEN = ['Husband', 'Brother', 'Brother-in-law', 'Father', 'Father-in-law', 'Uncle', 'Grandfather', 'Son'];

/**
 * Used twice: for the gender expected at the eKYC, and at the save to compare the final
 * relationship with the eKYC's result. A relationship missing from both lists is refused, so a new
 * one needs a place in one of them.
 */
function genderOf(relation: string): 'F' | 'M' {
  if (![...WOMEN, ...MEN].includes(relation)) throw refuseFields({ relation: 'Unknown relationship.' });
  return WOMEN.includes(relation) ? 'F' : 'M';
}

function refuseSecondNominee({ nominee_consent }: Beneficiary): void {
  if (nominee_consent === '1') throw refuse(409, 'This beneficiary has a nominee already.');
}

function refuseUsedNumber(number: string | undefined): void {
  if ([...nomineeNumbers().values()].includes(`${number}`)) {
    throw refuse(422, 'This Aadhaar number is that of a nominee already.', { code: 30008 });
  }
}

/** Every step after the start names its transaction and that transaction's beneficiary. */
const step = (run: (transaction: Transaction, call: Call, beneficiary: Beneficiary) => unknown) => (call: Call) => {
  const transaction = ownTransaction(call.user, call.body.transaction_id, 'nominee');
  const beneficiary = ownBeneficiary(call.user, call.body.beneficiary_id);
  // Without this, the steps done for one beneficiary could be saved as the nominee of another.
  if (beneficiary.id !== transaction.nomineeOf) throw refuse(422, 'This transaction belongs to another beneficiary.');
  return run(transaction, call, beneficiary);
};

export const nominees = area({
  NOMINEE_GET_TRANSACTION_Id: ({ user, body }) => {
    const beneficiary = ownBeneficiary(user, body.beneficiary_id);
    const { id, beneficiary_type: type, mobile } = beneficiary;
    if (type.startsWith('children')) throw refuse(422, 'A child has no nominee.');
    if (beneficiary.aadhar_verified !== 'verified_success') throw refuse(422, 'The Aadhaar of this beneficiary is not verified.');
    refuseSecondNominee(beneficiary);
    // Her number on record goes in here, so the OTP can be sent without a mobile check first.
    return { transaction_id: startTransaction({ awcId: user.awcId, type, nomineeOf: id, mobile }).id };
  },
  NOMINEE_MOBILE_SEND_OTP: step(sendCode),
  NOMINEE_MOBILE_VERIFY_OTP: step((transaction, { body }) => proveMobile(transaction, body.otp)),

  NOMINEE_AADHAAR_CHECK: step((transaction, { body }, beneficiary) => {
    // No Aadhaar number is taken before the mobile number is proved.
    passed(transaction, 'isMobileProved');
    const number = validAadhaar(body.aadhaar_number);
    if (number === beneficiary.aadhar_number) throw refuse(422, "This is the beneficiary's own Aadhaar number.", { code: 40011 });
    refuseUsedNumber(number);
    takeAadhaar(transaction, number);
  }),
  NOMINEE_GET_EKYC_URL: step((transaction, call) => ekycAddress(transaction, call, { gender: genderOf(call.body.nominee_relation) })),
  NOMINEE_GET_EKYC_STATUS: step(ekycRecord),
  NOMINEE_CONVERT_FRS_VIDEO_TO_IMAGE: step(convertVideo),
  NOMINEE_VERIFY_FRS: step(matchFace),

  NOMINEE_SAVE_DETAIL: step((transaction, { body }, beneficiary) => {
    // The early return for a finished transaction must stay ahead of the checks below: they would
    // find the nominee just saved and answer the repeated request with 409.
    const { at, photo, vector } = passed(transaction, 'match');
    // A phone that never got the answer asks again.
    if (transaction.isFinished) return;
    const { name, gender } = passed(transaction, 'ekyc');
    if (body.ben_consent !== 1 || body.nom1_consent !== 1) throw refuse(422, 'Both consents are needed.');
    // "Husband" gives M, so an eKYC that brought F is refused here.
    if (genderOf(body.nom1_relation) !== gender) throw refuse(422, "The relationship does not match the nominee's gender.");
    refuseSecondNominee(beneficiary);
    refuseUsedNumber(transaction.aadhaar);

    // Nothing is refused from here on, so the transaction, the number and the record change
    // together. The record gets only the last four digits: 0018 of 100005000018.
    transaction.isFinished = true;
    nomineeNumbers().set(beneficiary.id, transaction.aadhaar!);
    Object.assign(beneficiary, {
      nominee_consent: '1',
      nominee_name: name,
      nominee_relation: body.nom1_relation,
      nominee_pin: transaction.aadhaar!.slice(-4),
      nominee_ekyc_status: 'Y',
      nominee_face_verified: '1',
      nominee_face_verified_at: at.format('YYYY-MM-DD HH:mm:ss'),
      nominee_profile_photo_path: photo,
      nominee_vector_path: vector,
    });
  }),
});
