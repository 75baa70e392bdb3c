/*
 * Takes registrations without Aadhaar from the proof of identity to the supervisor's decision.
 * `saveProof` puts the proof on the transaction, and `takeRequest` turns a transaction with proof
 * and verified mobile number into a PENDING request. The people in it become beneficiaries only
 * when `decide` approves the request and passes them to `admit`; a rejected request just keeps its
 * reason. `rowOf` shapes a request for the lists of worker and supervisor.
 */
import { createHash } from 'node:crypto';
import type { Dayjs } from 'dayjs';
import { refuse, refuseFields, type Call } from '../area';
import { newRequestId, nonAadhaarRequests, TIME, type NonAadhaarRequest } from '../data/nonAadhaarRequests';
import { ownTransaction, passed } from '../data/transactions';
import type { User } from '../data/users';
import { admit, recordsOf } from '../registration/guided';
import { objectFor } from '../storage/objects';

/**
 * Counted from the day of approval, not of registration: approved on 2026-07-15, the eligibility
 * ends on 2026-10-13.
 */
const RATION_DAYS = 90;

/** A record's fields for a face that the phone has uploaded. Keys without a file are refused. */
export function uploadedFace(user: User, photo: string, vector: string) {
  objectFor(user, photo);
  objectFor(user, vector);
  // Callers copy these fields onto a record as they stand, so the keys must stay those of the
  // beneficiary record.
  return { is_profile_self_photo: 'Y', profile_self_photo_path: photo, profile_self_vector_path: vector };
}

/**
 * The proof is written as a whole after the last check. A refused call leaves an earlier proof as
 * it was, and a successful one replaces it.
 */
export function saveProof({ user, body }: Call): void {
  const transaction = ownTransaction(user, body.transaction_id);
  const { identity_proof_name: poi_name, identity_proof_path: poi_image_path, enrollment_receipt_path } = body;
  const poi_number = `${body.identity_proof_number ?? ''}`.trim();
  const enrollment_number = `${body.aadhaar_enrollment_number ?? ''}`;

  if (transaction.type.startsWith('children')) throw refuse(422, 'A child is registered on the Aadhaar of a parent or guardian.');
  if (!poi_name) throw refuseFields({ identity_proof_name: 'Proof of identity is required.' });
  // The number was trimmed above, so blanks alone do not count as one.
  if (!poi_number && poi_name !== 'Identity Certificate')
    throw refuseFields({ identity_proof_number: 'Proof of identity number is required.' });
  // The enrolment number may be left out, but 13 or 15 digits are refused.
  if (!/^(\d{14})?$/.test(enrollment_number)) throw refuseFields({ aadhaar_enrollment_number: 'The number must have 14 digits.' });
  objectFor(user, poi_image_path);
  if (enrollment_number) objectFor(user, enrollment_receipt_path);

  // Spreading an empty text adds no key, so the receipt's path is kept only together with an
  // enrolment number.
  transaction.proof = { poi_name, poi_number, poi_image_path, enrollment_number, ...(enrollment_number && { enrollment_receipt_path }) };
}

/** Keeps a registration for the supervisor. A newborn has its mother's proof and face. */
export function takeRequest(call: Call): NonAadhaarRequest {
  const { user, body, now } = call;
  // A phone that never got the answer sends the same registration again.
  const repeated = nonAadhaarRequests().find(
    ({ awc_id, person }) => awc_id === user.awcId && person.transaction_id === body.transaction_id,
  );
  // Must come before the checks: the first sending has finished the transaction, so the repetition
  // would otherwise be refused with 409. The earlier request is returned as it is, even if it has
  // been decided or the new data differ.
  if (repeated) return repeated;

  const { person, newborns } = recordsOf(call);
  const transaction = ownTransaction(user, body.transaction_id);
  // `passed` refuses when the step is missing. The proof is asked for before the mobile number,
  // which decides the message the phone sees first.
  const proof = passed(transaction, 'proof');
  passed(transaction, 'isMobileProved');
  // Repetitions have returned above, so this meets a finished transaction for which this centre
  // has no request here.
  if (transaction.isFinished) throw refuse(409, 'This transaction has registered somebody already.');
  if (transaction.type !== person.beneficiary_type) throw refuse(422, 'This transaction was begun for another beneficiary type.');
  // The OTP proved only the transaction's number; another one in the form would be registered
  // unverified.
  if (transaction.mobile !== `${person.mobile}`) throw refuse(422, 'This is not the number that was verified.');
  const face = uploadedFace(user, person.profile_self_photo_path, person.profile_self_vector_path);

  // Spread after the person's own fields below, so these values win over whatever the form carried
  // under the same names.
  const proved = { ...proof, ...face, mobile_verified: 'verified', registration_mode: 'NON_AADHAAR', aadhar_number: '' };
  const request: NonAadhaarRequest = {
    id: newRequestId(),
    awc_id: user.awcId,
    status: 'PENDING',
    person: { ...person, ...proved },
    newborns: newborns.map(newborn => ({ ...newborn, ...proved })),
    created_at: now.format(TIME),
  };
  // Set only after every check has passed, so a refused registration can be corrected and sent
  // again with the same transaction.
  transaction.isFinished = true;
  nonAadhaarRequests().push(request);
  return request;
}

