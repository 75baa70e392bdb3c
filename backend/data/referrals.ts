/*
 * Keeps the register of referrals, from the check that began one to the centres that follow. Each
 * referral holds a list of entries that share one flat shape, so a step fills only its own fields
 * and leaves the others as empty texts. The samples are dated back from the clock and go through
 * the same helpers that other code can import to build entries, note measurements and look up a
 * child's referrals.
 */
import { clock } from '../clock';
import { counter, remembered } from '../memory';
import { samplePerson } from './beneficiaries';
import { latestMeasurement } from './growth';

export const REFERRAL_CENTRES = [
  { center_id: 1, center_name: 'Sub Health Centre' },
  { center_id: 2, center_name: 'Primary Health Centre' },
  { center_id: 3, center_name: 'Community Health Centre' },
  { center_id: 4, center_name: 'Nutrition Rehabilitation Centre' },
];

/**
 * The assertion on center_id is needed because ReferralEntry is derived from this object: a bare
 * '' would make the field a text and shut out the numeric ids of REFERRAL_CENTRES.
 */
const UNSET = {
  health_condition: '',
  health_condition_date: '',
  appetite_test_desc: '',
  appetite_date: '',
  medical_condition: '',
  medical_condition_date: '',
  oedema: '',
  medical_assessment: '',
  medical_assessment_date: '',
  medical_assessment_recommendations: '',
  medical_assessment_recommendations_date: '',
  center_id: '' as number | '',
  center_name: '',
  refer_date: '',
  admission_status: '',
  admission_date: '',
  treatment_status: '',
  treatment_date: '',
  no_status: '',
  no_date: '',
};
export type ReferralEntry = typeof UNSET;

/**
 * The given fields are spread last, so they win: { health_condition: 'SAM' } keeps that value and
 * has '' everywhere else. A field passed explicitly as undefined would replace the '' too.
 */
export const referralEntry = (fields: Partial<ReferralEntry>): ReferralEntry => ({ ...UNSET, ...fields });

export interface Referral {
  refer_id: number;
  beneficiary_id: number;
  /** The first holds the check that began the referral; each later one is a referral to a centre. */
  entries: ReferralEntry[];
  health_status: string;
  /** "YYYY-MM-DD" */
  health_update_date: string;
  /** Only open referrals stand in the register. */
  isOpen: boolean;
  /** The child's latest measurement at the last step; a newer one may begin another referral. */
  measurement: string;
}

/**
 * As text, two states can be compared with ===, where two objects would differ even with equal
 * contents. A child without a measurement gives the text "null"; without the ?? null the result
 * would be undefined and no text.
 */
export const measurementNow = (beneficiaryId: number) => JSON.stringify(latestMeasurement(beneficiaryId) ?? null);

export const newReferId = counter(101);

/**
 * Each name must belong to a sample beneficiary, since samplePerson looks the child up by it
 * below.
 */
export const SAMPLE_REFERRALS = { admitted: 'Kajal Kushwaha', referred: 'Ayush Nishad' };

export const referrals = remembered((): Referral[] => {
  const daysAgo = (days: number) => clock.now().subtract(days, 'day').format('YYYY-MM-DD');
  // Fills in what both samples share. The measurement is taken as it stands now, so only a later
  // one will differ from it.
  const sample = (refer_id: number, name: string, health_status: string, entries: Partial<ReferralEntry>[]): Referral => {
    const { id } = samplePerson(name);
    return {
      refer_id,
      beneficiary_id: id,
      entries: entries.map(referralEntry),
      health_status,
      health_update_date: daysAgo(2),
      isOpen: true,
      measurement: measurementNow(id),
    };
  };
  // The check comes first and the centre second, as the entries require. The dates of the first
  // sample follow that order: checked four days ago, referred three days ago, admitted two days
  // ago, which is also its health_update_date. Index 3 is the centre with id 4, because the ids
  // start at 1.
  return [
    sample(1, SAMPLE_REFERRALS.admitted, 'Admitted', [
      { health_condition: 'SAM', health_condition_date: daysAgo(4), appetite_test_desc: 'Appetite is poor', appetite_date: daysAgo(4) },
      { ...REFERRAL_CENTRES[3], refer_date: daysAgo(3), admission_status: 'Admitted', admission_date: daysAgo(2) },
    ]),
    sample(2, SAMPLE_REFERRALS.referred, 'Referred', [
      { health_condition: 'MAM+MUW', health_condition_date: daysAgo(2) },
      { ...REFERRAL_CENTRES[1], refer_date: daysAgo(2) },
    ]),
  ];
});

/**
 * Closed referrals are included, so a caller who wants the open one must look at isOpen. The array
 * is new but holds the register's own objects: changing one changes the register, adding to the
 * array does not. Without a match it is empty.
 */
export const referralsOf = (beneficiaryId: number) => referrals().filter(({ beneficiary_id }) => beneficiary_id === beneficiaryId);
