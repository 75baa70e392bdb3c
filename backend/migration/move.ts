import { refuse, type Call } from '../area';
import { addBeneficiary, type Beneficiary } from '../data/beneficiaries';
import { deliver } from '../data/deliveries';
import { ownTransaction } from '../data/transactions';
import { aadhaarCounts, mobileCounts } from '../guided/counts';
import { afterSeconds } from '../later';
import { remembered } from '../memory';
import { ownPregnantWoman } from '../register/outcomes';
import { faultsOf, refuseFaults } from '../registration/checks';
import { newbornOf } from '../registration/guided';
import registration from '../registration/routes';

/** What each move was answered, by its transaction: a phone that never got that sends the same move again. */
const answers = remembered(() => new Map<string, { beneficiary_id: number; children: number[] }>());

/** What the mother has proved, or has been allowed without Aadhaar, holds for her newborns too. */
const INHERITED = [
  ...['mobile_verified', 'aadhar_verified', 'ekyc_status', 'ekyc_date', 'ekyc_photo_path', 'face_verified', 'face_verified_at'],
  ...['is_profile_self_photo', 'profile_self_photo_path', 'profile_self_vector_path', 'ls_verification_date', 'eligibility_expiry_date'],
];

const roomOf = ({ mobile, aadhar_number }: Beneficiary) =>
  Math.min(4 - mobileCounts(mobile).count, 3 - (aadhar_number ? aadhaarCounts(aadhar_number).count.dependent : 0));

/** The children's records. All are checked before anything is kept. */
function newbornsOf(mother: Beneficiary, { body, now }: Call): object[] {
  const sent: object[] = Array.isArray(body.children_details) ? body.children_details : [];
  if (sent.length === 0) refuseFaults({ children_details: 'Children details are required.' });
  if (sent.length > roomOf(mother)) throw refuse(422, 'Her Aadhaar or mobile number has no room for so many children.');

  return sent.map(child => {
    const newborn = {
      ...newbornOf(child, mother),
      ...Object.fromEntries(INHERITED.map(field => [field, mother[field]])),
      ...(mother.aadhar_number && { aadhaar_name: mother.name, aadhaar_dob: mother.dob, aadhaar_gender: 'F' }),
      ...{ mobile: mother.mobile, dob: body.delivery_date, parent_id: mother.id },
      ...{ transaction_id: body.transaction_id, transaction_status: 'pending', created_at: now.format('YYYY-MM-DD HH:mm:ss') },
    };
    refuseFaults(faultsOf(newborn, now));
    return newborn;
  });
}

/** She has been moved already; only her child is still to come, from the one-page form. */
function registerNewborn(call: Call) {
  if (call.body.beneficiary_type !== 'children_0m_6m') throw refuse(422, 'Say whose delivery it is.');
  return registration.CREATE_BENEFICIARY!(call);
}

/** A pregnant woman becomes a lactating mother, and her newborns are registered. */
export function moveToLactatingMother(call: Call) {
  const { user, body, now } = call;
  if (!body.beneficiary_id) return registerNewborn(call);

  const transaction = ownTransaction(user, body.transaction_id);
  const earlier = answers().get(transaction.id);
  if (earlier?.beneficiary_id === Number(body.beneficiary_id)) return earlier;
  if (transaction.isFinished) throw refuse(409, 'This transaction has registered somebody already.');

  const mother = ownPregnantWoman(call, body.beneficiary_id);
  const newborns = newbornsOf(mother, call);
  deliver(mother, body.delivery_date, now);
  const children = newborns.map(newborn => addBeneficiary(user.awcId, 'children_0m_6m', newborn));
  Object.assign(mother, {
    place_of_delivery: body.place_of_delivery,
    infant_gender: children[0].gender,
    transaction_status: 'update_pending',
  });
  afterSeconds(20, () => [mother, ...children].forEach(one => (one.transaction_status = 'completed')));

  const answer = { beneficiary_id: mother.id, children: children.map(({ id }) => id) };
  transaction.isFinished = true;
  answers().set(transaction.id, answer);
  return answer;
}
