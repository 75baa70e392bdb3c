/*
 * Adds an Aadhaar number to a beneficiary who was registered without one.
 * NON_AADHAAR_EKYC_INITIATE checks the number and answers with the address of an eKYC page;
 * passing that eKYC later puts an entry into the `ekycs` map under the beneficiary's id. The
 * status and face match calls read this entry and are refused with 422 until it exists. Only a
 * matching face changes the record: `addNumber` then writes number, eKYC and face to her and to
 * her newborns that have no number.
 */
import type { Dayjs } from 'dayjs';
import { ownBeneficiary } from '../access';
import { area, refuse, reply, type Call } from '../area';
import { clock } from '../clock';
import { addUidHash, beneficiariesOf, type Beneficiary } from '../data/beneficiaries';
import { portraitOf } from '../data/faces';
import { TIME } from '../data/nonAadhaarRequests';
import type { Holder } from '../data/transactions';
import { startEkyc } from '../ekyc/pages';
import { matchesEkycPhoto, newEkycPhoto, sentFace, storeFace } from '../faces/comparison';
import { aadhaarCounts, validAadhaar } from '../guided/counts';
import { expectedAt, holderOf, objectionTo } from '../guided/holders';
import { remembered } from '../memory';
import { refuseTakenNumber } from '../registration/checks';
import { FLAGS } from '../registration/guided';
import { objectFor } from '../storage/objects';

const MATCHED = 40105;
const NOT_MATCHED = 40102;

/** An eKYC that has been passed. The record learns of it only when the face matches. */
interface Ekyc {
  number: string;
  /**
   * 'S' for anybody but a child; for a child, what FLAGS holds for the chosen parent relation.
   */
  flag: Beneficiary['aadhar_flag'];
  holder: Holder;
  /**
   * The day on which the eKYC was passed, as YYYY-MM-DD.
   */
  date: string;
  photoPath: string;
}

/**
 * Keyed by beneficiary id, so there is at most one passed eKYC for each beneficiary and a later
 * one replaces it.
 */
const ekycs = remembered(() => new Map<number, Ekyc>());

/**
 * `addNumber` leaves registration_mode as it is, so the test of aadhar_verified is what refuses a
 * second eKYC once a number has been added.
 */
function withoutAadhaar({ user, body }: Call): Beneficiary {
  const beneficiary = ownBeneficiary(user, body.beneficiary_id);
  if (beneficiary.registration_mode !== 'NON_AADHAAR' || beneficiary.aadhar_verified === 'verified_success') {
    throw refuse(422, 'This beneficiary has an Aadhaar number already.');
  }
  return beneficiary;
}

function passedEkyc({ user, body }: Call): [Beneficiary, Ekyc] {
  const beneficiary = ownBeneficiary(user, body.beneficiary_id);
  // The lookup uses the id of the record, not the one in the request: a request may carry '70007'
  // as text, and a Map would not find the numeric key 70007 with it.
  const ekyc = ekycs().get(beneficiary.id);
  if (!ekyc) throw refuse(422, 'The eKYC has not been completed.');
  return [beneficiary, ekyc];
}

/** The face on record is read from the storage, whatever the request carries as it. */
function storedFace({ user, body }: Call, beneficiary: Beneficiary) {
  // The template turns a missing path into the text 'undefined', which differs from a path that
  // the request leaves out. A beneficiary without a stored face is therefore refused here when
  // nothing is sent.
  const paths = { photo: `${beneficiary.profile_self_photo_path}`, vector: `${beneficiary.profile_self_vector_path}` };
  if (body.profile_image_path !== paths.photo || body.vector_image_path !== paths.vector) {
    throw refuse(422, 'This is not the face on record.');
  }
  // The photo is passed as base64 and the vector as text, the form in which a new capture arrives,
  // so `sentFace` serves both.
  return { paths, face: sentFace(objectFor(user, paths.photo).bytes.toString('base64'), objectFor(user, paths.vector).bytes.toString()) };
}

