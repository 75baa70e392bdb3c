/*
 * Carries a transaction through OTP, eKYC and face match. Each step first requires what an earlier
 * one left in the transaction, which is what enforces their order. The eKYC's result arrives later
 * than the rest, through a callback from its page.
 */
import { refuse, type Call } from '../area';
import { clock } from '../clock';
import { portraitOf } from '../data/faces';
import { sendOtp } from '../data/otps';
import { otpKeyOf, passed, type Transaction } from '../data/transactions';
import { startEkyc } from '../ekyc/pages';
import { frameOf, matchesEkycPhoto, newEkycPhoto, sentFace, storeFace } from '../faces/comparison';
import { holderOf, objectionTo, type Expected } from './holders';

// The steps that a registration and a nominee have in common.

export function sendCode(transaction: Transaction, { body }: Call): void {
  // Compared as text, so a number sent without quotes fits too.
  if (!transaction.mobile || transaction.mobile !== `${body.mobile_number}`) {
    throw refuse(422, 'This mobile number has not been checked.');
  }
  sendOtp(transaction.mobile, { digits: 4, key: otpKeyOf(transaction) });
}

export function ekycAddress(transaction: Transaction, { body, now, origin }: Call, expected: Expected) {
  passed(transaction, 'isMobileProved');
  const { aadhaar, awcId, nomineeOf } = transaction;
  if (!aadhaar || aadhaar !== `${body.aadhaar_number}`) throw refuse(422, 'This Aadhaar number has not been checked.');

  const holder = holderOf(aadhaar, expected, now);
  // Tells a child's own Aadhaar from a parent's: for a holder of 6 the eKYC fails as not
  // completed, where `objectionTo` would have spoken of the age.
  const isChildsOwn = !nomineeOf && transaction.type.startsWith('children') && now.diff(holder.dob, 'year') < 7;
  return {
    ekyc_url: startEkyc(origin, {
      name: holder.name,
      returnPage: `${origin}/api/beneficiary/${nomineeOf ? 'nominee' : 'registration'}/ekyc/redirect`,
      bringsPhoto: true,
      failsWith: isChildsOwn ? 'eKYC not completed' : objectionTo(holder, expected, now),
      onSuccess: how => {
        // The page may have stayed open while another number was checked.
        if (transaction.aadhaar !== aadhaar) return;
        // The clock is read again because the page may be allowed long after `now`, when its
        // address was asked for.
        const ekyc_date = clock.now().format('YYYY-MM-DD');
        transaction.ekyc = { ...holder, ekyc_status: 'Y', ekyc_date, ekyc_photo_path: newEkycPhoto(awcId, portraitOf(holder), how) };
      },
    }),
  };
}

export const ekycRecord = (transaction: Transaction) => passed(transaction, 'ekyc');

export function convertVideo(transaction: Transaction, { body }: Call) {
  return frameOf(body.base64_video, portraitOf(passed(transaction, 'ekyc')));
}

/** Compares with the photo of the transaction's own eKYC, whichever the request names. */
export function matchFace(transaction: Transaction, { body, now }: Call): void {
  const { ekyc_photo_path } = passed(transaction, 'ekyc');
  const face = sentFace(body.profile_image, body.vector_image);
  if (!matchesEkycPhoto(ekyc_photo_path, face)) throw refuse(422, 'Face not matched', { code: 40102 });
  // Reached only after a match, so a face that doesn't fit is not stored.
  transaction.match = { at: now, ...storeFace(transaction.awcId, face) };
}
