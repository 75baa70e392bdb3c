import type { Dayjs } from 'dayjs';
import { area, refuse, type Call } from '../area';
import { addBeneficiary, beneficiaries, BENEFICIARY_TYPES, childType } from '../data/beneficiaries';

/** What is wrong with a registration, by field, in the words that the worker reads. */
function faultsOf(sent: any, now: Dayjs): Record<string, string> {
  const faults: Record<string, string> = {};
  const isChild = sent.beneficiary_type.startsWith('children');
  const born = now.diff(sent.dob, 'day');
  if (!sent.name?.trim()) faults.name = 'Name is required.';
  if (!/^[6-9]\d{9}$/.test(sent.mobile ?? '')) faults.mobile = 'Mobile number is not valid.';
  if (!(born >= 0)) faults.dob = 'Date of birth is not valid.';
  else if (isChild && childType(sent.dob, now) !== sent.beneficiary_type) {
    faults.dob = 'Date of birth does not match the beneficiary type.';
  }
  return faults;
}

function register({ body, user, now }: Call) {
  // Orphans, and numbers to be verified later, come here too. No list shows them.
  if (!body.beneficiary_type) return {};
  // The guided forms have other names for the two numbers.
  const sent = { ...body, mobile: body.mobile || body.mobile_number };
  if (!BENEFICIARY_TYPES.includes(sent.beneficiary_type)) throw refuse(422, 'Unknown beneficiary type.');
  const faults = Object.entries(faultsOf(sent, now)).map(([field, message]) => [field, { message }]);
  if (faults.length > 0) throw refuse(422, 'Please check the details.', { errors: Object.fromEntries(faults) });

  // A phone that never got the answer sends the same registration again.
  const repeated = beneficiaries().find(({ b_uniqueid }) => b_uniqueid && b_uniqueid === sent.b_uniqueid);
  if (repeated) return { beneficiary_id: repeated.id };

  const number = sent.aadhar_number || sent.aadhar || sent.aadhaar_number;
  const own = (sent.aadhar_flag ?? 'S') === 'S';
  if (own && number && beneficiaries().some(one => one.aadhar_flag === 'S' && one.aadhar_number === number)) {
    throw refuse(409, 'A beneficiary with this Aadhaar number is already registered.');
  }
  const { id } = addBeneficiary(user.awcId, sent.beneficiary_type, { ...sent, aadhar_number: number ?? '' });
  return { beneficiary_id: id };
}

export default area({
  CREATE_BENEFICIARY: register,
  CREATE_BENEFICIARY_NON_ADHAAR: register,
});
