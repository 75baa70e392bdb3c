/* No report is kept. A section is a list of lines, from which its card, its details and its names are all taken. */
import dayjs, { type Dayjs } from 'dayjs';
import { isIn } from '../clock';
import { dayDetails } from '../data/dayDetails';
import { days } from '../data/days';
import { isChild, latestIn } from '../data/growth';
import { homeVisits, stateOf } from '../data/homeVisits';
import { receivedIn } from '../data/rations';
import { rollOf } from './roll';

/**
 * `Facts` is what a line knows besides its group. It defaults to `any` so that the routes can
 * handle sections whose facts differ.
 */
export interface Section<Facts = any> {
  /** One for each person or visit, with the group of the details in which it counts. */
  lines: (awcId: number, month: Dayjs) => (Facts & { group: string })[];
  /** By field of the details: what a line adds to it. */
  counts: Record<string, (line: Facts) => number | boolean>;
  /** The fields that the card calls otherwise. */
  onCard?: Record<string, string>;
  groups: string[];
  /** The line in the list of names; nothing when it isn't listed. */
  row: (line: Facts) => object | undefined;
}

/**
 * Returns its argument unchanged. It is there for the types: `Facts` is inferred from `lines`, and
 * that types the parameters of `counts` and `row`.
 */
const section = <Facts>(definition: Section<Facts>): Section<Facts> => definition;

const each = () => 1;
const yesNo = (holds: boolean) => (holds ? 'Yes' : 'No');

const MOTHERS_AND_CHILDREN = ['pregnant_woman', 'lactating_mother', 'children_0m_6m', 'children_6m_3y', 'children_3y_6y'];

/**
 * The group starts as the category, widened to a string so that a section may put a label of its
 * own in its place.
 */
const enrolled = (awcId: number, month: Dayjs) => rollOf(awcId, month).map(one => ({ ...one, group: one.category as string }));

export const BENEFICIARIES = section({
  lines: enrolled,
  counts: {
    active_beneficiaries: ({ status }) => status === 'active',
    // Independent of the status: whoever came from another centre on the 3rd and died on the 20th
    // adds to this field, to `awc_migration` and to `dead`, but not to `active_beneficiaries`.
    newly_registered: ({ isNew }) => isNew,
    awc_migration: ({ isTransferred }) => isTransferred,
    inactive_during_the_month: ({ status }) => status === 'inactive',
    dead: ({ status }) => status === 'dead',
    migrated_out: ({ status }) => status === 'migrated out',
  },
  onCard: { active_beneficiaries: 'total_active_beneficiaries', migrated_out: 'migrated_Out' },
  groups: MOTHERS_AND_CHILDREN,
  row: ({ person: { name }, category, status, isNew, isTransferred }) => ({
    name,
    category,
    status,
    newly_registered: yesNo(isNew),
    awc_migrated: yesNo(isTransferred),
  }),
});

export const NUTRITION = section({
  // `$&` stands for the text found, so `lactating_mother` becomes `lactating_mothers`, as `groups`
  // has it, and other groups stay as they are. `category` keeps the singular, which the rows show.
  lines: (awcId, month) =>
    enrolled(awcId, month)
      .map(one => ({ ...one, ...receivedIn(month, one.person.id), group: one.group.replace('lactating_mother', '$&s') }))
      // Who has opted out since was eligible in a month in which she got something.
      .filter(({ category, person, thr, hcm }) => thr + hcm > 0 || (category !== 'children_0m_6m' && person.accept_nutrition !== 0)),
  counts: {
    eligible_registered: each,
    beneficiaries_received_thr_hcm_for_atleast_21days: ({ thr, hcm }) => thr + hcm >= 25,
    // Adds days where the next field adds people: two women with 25 and 10 days give 35 here and 2
    // there.
    days_of_thr_provided: ({ thr }) => thr,
    beneficiaries_provided_thr: ({ thr }) => thr > 0,
    days_of_hcm_provided: ({ hcm }) => hcm,
    beneficiaries_provided_hcm: ({ hcm }) => hcm > 0,
  },
  onCard: {
    eligible_registered: 'total_eligible_beneficiaries',
    beneficiaries_received_thr_hcm_for_atleast_21days: 'beneficiaries_provided_thr_hcm_for_atleast_21days',
  },
  groups: ['pregnant_woman', 'lactating_mothers', 'children_6m_3y', 'children_3y_6y'],
  row: ({ person, category, thr, hcm }) => ({
    beneficiary_name: person.name,
    beneficiary_type: category,
    no_of_days_thr_provided: thr,
    no_of_days_hcm_provided: hcm,
  }),
});

