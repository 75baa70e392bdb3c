/*
 * Keeps the children listed as orphans, apart from the other beneficiaries, along with the
 * protection officer's comments on them. Two samples are built with dates counted back from the
 * clock, and a newly added child joins the same list, so orphansOf finds both kinds alike. Ids
 * come from the beneficiaries' own supply, and a second id is derived from the first. Comments are
 * looked up by the child's id, and a child without one gives undefined.
 */
import { clock } from '../clock';
import { remembered } from '../memory';
import { SAMPLE_CENTRE } from '../samples';
import { newBeneficiaryId, secondIdOf } from './beneficiaries';

/** What the district's child protection officer last wrote about a child. */
export interface DcpoComment {
  child_presented_cwc: boolean;
  /** "YYYY-MM-DD HH:mm:ss", or empty. */
  child_presented_cwc_datetime: string;
  child_cwc_not_presented_reason: string | null;
  steps_taken_by_cwc: string;
  comment: string;
}

/** Listed under the type "Orphan". They are no beneficiaries of a category, and so enter no count. */
export interface Orphan {
  id: number;
  beneficiary_id: number;
  beneficiary_type: 'Orphan';
  awc_id: number;
  name: string;
  gender: 'F' | 'M';
  /** In months. */
  age: number;
  age_unit: string;
  /**
   * Lets a record carry further fields, such as the parents' names; they are unknown to the
   * compiler and need a check before use.
   */
  [field: string]: unknown;
}

/**
 * The date of birth is counted back from the age, so that both agree: 41 months gives a birth 41
 * months ago. What is passed in "more" comes last and replaces any default.
 */
function sample(id: number, name: string, gender: 'F' | 'M', months: number, more: object): Orphan {
  const now = clock.now();
  const registered = now.subtract(2, 'month').format('YYYY-MM-DD HH:mm:ss');
  const died = now.subtract(4, 'month').format('YYYY-MM-DD');
  return {
    id,
    beneficiary_id: secondIdOf(id),
    beneficiary_type: 'Orphan',
    awc_id: SAMPLE_CENTRE,
    name,
    gender,
    age: months,
    age_unit: 'month',
    dob: now.subtract(months, 'month').format('YYYY-MM-DD'),
    category: 'Other',
    has_father_expired: 1,
    father_decease_date: died,
    has_mother_expired: 1,
    mother_decease_date: died,
    any_relief_given: 0,
    transaction_status: 'completed',
    created_at: registered,
    updated_at: registered,
    ...more,
  };
}

export const orphans = remembered((): Orphan[] => [
  sample(69001, 'Chhavi Rawat', 'F', 41, {
    father_name: 'Dinesh Rawat',
    mother_name: 'Malti Devi',
    contact_person_name: 'Kaushalya Devi',
    contact_person_mobile_number: '9876569001',
  }),
  sample(69002, 'Bablu Gautam', 'M', 27, {
    father_name: 'Harish Gautam',
    mother_name: 'Sudha Devi',
    contact_person_name: 'Ram Sevak',
    contact_person_mobile_number: '9876569002',
  }),
]);

export const orphansOf = (awcId: number) => orphans().filter(({ awc_id }) => awc_id === awcId);

/**
 * The caller gives the age in months unless the fields bring another age_unit. Nothing else is
 * derived here: a date of birth is stored only if the fields have one.
 */
export function addOrphan(awcId: number, fields: Pick<Orphan, 'name' | 'gender' | 'age'> & Partial<Orphan>): Orphan {
  const id = newBeneficiaryId();
  const first = { age_unit: 'month', transaction_status: 'completed', created_at: clock.now().format('YYYY-MM-DD HH:mm:ss') };
  // The order of the spreads decides who wins: the fields may replace the defaults in "first", but
  // not the ids, the type or the centre, which follow them.
  const orphan: Orphan = { ...first, ...fields, id, beneficiary_id: secondIdOf(id), beneficiary_type: 'Orphan', awc_id: awcId };
  // Changes the shared list in place, so the next orphansOf() for this centre includes the child.
  orphans().push(orphan);
  return orphan;
}

/** By the child's id. */
export const dcpoComments = remembered((): Record<number, DcpoComment | undefined> => ({
  69001: {
    child_presented_cwc: true,
    child_presented_cwc_datetime: clock.now().subtract(3, 'week').format('YYYY-MM-DD 14:05:00'),
    child_cwc_not_presented_reason: '',
    steps_taken_by_cwc: 'Placed in the care of her grandmother.',
    comment: 'The monthly support has been approved. Visit again next month.',
  },
}));
