/*
 * Maps the registration endpoints to their handlers and sorts the payloads of the shared
 * CREATE_BENEFICIARY endpoint. An orphan goes to saveOrphan, a registration with a transaction to
 * registerVerified, and the rest is checked and stored here. The order of the tests in register
 * decides which path a payload takes.
 */
import { area, refuse, type Call } from '../area';
import { addBeneficiary, beneficiaries, BENEFICIARY_TYPES } from '../data/beneficiaries';
import { aadhaarOf, faultsOf, refuseFaults, refuseTakenNumber } from './checks';
import { correct } from './correction';
import { registerVerified } from './guided';
import { saveOrphan } from './orphans';
import { sendWorkerOtp, verifyWorkerOtp } from './workerOtp';

function register(call: Call) {
  const { body, user, now } = call;
  if (body.age_unit) return saveOrphan(call);
  // Numbers to be verified later come here too. No list shows them.
  if (!body.beneficiary_type) return {};
  // The key's mere presence counts, so an empty transaction_id also takes the guided path and gets
  // its fault there.
  if ('transaction_id' in body && !body.b_uniqueid) return registerVerified(call);
  // The form's mobile_number steps in when mobile is missing or empty.
  const sent = { ...body, ...aadhaarOf(body), mobile: body.mobile || body.mobile_number };
  if (!BENEFICIARY_TYPES.includes(sent.beneficiary_type)) throw refuse(422, 'Unknown beneficiary type.');
  refuseFaults(faultsOf(sent, now));

  // A phone that never got the answer sends the same registration again.
  const repeated = beneficiaries().find(({ b_uniqueid }) => b_uniqueid && b_uniqueid === sent.b_uniqueid);
  if (repeated) return { beneficiary_id: repeated.id };

  // Comes after the lookup for a repeat, whose numbers are already held by its own first
  // registration and would be refused as taken.
  refuseTakenNumber(sent);
  return { beneficiary_id: addBeneficiary(user.awcId, sent.beneficiary_type, sent).id };
}

export default area({
  CREATE_BENEFICIARY: register,
  BENEFICIARY: correct,
  REGISTRATION_SEND_OTP_TO_WORKER: sendWorkerOtp,
  REGISTRATION_VERIFY_OTP_TO_WORKER: verifyWorkerOtp,
});
