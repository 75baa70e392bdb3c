import dayjs from 'dayjs';
import { ownBeneficiary } from '../access';
import { area, refuse, refuseFields } from '../area';
import { beneficiariesOf, isAadhaarNumber, type Beneficiary } from '../data/beneficiaries';

/** The reply's code when a centre has no beneficiary of the kind asked for. */
const NONE = 40008;

const AGE_AT_BIRTH = 26;

/** The person to whom the Aadhaar number on a record belongs. */
function holderOf(one: Beneficiary): { name: string; dob: string; gender: string } {
  const registered =
    one.aadhar_flag === 'S'
      ? one
      : beneficiariesOf(one.awc_id).find(other => other.aadhar_flag === 'S' && other.aadhar_number === one.aadhar_number);
  if (registered) return { name: registered.name, dob: registered.dob, gender: registered.gender };

  const isMother = one.aadhar_flag === 'M';
  return {
    name: `${one.aadhaar_name ?? (isMother ? one.mother_name : one.father_name)}`,
    // No record here says when a parent was born who isn't a beneficiary herself.
    dob: dayjs(one.dob).subtract(AGE_AT_BIRTH, 'year').format('YYYY-MM-DD'),
    gender: `${one.aadhaar_gender ?? (isMother ? 'F' : 'M')}`,
  };
}

/** Verified on a father's or a guardian's number, and nobody has said yet on which. */
const awaitsRelation = (child: Beneficiary) =>
  ['F', 'G'].includes(child.aadhar_flag) && child.aadhar_verified === 'verified_success' && !child.parent_flag;

const parentIdOf = (child: Beneficiary) => 500_000 + child.id;

export const aadhaarRoutes = area({
  UNVERIFIED_AADHAR_LIST: ({ user }) => {
    const unverified = beneficiariesOf(user.awcId).filter(one => one.aadhar_number && one.aadhar_verified !== 'verified_success');
    if (unverified.length === 0) throw refuse(404, 'Data not found', { code: NONE });
    return unverified.map(one => ({ verified_status: null, ...one }));
  },

  AADHAR_DETAILS_AUTOPOPULATE: ({ user, body }) => holderOf(ownBeneficiary(user, body.b_id)),

  VERIFY_AADHAR_V1: ({ user, body }) => {
    const one = ownBeneficiary(user, body.b_id);
    if (body.aadhar_number !== one.aadhar_number) throw refuse(400, 'This is not the Aadhaar number on the record.');
    if (!isAadhaarNumber(one.aadhar_number)) {
      Object.assign(one, { aadhar_verified: 'verified_error', verified_status: 'UpdateProfile' });
      throw refuse(400, 'The Aadhaar number is not valid.');
    }
    const matches = ({ name, dob, gender }: ReturnType<typeof holderOf>) =>
      body.name === name && body.dob === dob && body.gender === gender;
    // On a father's number the child's own details are sent.
    if (!matches(holderOf(one)) && !matches(one)) throw refuse(400, 'The details do not match the Aadhaar record.');
    Object.assign(one, { aadhar_verified: 'verified_success', verified_status: null });
  },

  GET_CHILD_PARENT_LIST: ({ user }) =>
    beneficiariesOf(user.awcId)
      .filter(awaitsRelation)
      .map(child => {
        const { name, gender } = holderOf(child);
        return { ...child, parent_name: name, parent_gender: gender, parent_id: parentIdOf(child) };
      }),

  SAVE_CHILD_PARENT: ({ user, body: { beneficiary_id, parent_id, parent_flag, parent_alive } }) => {
    const child = ownBeneficiary(user, beneficiary_id);
    if (!awaitsRelation(child) || parent_id !== parentIdOf(child)) throw refuse(409, 'There is no such open task.');
    if (!['FATHER', 'GUARDIAN'].includes(parent_flag)) throw refuseFields({ parent_flag: 'Say whose Aadhaar it is.' });
    if (![0, 1].includes(parent_alive)) throw refuseFields({ parent_alive: 'Say whether the parents are alive.' });
    Object.assign(child, { parent_flag, parent_alive, aadhar_flag: parent_flag === 'FATHER' ? 'F' : 'G' });
  },
});
