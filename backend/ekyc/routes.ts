/*
 * Hands out eKYC pages for a centre's own beneficiaries and records the result when a page reports
 * success. A request passes the checks in `ekycAddress`, which leaves a callback with the page;
 * only that callback reaches `finish`. `finish` changes the beneficiary, which takes it off the
 * pending list, and notes the time from which the status call works out whether the eKYC is still
 * news.
 */
import type { Dayjs } from 'dayjs';
import { ownBeneficiary } from '../access';
import { area, refuse, refuseFields, type Call } from '../area';
import { clock } from '../clock';
import { beneficiariesOf, type Beneficiary } from '../data/beneficiaries';
import { portraitToMatch } from '../data/faces';
import { newEkycPhoto } from '../faces/comparison';
import { wasMatchedSince } from '../faces/matches';
import { remembered } from '../memory';
import { startEkyc } from './pages';

const STATUS_KEPT_MINUTES = 10;
const RELATIONS = ['MOTHER', 'FATHER', 'GUARDIAN'];

/**
 * When each eKYC was finished, by beneficiary id. A later one for the same person overwrites the
 * time, so the minutes start anew.
 */
const finishedAt = remembered(() => new Map<number, Dayjs>());

/**
 * Changes the beneficiary's record in place, so the lists below see the new status at their next
 * call.
 */
function finish(beneficiary: Beneficiary, ownFace: boolean) {
  const now = clock.now();
  Object.assign(beneficiary, {
    ekyc_status: 'Y',
    ekyc_date: now.format('YYYY-MM-DD'),
    ekyc_photo_path: newEkycPhoto(beneficiary.awc_id, portraitToMatch(beneficiary), { ownFace }),
  });
  finishedAt().set(beneficiary.id, now);
}

/** For a child on its own Aadhaar the request may name the adult who passes the eKYC. */
function ekycAddress({ user, body, origin }: Call) {
  // Comes first, so that a beneficiary of another centre is refused before anything in the request
  // is looked at.
  const beneficiary = ownBeneficiary(user, body.beneficiary_id);
  const { nb_aadhaar_flag: relation, parent_aadhaar_number: number } = body;
  if (!beneficiary.aadhar_number) throw refuse(422, 'This beneficiary has no Aadhaar number.');
  if (number && !/^\d{12}$/.test(number)) throw refuseFields({ parent_aadhaar_number: 'An Aadhaar number has 12 digits.' });
  // A relation is checked only when a number comes with it. Without a number it is ignored, and
  // the page names the holder instead.
  if (number && relation && !RELATIONS.includes(relation)) throw refuseFields({ nb_aadhaar_flag: 'Unknown relation.' });

  // With the flag "S" the page shows the beneficiary's own name, otherwise the name on the
  // Aadhaar, or the beneficiary's again where none is known.
  const holder = beneficiary.aadhar_flag === 'S' ? beneficiary.name : `${beneficiary.aadhaar_name ?? beneficiary.name}`;
  return {
    ekyc_status: beneficiary.ekyc_status,
    ekyc_url: startEkyc(origin, {
      name: number && relation ? `The ${relation.toLowerCase()} of ${beneficiary.name}` : holder,
      returnPage: `${origin}/api/ekyc/beneficiary-ekyc-auth-redirectstatus`,
      bringsPhoto: true,
      failsWith: number === beneficiary.aadhar_number ? 'eKYC not completed' : undefined,
      // Until this runs nothing about the beneficiary has changed, so a page that is left open or
      // denied keeps the eKYC pending.
      onSuccess: ({ ownFace }) => finish(beneficiary, ownFace),
    }),
  };
}

export default area({
  EKYC_BENEFICIARY_LIST: ({ user }) => beneficiariesOf(user.awcId).filter(one => one.ekyc_status !== 'Y'),
  EKYC_BENEFICIARY_STATUS: ekycAddress,
  EKYC_BENEFICIARY_STATUS_V2: ekycAddress,

  // An eKYC is news for ten minutes, or until a face has been compared with it.
  CHECK_EKYC_STATUS: ({ user, body, now }) => {
    const { id, ekyc_status, ekyc_photo_path } = ownBeneficiary(user, body.beneficiary_id);
    const at = finishedAt().get(id);
    // The difference counts whole minutes: after 9 minutes 59 seconds it is 9 and still news,
    // after 10 minutes no longer.
    const isNews = at && now.diff(at, 'minute') < STATUS_KEPT_MINUTES && !wasMatchedSince(id, at);
    return isNews ? { beneficiary_id: id, ekyc_status, ekyc_photo_path } : [];
  },

  // Whose photo didn't match needs another.
  THR_PHOTO_CAPTURE_LIST: ({ user }) =>
    beneficiariesOf(user.awcId).filter(one => one.is_profile_self_photo !== 'Y' || one.face_verified === '2'),
});
