import { refuse, type Call } from '../area';
import { antenatalVisits } from '../data/antenatal';
import { addBeneficiary, beneficiariesOf, BENEFICIARY_TYPES, type Beneficiary } from '../data/beneficiaries';
import { ownTransaction, passed, type Transaction } from '../data/transactions';
import { childPhotosOfTransactions } from '../faces/routes';
import { faultsOf, refuseFaults, refuseTakenNumber } from './checks';

type Fields = Record<string, any>;

export const FLAGS: Record<string, Beneficiary['aadhar_flag']> = { MOTHER: 'M', FATHER: 'F', GUARDIAN: 'G' };

/** A record has other names for the mobile number and the proof of identity than the forms have. */
function inRecordNames(sent: Fields): Fields {
  const { mobile_number, aadhaar_enrollment_number, identity_proof_name, identity_proof_number, identity_proof_path, ...rest } = sent;
  return {
    ...rest,
    mobile: mobile_number,
    ...(sent.birth_weight && { birth_weight: Number(sent.birth_weight) }),
    ...(identity_proof_name && {
      enrollment_number: aadhaar_enrollment_number,
      poi_name: identity_proof_name,
      poi_number: identity_proof_number,
      poi_image_path: identity_proof_path,
    }),
  };
}

/** A mother's record tells of one infant. */
const infantOf = ({ gender, birth_weight, birth_height }: Fields): Fields => ({
  infant_gender: gender,
  infant_birth_weight: birth_weight,
  infant_birth_height: birth_height,
});

const womanOf = ({ aadhaar_number = '', children_details, ...sent }: Fields): Fields => ({
  ...inRecordNames(sent),
  aadhar_number: aadhaar_number,
  aadhar_flag: 'S',
  ...(aadhaar_number && { aadhaar_name: sent.name }),
  ...(children_details?.length && infantOf(children_details[0])),
});

const childOf = ({ parent_aadhaar, parent_relation, parent_name, parent_dob, parent_gender, ...sent }: Fields): Fields => ({
  ...inRecordNames(sent),
  aadhar_number: parent_aadhaar,
  aadhar_flag: FLAGS[parent_relation],
  aadhaar_name: parent_name,
  aadhaar_dob: parent_dob,
  aadhaar_gender: parent_gender,
  [parent_relation === 'MOTHER' ? 'mother_name' : 'father_name']: parent_name,
  ...childPhotosOfTransactions().get(sent.transaction_id),
});

/** A newborn stands on its mother's Aadhaar, whatever flag its form sent. */
export const newbornOf = (sent: Fields, mother: Fields): Fields => ({
  ...inRecordNames(sent),
  beneficiary_type: 'children_0m_6m',
  transaction_id: mother.transaction_id,
  registration_mode: mother.registration_mode ?? 'AADHAAR',
  aadhar_number: mother.aadhar_number,
  aadhar_flag: 'M',
  aadhaar_name: mother.aadhaar_name,
  mother_name: mother.name,
  father_name: mother.husband_name ?? '',
});

interface Records {
  person: Fields;
  newborns: Fields[];
}

/** The records that a guided form's payload stands for. All are checked before any is kept. */
export function recordsOf({ body, now }: Call): Records {
  if (!BENEFICIARY_TYPES.includes(body.beneficiary_type)) throw refuse(422, 'Unknown beneficiary type.');
  const isChild = body.beneficiary_type.startsWith('children');
  const isMother = body.beneficiary_type === 'lactating_mother';
  const person = isChild ? childOf(body) : womanOf(body);
  const newborns: Fields[] = isMother ? (body.children_details ?? []).map((sent: Fields) => newbornOf(sent, person)) : [];

  const faults = faultsOf(person, now);
  if (!body.transaction_id) faults.transaction_id = 'Transaction is required.';
  if (isChild && !(person.aadhar_flag && person.aadhar_number)) faults.parent_aadhaar = "A parent's Aadhaar number is required.";
  if (body.child_photo === 'Y' && !person.child_self_photo_path) faults.child_photo = "The child's photo is not saved.";
  if (isMother && newborns.length === 0) faults.children_details = 'Children details are required.';
  for (const [place, newborn] of newborns.entries()) {
    for (const [name, text] of Object.entries(faultsOf(newborn, now)))
      faults[`children_details.${place}.${name}`] = `${newborn.name}: ${text}`;
  }
  refuseFaults(faults);
  refuseTakenNumber(person);
  return { person, newborns };
}

function addFirstAnc({ id, first_anc_date: date, height, weight, hb }: Fields): void {
  antenatalVisits().push({ beneficiary_id: id, number: 1, date, height: Number(height), weight: Number(weight), hb: Number(hb) });
}

/** Takes in the person: with a mother her children, with a pregnant woman the first visit on her card. */
export function admit(awcId: number, { person, newborns }: Records): Beneficiary {
  const added = addBeneficiary(awcId, person.beneficiary_type, person);
  for (const newborn of newborns) addBeneficiary(awcId, 'children_0m_6m', { ...newborn, parent_id: added.id });
  if (person.first_anc_date) addFirstAnc(added);
  return added;
}

function registerGuided(call: Call, takeIn: (records: Records) => Beneficiary) {
  const { body, user } = call;
  // A phone that never got the answer sends the same registration again.
  const repeated = beneficiariesOf(user.awcId, body.beneficiary_type).find(
    ({ transaction_id }) => transaction_id && transaction_id === body.transaction_id,
  );
  return { beneficiary_id: (repeated ?? takeIn(recordsOf(call))).id };
}

/** What a record owes to its transaction. A child has it too, as that of the parent on whose Aadhaar it stands. */
function verifiedBy(transaction: Transaction): Fields {
  const { at, photo, vector } = passed(transaction, 'match');
  const { ekyc_status, ekyc_date, ekyc_photo_path } = passed(transaction, 'ekyc');
  return {
    mobile_verified: 'verified',
    aadhar_verified: 'verified_success',
    ...{ ekyc_status, ekyc_date, ekyc_photo_path },
    is_profile_self_photo: 'Y',
    face_verified: '1',
    face_verified_at: at.format('YYYY-MM-DD HH:mm:ss'),
    profile_self_photo_path: photo,
    profile_self_vector_path: vector,
  };
}

/** A registration with Aadhaar: only of the numbers that have passed its transaction's steps, and only one. */
export const registerVerified = (call: Call) =>
  registerGuided(call, ({ person, newborns }) => {
    const transaction = ownTransaction(call.user, person.transaction_id);
    const verified = verifiedBy(transaction);
    if (transaction.isFinished) throw refuse(409, 'This transaction has registered somebody already.');
    if (transaction.aadhaar !== `${person.aadhar_number}` || transaction.mobile !== `${person.mobile}`) {
      throw refuse(422, 'These are not the numbers that were verified.');
    }
    transaction.isFinished = true;
    return admit(call.user.awcId, { person: { ...person, ...verified }, newborns: newborns.map(one => ({ ...one, ...verified })) });
  });