function addNumber(beneficiary: Beneficiary, ekyc: Ekyc, face: { photo: string; vector: string }, now: Dayjs): void {
  // Children who already have a number of their own are left out and keep it. Number() lets a
  // parent_id match whether it is held as text or as a number.
  const newborns = beneficiariesOf(beneficiary.awc_id).filter(
    ({ parent_id, aadhar_number }) => Number(parent_id) === beneficiary.id && !aadhar_number,
  );
  for (const one of [beneficiary, ...newborns]) {
    // Changes the records in place. Everything but the flag is the same for mother and newborn:
    // the name, the eKYC and the face are those of the one holder.
    Object.assign(one, {
      aadhar_number: ekyc.number,
      aadhar_flag: one === beneficiary ? ekyc.flag : 'M',
      aadhaar_name: ekyc.holder.name,
      aadhar_verified: 'verified_success',
      ...{ ekyc_status: 'Y', ekyc_date: ekyc.date, ekyc_photo_path: ekyc.photoPath },
      ...{ is_profile_self_photo: 'Y', profile_self_photo_path: face.photo, profile_self_vector_path: face.vector },
      face_verified: '1',
      face_verified_at: now.format(TIME),
      updated_at: now.format(TIME),
    });
    // Has to follow the assignment, since the record carries the new number only from then on.
    addUidHash(one);
  }
}

export const addAadhaar = area({
  NON_AADHAAR_AADHAAR_CHECK: call => {
    withoutAadhaar(call);
    return aadhaarCounts(validAadhaar(call.body.aadhaar_number));
  },

  NON_AADHAAR_EKYC_INITIATE: call => {
    const { body, now, origin } = call;
    const beneficiary = withoutAadhaar(call);
    const { id, awc_id, beneficiary_type: type, name, dob, gender } = beneficiary;
    const number = validAadhaar(body.aadhaar_number);
    const expected = expectedAt(type, body.parent_relation);
    const flag = type.startsWith('children') ? FLAGS[body.parent_relation] : 'S';
    // Refuses before any eKYC is started; the face match checks again, because time passes in
    // between.
    refuseTakenNumber({ aadhar_flag: flag, aadhar_number: number });

    // A number that nobody has used yet is taken to be hers.
    const isHers = flag === 'S' && aadhaarCounts(number).count.dependent === 0;
    // When the number is taken to be hers, the holder is built from her own record and the eKYC
    // gets no objection. Otherwise `holderOf` supplies the holder and `objectionTo` decides
    // whether the eKYC fails.
    const holder = isHers ? { name, dob, gender } : holderOf(number, expected, now);
    // Drops an eKYC that was passed earlier. Without this, a face match could still add the
    // earlier number while the new eKYC is unfinished or has failed.
    ekycs().delete(id);
    return {
      ekyc_url: startEkyc(origin, {
        name: holder.name,
        returnPage: `${origin}/api/ekyc/redirect`,
        bringsPhoto: true,
        failsWith: isHers ? undefined : objectionTo(holder, expected, now),
        // Runs when the eKYC is passed, after this call has answered. That is why the date comes
        // from the clock and not from the `now` of the call.
        onSuccess: how => {
          const photoPath = newEkycPhoto(awc_id, portraitOf(holder), how);
          ekycs().set(id, { number, flag, holder, date: clock.now().format('YYYY-MM-DD'), photoPath });
        },
      }),
    };
  },

  NON_AADHAAR_EKYC_STATUS: call => {
    const [, { holder, photoPath }] = passedEkyc(call);
    return { ...holder, photo_path: photoPath };
  },

  /** Another face is no error here: only the code tells. */
  NON_AADHAAR_FACE_MATCH: call => {
    const { body, now } = call;
    const [beneficiary, ekyc] = passedEkyc(call);
    // Somebody else may have been given the number since the eKYC began, so it is checked again
    // just before it is written.
    refuseTakenNumber({ aadhar_flag: ekyc.flag, aadhar_number: ekyc.number }, beneficiary.id);
    // With frs_exists 1 (or '1') the face on record is compared, otherwise the capture in the
    // request.
    const stored = Number(body.frs_exists) === 1 ? storedFace(call, beneficiary) : undefined;
    const face = stored?.face ?? sentFace(body.profile_image, body.vector_image);
    // Returns before anything is written and keeps the eKYC entry, so another capture can be tried
    // without a new eKYC.
    if (!matchesEkycPhoto(ekyc.photoPath, face)) return reply({ code: NOT_MATCHED, message: 'Face not matched' });

    // A new capture is stored only now that it has matched; a face on record keeps the paths it
    // has.
    addNumber(beneficiary, ekyc, stored?.paths ?? storeFace(beneficiary.awc_id, face), now);
    return reply({ code: MATCHED, message: 'Face matched' });
  },
});
