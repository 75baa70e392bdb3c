import { ownBeneficiary } from '../access';
import type { Call } from '../area';
import { addUidHash, type Beneficiary } from '../data/beneficiaries';
import { aadhaarOf, faultsOf, refuseFaults, refuseTakenNumber } from './checks';

/** A correction brings the whole record back, its numbers as text. Only what a form can change is taken from it. */
const TEXTS = [
  ...['name', 'name_native', 'husband_name', 'father_name', 'mother_name', 'gender', 'dob', 'mobile', 'category'],
  ...['resident_type', 'infant_gender', 'udid_type', 'udid_number', 'aadhar_flag', 'nb_aadhaar_flag'],
];
const NUMBERS = ['first_pregnancy', 'miscarried_before', 'udid_flag', 'going_to_school', 'birth_weight', 'birth_height'];

function changesOf(body: any): Partial<Beneficiary> {
  const numberOf = (value: unknown) => (value === '' || value === null ? null : Number(value));
  return {
    ...Object.fromEntries(TEXTS.filter(name => name in body).map(name => [name, body[name] ?? ''])),
    ...Object.fromEntries(NUMBERS.filter(name => name in body).map(name => [name, numberOf(body[name])])),
    ...('birth_height' in body && { birth_height_unit: 'cm' }),
    ...aadhaarOf(body),
  };
}

/** What the Aadhaar service has confirmed: the number, and what it says of its owner. */
function verifiedFieldsOf({ aadhar_verified, aadhar_flag }: Beneficiary): string[] {
  if (aadhar_verified !== 'verified_success') return [];
  const ofOwner = { S: ['name', 'dob', 'gender'], M: ['mother_name'], F: ['father_name'], G: ['father_name'] };
  return ['aadhar_number', ...(ofOwner[aadhar_flag] ?? [])];
}

export function correct({ body, user, now }: Call) {
  const record = ownBeneficiary(user, body.b_id ?? body.id);
  const corrected = { ...record, ...changesOf(body) };

  const faults = faultsOf(corrected, now);
  // A child may have outgrown its category since; that is for a migration to put right.
  if (corrected.dob === record.dob) delete faults.dob;
  for (const field of verifiedFieldsOf(record)) {
    if (record[field] && corrected[field] !== record[field]) faults[field] = 'Details verified by Aadhaar cannot be changed.';
  }
  refuseFaults(faults);
  refuseTakenNumber(corrected, record.id);

  Object.assign(record, corrected, {
    ...(corrected.mobile !== record.mobile && { mobile_verified: 'not_verified' }),
    ...(record.verified_status === 'UpdateProfile' && { verified_status: null }),
    updated_at: now.format('YYYY-MM-DD HH:mm:ss'),
  });
  addUidHash(record);
  return { beneficiary_id: record.id };
}
