/*
 * Changes kept records at a worker's request: editable details, the mobile number, an Aadhaar
 * enrolment and the APAAR ID. Handlers first get hold of a record through the access functions,
 * then make their checks, and write last through change, so a refusal leaves the record as it was.
 * A mobile number takes two calls: the first sends an OTP under the record's id and the number,
 * and the second must name the same pair.
 */
import dayjs, { type Dayjs } from 'dayjs';
import { ownBeneficiary } from '../access';
import { area, refuse, refuseFields } from '../area';
import type { Beneficiary } from '../data/beneficiaries';
import { everybodyOnRecord } from '../data/departures';
import { sendOtp, takeOtp } from '../data/otps';
import { ownTransaction, proveMobile } from '../data/transactions';
import { counter } from '../memory';
import { objectFor } from '../storage/objects';
import { ownRecord } from './details';

const text = (pattern: RegExp) => (value: string) => (pattern.test(value) ? value : undefined);
/**
 * Gives a number, and 0 is a proper value here, so callers must compare the result with undefined
 * and not just test whether it is truthy.
 */
const flag = (value: string) => (/^[01]$/.test(value) ? Number(value) : undefined);

/** What a worker may change by herself. Each gives the value as it is kept, or nothing for one that is wrong. */
const EDITABLE: Record<string, (value: string) => unknown> = {
  name: text(/^\S.{1,149}$/),
  name_native: text(/^\S.{1,149}$/),
  husband_name: text(/^\S.{1,149}$/),
  resident_type: text(/^(Temporary|Permanent)$/),
  going_to_school: flag,
  udid_flag: flag,
  udid_type: text(/^(Movement|Mental|Seeing|Hearing|Speaking)$/),
  udid_number: text(/^[A-Za-z0-9]{0,18}$/),
};

/**
 * The time is assigned after the fields, so each change carries the moment of this call.
 */
const change = (record: object, fields: object, now: Dayjs) =>
  void Object.assign(record, fields, { updated_at: now.format('YYYY-MM-DD HH:mm:ss') });

const MOST_ON_ONE_NUMBER = 5;

/**
 * Used both before the OTP is sent and before the number is stored. The person's own record is not
 * counted, so sending the same number again does not use up a place. With five others on the
 * number she would be the sixth, and is refused.
 */
function checkNumber({ id }: { id: number }, number: string) {
  if (!/^[6-9]\d{9}$/.test(number)) throw refuseFields({ mobile_number: 'Mobile number is not valid.' });
  const others = everybodyOnRecord().filter(one => one.mobile === number && one.id !== id);
  if (others.length >= MOST_ON_ONE_NUMBER) throw refuse(422, 'Too many beneficiaries have this number.', { code: 40055 });
}

const DAYS_WITH_ENROLMENT = 90;

const newApaarId = counter(410_000_000_001);

export const changeRoutes = area({
  UPDATE_BENEFICIARY: ({ user, body, now }) => {
    const record = ownRecord(user, body);
    // Goes through the editable names and not through the body, so other fields in the request are
    // ignored. Null counts as not sent.
    const sent = Object.keys(EDITABLE).filter(name => body[name] != null);
    const fields = Object.fromEntries(sent.map(name => [name, EDITABLE[name](`${body[name]}`)]));
    // One wrong value refuses the whole request, so no part of it is stored.
    const wrong = sent.find(name => fields[name] === undefined);
    if (wrong) throw refuseFields({ [wrong]: 'This value is not valid.' });
    // With udid_flag 0 the type and number are cleared, even if they were sent along, because
    // these nulls are spread last.
    change(record, { ...fields, ...(fields.udid_flag === 0 && { udid_type: null, udid_number: null }) }, now);
  },

  MOBILE_UPDATE_SEND_OTP: ({ user, body }) => {
    const record = ownRecord(user, body);
    checkNumber(record, body.mobile_number);
    // The number is part of the key, so a code sent to one number can't prove another.
    sendOtp(body.mobile_number, { digits: 4, key: `${record.id} ${body.mobile_number}` });
  },
  /** A registration proves its number at the same address, before there is a beneficiary. */
  MOBILE_UPDATE_VERIFY_OTP: ({ user, body, now }) => {
    if (!body.beneficiary_id) return proveMobile(ownTransaction(user, body.transaction_id), body.otp);
    const record = ownRecord(user, body);
    // Checked again, because others may have taken the number since the OTP was sent.
    checkNumber(record, body.mobile_number);
    if (!takeOtp(`${record.id} ${body.mobile_number}`, body.otp)) throw refuse(422, 'OTP could not be verified');
    change(record, { mobile: body.mobile_number, mobile_verified: 'verified' }, now);
  },

  BENEFICIARY_ENROLLMENT_UPDATE: ({ user, body, now }) => {
    const record = ownBeneficiary(user, body.beneficiary_id);
    // Each child goes through the same access check as the mother, and a missing list counts as no
    // children.
    const infants: Beneficiary[] = (body.lm_children_ids ?? []).map((id: unknown) => ownBeneficiary(user, id));
    if (record.registration_mode !== 'NON_AADHAAR') throw refuse(422, 'This beneficiary is registered with an Aadhaar number.');
    // Access to a child is not enough: it must also name this woman as its parent, or it would get
    // her enrolment number.
    if (infants.some(({ parent_id }) => Number(parent_id) !== record.id)) throw refuse(422, 'This child is not hers.');
    if (!/^\d{14}$/.test(body.uid_enrollment_number)) throw refuseFields({ uid_enrollment_number: 'The number must have 14 digits.' });
    objectFor(user, body.enrollment_receipt_path);

    for (const one of [record, ...infants]) {
      // Mother and children share the number and the receipt, but each has a period of its own.
      // Verified on 2025-01-10, the record is valid until 2025-04-10; without a verification date
      // the 90 days count from now.
      const approved = one.ls_verification_date ? dayjs(`${one.ls_verification_date}`) : now;
      const eligibility_expiry_date = approved.add(DAYS_WITH_ENROLMENT, 'day').format('YYYY-MM-DD');
      const { uid_enrollment_number: enrollment_number, enrollment_receipt_path } = body;
      change(one, { enrollment_number, enrollment_receipt_path, eligibility_expiry_date }, now);
    }
  },

  /** A child that has an id already is told the same one again. */
  Save_ApaarID: ({ user, body, now }) => {
    const child = ownBeneficiary(user, body.beneficiary_id);
    // Without a consent artifact both values are undefined, so the call ends in the refusal for
    // missing consent instead of a crash.
    const { name, authentication_id_no } = body.consent_artifact?.provider ?? {};
    if (child.beneficiary_type !== 'children_3y_6y') throw refuse(422, 'An APAAR ID is for a child of 3 to 6 years.');
    // The number sent must also equal the one on record, so the ID is not given for another
    // child's Aadhaar.
    if (child.aadhar_flag !== 'S' || child.aadhar_verified !== 'verified_success' || child.aadhar_number !== body.aadhaar_number) {
      throw refuse(422, 'The child needs a verified Aadhaar number of its own.');
    }
    // The consent is compared with the text "true", so a boolean true does not count.
    if (body.is_consent_present !== 'true' || !name || !/^\d{12}$/.test(authentication_id_no)) {
      throw refuse(422, 'The consent of a parent or guardian is missing.');
    }
    // For a child with an ID nothing is written, so updated_at stays as well.
    if (!child.apaar_id) change(child, { apaar_id: `${newApaarId()}` }, now);
    return { APAAR_ID: child.apaar_id };
  },
});
