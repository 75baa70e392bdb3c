/*
 * Offers a developer control that stores a transaction with its mobile number, eKYC and face match
 * already done, so that the later steps can be tried alone. The eKYC photo and the matched face
 * come from one portrait and therefore agree.
 */
import { clock } from '../clock';
import { portrait, portraitOf } from '../data/faces';
import { transactions } from '../data/transactions';
import { controls } from '../dev/controls';
import { newEkycPhoto, storeFace } from '../faces/comparison';
import { SAMPLE_CENTRE } from '../samples';
import { holderOf } from './holders';

export default controls({
  'matched-transaction': {
    title: 'A transaction past its face match',
    text: 'For trying a guided form without the steps before it: these two numbers have passed OTP, eKYC and match under this id.',
    example: { transaction_id: 'tried-1', beneficiary_type: 'pregnant_woman', aadhaar_number: '100005000018', mobile_number: '9123400001' },
    run({ transaction_id: id, beneficiary_type: type, aadhaar_number: aadhaar, mobile_number: mobile }) {
      const now = clock.now();
      // With nothing expected, a number that nobody on record has gives a made-up woman of 22 to
      // 32 years.
      const holder = holderOf(aadhaar, {}, now);
      const face = portraitOf(holder);
      const ekyc = { ekyc_status: 'Y', ekyc_date: now.format('YYYY-MM-DD'), ekyc_photo_path: newEkycPhoto(SAMPLE_CENTRE, face) } as const;
      // An entry that already has this id is replaced.
      transactions().set(id, {
        ...{ id, awcId: SAMPLE_CENTRE, type, aadhaar, mobile, isMobileProved: true },
        ekyc: { ...holder, ...ekyc },
        match: { at: now, ...storeFace(SAMPLE_CENTRE, portrait(face)) },
      });
    },
  },
});
