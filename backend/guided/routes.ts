/*
 * Takes a new registration from its start to the face match and adds the nominee's endpoints. What
 * has been achieved is kept in a transaction that each step finds by its id. The two number checks
 * may come in either order, as the later steps look only at what they need.
 */
import { area, refuse, type Call } from '../area';
import { BENEFICIARY_TYPES } from '../data/beneficiaries';
import { ownTransaction, refuseHeldNumber, startTransaction, takeAadhaar, takeMobile, type Transaction } from '../data/transactions';
import { objectFor } from '../storage/objects';
import { aadhaarCounts, mobileCounts, validAadhaar, validMobile } from './counts';
import { expectedAt } from './holders';
import { nominees } from './nominees';
import { convertVideo, ekycAddress, ekycRecord, matchFace, sendCode } from './steps';

/**
 * No beneficiary is looked up as for a nominee, since a registration has none yet.
 */
const step = (run: (transaction: Transaction, call: Call) => unknown) => (call: Call) =>
  run(ownTransaction(call.user, call.body.transaction_id), call);

// The OTP is verified at an address that the profile's change of a number has too: `records` answers both.
export default area({
  GET_TRANSACTION_Id: ({ user, body }) => {
    if (!BENEFICIARY_TYPES.includes(body.beneficiary_type)) throw refuse(422, 'Unknown beneficiary type.');
    return { transaction_id: startTransaction({ awcId: user.awcId, type: body.beneficiary_type }).id };
  },
  NEW_REGISTRATION_MOBILE_CHECK: step((transaction, { body, now }) => {
    // A number that is malformed or held by another transaction is refused before `takeMobile`, so
    // it does not replace the one taken earlier.
    const number = validMobile(body.mobile_number);
    refuseHeldNumber(transaction, 'mobile', number, now);
    takeMobile(transaction, number);
    return mobileCounts(number);
  }),
  NEW_REGISTRATION_AADHAAR_CHECK: step((transaction, { body, now }) => {
    // The counts are reported, not judged: the number is taken however many people are registered
    // on it.
    const number = validAadhaar(body.aadhaar_number);
    refuseHeldNumber(transaction, 'aadhaar', number, now);
    takeAadhaar(transaction, number);
    return aadhaarCounts(number);
  }),
  NEW_REGISTRATION_MOBILE_SEND_OTP: step(sendCode),
  GET_EKYC_URL: step((transaction, call) => ekycAddress(transaction, call, expectedAt(transaction.type, call.body.parent_relation))),
  GET_EKYC_REGISTRATION_STATUS: step(ekycRecord),
  GET_EKYC_REGISTRATION_PHOTO: ({ user, body }) => objectFor(user, body.file_path).bytes.toString('base64'),
  CONVERT_FRS_VIDEO_TO_IMAGE: step(convertVideo),
  REGISTRATION_VERIFY_FRS: step(matchFace),
  ...nominees,
});
