/*
 * Fills the sample register with the fields that the profile shows, some for everybody by type and
 * some for named people only. Functions under fields receive the beneficiary, so a value can be
 * derived from the record, as the nominee's name is from the husband's. Dates are counted from the
 * given now: approval ten days ago leaves twenty of the thirty days of rations.
 */
import type { Dayjs } from 'dayjs';
import type { Beneficiary } from '../data/beneficiaries';
import { portraitFiles } from '../data/faces';
import { orphans } from '../data/orphans';
import { samples } from '../samples';

/** Without an enrolment number her rations end thirty days after the approval. */
export const withoutAadhaar = (_: Beneficiary, { now }: { now: Dayjs }, daysSinceApproval = 10): Partial<Beneficiary> => ({
  registration_mode: 'NON_AADHAAR',
  aadhar_number: '',
  aadhar_verified: 'not_verified',
  ekyc_status: 'N',
  ekyc_date: null,
  ekyc_photo_path: null,
  face_verified: '0',
  face_verified_at: null,
  poi_name: 'Voter ID',
  poi_number: 'KLM4827193',
  enrollment_number: '',
  ls_verification_date: now.subtract(daysSinceApproval, 'day').format('YYYY-MM-DD HH:mm:ss'),
  eligibility_expiry_date: now.add(30 - daysSinceApproval, 'day').format('YYYY-MM-DD'),
});

/**
 * Returns a function, because fields expects one. The last argument tells whether the account is
 * linked with the care profile: 1 for Neelam Devi, 0 for Poonam Devi.
 */
const healthAccount = (health_id: string, abha_address: string, phr_status: 0 | 1) => () => ({
  abha_verified: 'verified_success',
  health_id,
  abha_address,
  phr_status,
});

export default samples({
  title: 'Register and profile',
  // An infant up to six months is tied to its mother by looking up her name at the same centre, so
  // the samples must contain her there. The other additions depend on the type alone.
  everybody: ({ id, awc_id, beneficiary_type: type, mother_name, created_at }, { named }) => ({
    transaction_id: `txn-${id}`,
    updated_at: created_at,
    ...(type.startsWith('children') && { udid_flag: 2 }),
    ...(type === 'children_0m_6m' && { parent_id: named(mother_name, awc_id).id }),
    ...(type === 'children_3y_6y' && { going_to_school: 0 }),
  }),
  people: [
    { name: 'Anju Devi', note: 'approved without Aadhaar ten days ago, with her child', fields: withoutAadhaar },
    { name: 'Priya Verma', note: 'the child of Anju Devi, also without Aadhaar', fields: withoutAadhaar },
    {
      name: 'Sushila Devi',
      note: 'has a nominee with a photo',
      fields: ({ husband_name }) => ({
        nominee_consent: '1',
        nominee_name: husband_name,
        nominee_relation: 'Husband',
        nominee_pin: '4821',
        nominee_profile_photo_path: portraitFiles('man').photo,
      }),
    },
    {
      name: 'Neelam Devi',
      note: 'has a health account that is linked with her care profile',
      fields: healthAccount('91204718360032', 'neelam.devi@health', 1),
    },
    {
      name: 'Poonam Devi',
      note: 'has a health account that is not linked yet',
      fields: healthAccount('91553092470019', 'poonam.devi@health', 0),
    },
    { name: 'Vivek Yadav', note: 'a change of his record is in process', fields: () => ({ transaction_status: 'update_pending' }) },
  ],
  // The names are read when the notes are asked for, so they follow the orphans' data.
  notes: () => [
    `Orphans: ${orphans()
      .map(({ name }) => name)
      .join(', ')}; the first has a comment of the DCPO.`,
  ],
});