export const PRESCHOOL = section({
  // The month's days of this centre are picked once, then searched for each child by id. A day
  // counts when the child's entry has an "a" in either case.
  lines: (awcId, month) => {
    const ofMonth = days().filter(({ awc_id, date }) => awc_id === awcId && isIn(month, date));
    return enrolled(awcId, month)
      .filter(({ category }) => category === 'children_3y_6y')
      .map(one => ({ ...one, attended: ofMonth.filter(({ received }) => /a/i.test(received.get(one.person.id) ?? '')).length }));
  },
  counts: {
    children_3years_6years: each,
    // The thresholds overlap: 22 days count here and in the next field, 16 only here.
    children_attended_awc_for_atleast_15days: ({ attended }) => attended >= 15,
    children_attended_awc_for_atleast_21days: ({ attended }) => attended >= 21,
  },
  groups: [],
  row: ({ person, attended }) => ({ beneficiary_name: person.name, no_of_days_attendance: attended }),
});

/**
 * The visit's own centre decides here, not the roll. With its time ending on 31 March, a visit
 * made on 2 April stands in April, and one never made in March. All categories of children fall
 * into one group.
 */
export const VISITS = section({
  /** A visit counts in the month in which it was made, or else in that in which its time ran out. */
  lines: (awcId, month) =>
    homeVisits()
      .filter(visit => visit.awc_id === awcId && isIn(month, visit.actual_visit_date ?? visit.visit_end_date))
      .map(visit => ({ ...visit, state: stateOf(visit), group: visit.beneficiary_type.replace(/^children.*/, 'children_3years_6years') })),
  counts: {
    targeted_visits: each,
    // A visit in neither state adds to `targeted_visits` alone, so completed and missed needn't
    // add up to it.
    visits_completed: ({ state }) => state === 'completed',
    visits_missed: ({ state }) => state === 'missed',
  },
  onCard: { targeted_visits: 'total_targeted_visits' },
  groups: ['pregnant_woman', 'lactating_mother', 'children_3years_6years'],
  row: ({ beneficiary_name, beneficiary_type, state }) => ({ name: beneficiary_name, category: beneficiary_type, completed_missed: state }),
});

export const GROWTH = section({
  lines: (awcId, month) =>
    enrolled(awcId, month)
      .filter(({ person }) => isChild(person))
      .map(one => {
        // Whole years at the month's end decide: a child born on 2021-07-15 is 4 on 2026-06-30 and
        // 5 on 2026-07-31, so she changes group with the month of her birthday.
        const isUnderFive = month.endOf('month').diff(one.person.dob, 'year') < 5;
        // When this finds nothing, the child stays in the lines and counts among `beneficiaries`,
        // but adds to no other field.
        const measured = latestIn(month, one.person.id);
        // Weight for height is judged only below five years.
        const wasting = isUnderFive ? measured?.child_sam_mam_type : undefined;
        return { ...one, measured, wasting, group: isUnderFive ? 'children_0m_5y' : 'children_5y_6y' };
      }),
  counts: {
    beneficiaries: each,
    measured: ({ measured }) => !!measured,
    severely_stunted: ({ measured }) => measured?.stunted === 'severly stunted',
    moderately_stunted: ({ measured }) => measured?.stunted === 'moderately stunted',
    severely_underweight: ({ measured }) => measured?.underweight === 'severly underweight',
    moderately_underweight: ({ measured }) => measured?.underweight === 'moderately underweight',
    obese: ({ wasting }) => wasting === 'obese',
    overweight: ({ wasting }) => wasting === 'overweight',
    sam: ({ wasting }) => wasting === 'sam',
    mam: ({ wasting }) => wasting === 'mam',
  },
  onCard: { beneficiaries: 'children_0_6_years', measured: 'total_measured' },
  groups: ['children_0m_5y', 'children_5y_6y'],
  // The default replaces `undefined`, which is what a child of five or more has here. Children
  // without a measurement get no row, so the list can be shorter than the count of beneficiaries.
  row: ({ person: { name }, category, measured, wasting = '' }) => {
    if (!measured) return undefined;
    const { height, weight, date, stunted, underweight } = measured;
    return { name, category, height, weight, measurement_date: dayjs(date).format('DD-MM-YYYY'), stunted, underweight, wasting };
  },
});

export const SUPPLEMENTS = section({
  lines: (awcId, month) => {
    const ofMonth = dayDetails().filter(({ date }) => isIn(month, date));
    return enrolled(awcId, month).map(one => ({
      ...one,
      // One day with the supplement is enough, so the counts are of people, not of days. `Number`
      // takes 1 and "1" alike, while a day without the field gives NaN and doesn't match.
      had: (supplement: string) => ofMonth.some(day => day.beneficiary_id === one.person.id && Number(day[supplement]) === 1),
    }));
  },
  counts: {
    beneficiaries: each,
    iron: ({ had }) => had('iron'),
    folic_acid: ({ had }) => had('folic_acid'),
    calcium: ({ had }) => had('calcium'),
    vitamin_a: ({ had }) => had('vitamins'),
  },
  onCard: { beneficiaries: 'total_beneficiaries' },
  groups: MOTHERS_AND_CHILDREN,
  row: ({ person, category, had }) => ({
    beneficiary_name: person.name,
    beneficiary_type: category,
    ...Object.fromEntries(['iron', 'folic_acid', 'calcium', 'vitamins'].map(supplement => [supplement, yesNo(had(supplement))])),
  }),
});