interface Verdict {
  /**
   * Comes from the request body unchecked; `decide` refuses all but the two verdicts.
   */
  status: unknown;
  reason?: string;
  /** The supervisor's id. */
  by?: number;
}

/** A request is decided once: the same decision again changes nothing, the contrary one is refused. */
export function decide(request: NonAadhaarRequest, { status, reason = '', by }: Verdict, now: Dayjs): void {
  if (status !== 'APPROVED' && status !== 'REJECTED') throw refuse(422, 'Approve or reject the registration.');
  // Has to stand before the next check, or a repeated approval would get 409. It also keeps the
  // time and the supervisor of the first decision.
  if (request.status === status) return;
  if (request.status !== 'PENDING') throw refuse(409, 'This registration has been decided already.');
  if (status === 'REJECTED' && !reason.trim()) throw refuse(422, 'A rejection needs its reason.');

  const at = now.format(TIME);
  request.status = status;
  // A reason that is sent along with an approval is dropped.
  request.decision = { at, reason: status === 'REJECTED' ? reason : '', by };
  if (status === 'REJECTED') return;

  const eligibility_expiry_date = now.add(RATION_DAYS, 'day').format('YYYY-MM-DD');
  // Builds copies, so the request keeps the time at which it was made, while the new records count
  // as created at the approval.
  const approved = (fields: object) => ({ ...fields, created_at: at, ls_verification_date: at, eligibility_expiry_date });
  admit(request.awc_id, { person: approved(request.person), newborns: request.newborns.map(approved) });
}

/** The same for two spellings that differ only in capitals and blanks. */
export const hashOfName = (name: string) => createHash('sha256').update(name.toLowerCase().replace(/\s/g, '')).digest('hex');

const PERSON_FIELDS = ['beneficiary_type', 'name', 'name_native', 'gender', 'dob', 'category', 'resident_type'];
const CHILD_FIELDS = [...PERSON_FIELDS, 'birth_weight', 'birth_height', 'udid_flag', 'udid_number'];
/**
 * Fields that have the same name in the record and in the form; `rowOf` adds the renamed ones
 * itself.
 */
const APPLICANT_FIELDS = [
  ...PERSON_FIELDS,
  ...['transaction_id', 'husband_name', 'mother_name', 'mobile_verified', 'address', 'pincode', 'enrollment_receipt_path'],
  ...['delivery_date', 'place_of_delivery', 'delivery_type'],
  ...['lmp', 'first_pregnancy', 'first_anc_date', 'height', 'weight', 'hb'],
];

/**
 * A field that the record lacks becomes undefined, which JSON leaves out of the answer.
 */
const pick = (record: Record<string, unknown>, fields: string[]) => Object.fromEntries(fields.map(field => [field, record[field]]));

/** A request as the lists of worker and supervisor carry it: under the forms' names. */
export const rowOf = ({ id, status, person, newborns, created_at, decision }: NonAadhaarRequest) => ({
  id,
  ...pick(person, APPLICANT_FIELDS),
  beneficiary_unique_hash: hashOfName(person.name),
  mobile_number: person.mobile,
  aadhaar_enrollment_number: person.enrollment_number,
  identity_proof_name: person.poi_name,
  identity_proof_number: person.poi_number,
  identity_proof_path: person.poi_image_path,
  children_details: newborns.map(newborn => pick(newborn, CHILD_FIELDS)),
  status,
  created_at,
  updated_at: decision?.at ?? created_at,
  status_updated_at: decision?.at ?? null,
  reason_of_rejection: decision?.reason ?? '',
});
