/*
 * Computes the panels of the common dashboard over the centres of the area that a request names.
 * overArea turns the request into centre ids and a date, a panel's function gathers people, days
 * or meetings of those centres, and the small counting helpers turn each list into a number with
 * its percentage. Nothing is stored here, so each request counts afresh. What a percentage means
 * depends on the list handed to the helper, because that list's length is the whole.
 */
import dayjs, { type Dayjs } from 'dayjs';
import { centresOfArea } from '../access';
import { area, type Call } from '../area';
import { isIn } from '../clock';
import { antenatalVisitsOf, gainOf } from '../data/antenatal';
import { beneficiariesOf, type BeneficiaryType } from '../data/beneficiaries';
import { departuresOf } from '../data/departures';
import { eventIn } from '../data/events';
import { requests } from '../data/requests';
import { CHILDREN, childrenMeasuredIn, childrensDay, dayOf, daysFed, FED, hasLearned } from './figures';

/** One answer of the common dashboard, over the centres of the area that the request names. */
const overArea =
  (figures: (centres: number[], now: Dayjs) => object) =>
  ({ user, body, now }: Call) => ({
    date: now.format('DD MMM YYYY'),
    ...figures(
      centresOfArea(user, body).map(({ awc_id }) => awc_id),
      now,
    ),
  });

/**
 * Rounds to two decimals: 1 of 3 becomes 3333 after rounding, then 33.33. An empty whole gives 0
 * instead of NaN.
 */
const percent = (part: number, whole: number) => (whole === 0 ? 0 : Math.round((part / whole) * 10_000) / 100);

/** A count under its name, and its share of a whole beside it. */
const counted = (name: string, part: number, whole: number, shareName = `${name}_percentage`) => ({
  [name]: part,
  [shareName]: percent(part, whole),
});

/**
 * Any truthy result of the test counts, so a test may return a found record as well as a boolean.
 */
const among = <One>(all: One[], name: string, counts: (one: One) => unknown, shareName?: string) =>
  counted(name, all.filter(counts).length, all.length, shareName);

const peopleOf = (centres: number[], ...types: BeneficiaryType[]) => centres.flatMap(awcId => beneficiariesOf(awcId, ...types));

/**
 * Its own date, a month and year, replaces the day that overArea puts in, because the figures are
 * spread after it.
 */
function growthIn(centres: number[], month: Dayjs) {
  // Leaves out children born after the month ended, which matters when the previous month is asked
  // for. The dates compare as YYYY-MM-DD text.
  const children = peopleOf(centres, ...CHILDREN).filter(({ dob }) => dob <= month.endOf('month').format('YYYY-MM-DD'));
  const measured = centres.flatMap(awcId => childrenMeasuredIn(awcId, month));
  // Age is taken on the day of measurement, not today, and diff drops the fraction: at 4 years and
  // 11 months a child gives 4 and stays in, on the fifth birthday she drops out.
  const underFive = measured.filter(({ beneficiary, measurement }) => dayjs(measurement.date).diff(beneficiary.dob, 'year') < 5);
  return {
    date: month.format('MMMM YYYY'),
    Total_active_children: children.length,
    ...counted('measured_children', measured.length, children.length, 'Total_measured_beneficiary_percentage'),
    ...among(underFive, 'Total_sam_beneficiary', ({ measurement }) => measurement.child_sam_mam_type === 'sam'),
    ...among(measured, 'Total_severely_underweight_beneficiary', ({ measurement }) => measurement.underweight === 'severly underweight'),
    ...among(measured, 'Total_severely_stunted_beneficiary', ({ measurement }) => measurement.stunted === 'severly stunted'),
  };
}

/**
 * The comparison is strict, so a value of exactly 11 is not counted.
 */
const ANAEMIC_BELOW = 11;

export const dashboardRoutes = area({
  SS_DAILY_STATUS_AWC_DASHBOARD: overArea((centres, now) => {
    // Kept as a list because it is the whole for the geofence share: with 10 centres, 8 open and 2
    // of them opened far away, that share is 25, not 20.
    const open = centres.map(awcId => dayOf(awcId, now)).filter(day => day.awc_opened === 1);
    return {
      total_awc: centres.length,
      ...counted('total_opened', open.length, centres.length, 'awc_open_percentage'),
      ...among(open, 'awc_open_outside_geofencing_area', day => day.opened_far),
      ...among(centres, 'awc_completed_ecce', awcId => hasLearned(awcId, now)),
    };
  }),

  SS_DAILY_STATUS_CHILDERN_DASHBOARD: overArea((centres, now) => {
    // Here `all` is the running total of the reduce, while the key 'all' names the number of
    // children in childrensDay.
    const sum = (what: keyof ReturnType<typeof childrensDay>) => centres.reduce((all, awcId) => all + childrensDay(awcId, now)[what], 0);
    return {
      total_children_3y6y: sum('all'),
      ...counted('total_children_attended', sum('attended'), sum('all')),
      ...counted('total_morning_snacks_given', sum('snack'), sum('all')),
      ...counted('total_hcm', sum('meal'), sum('all')),
    };
  }),

  SS_GROWTH_MONITORING_CURRENT_DASHBOARD: overArea(growthIn),
  SS_GROWTH_MONITORING_PREVIOUS_DASHBOARD: overArea((centres, now) => growthIn(centres, now.subtract(1, 'month'))),

  SS_SNP_DETAILS_DASHBOARD: overArea((centres, now) => {
    // People of the fed types whose departure falls in this month join the total, so the days they
    // were fed still count.
    const leftThisMonth = centres
      .flatMap(awcId => departuresOf(awcId, 'inactive', 'migrated_out'))
      .filter(({ date, beneficiary }) => isIn(now, date) && FED.includes(beneficiary.beneficiary_type));
    const people = [...peopleOf(centres, ...FED), ...leftThisMonth.map(({ beneficiary }) => beneficiary)].filter(
      one => one.accept_nutrition !== 0,
    );
    // The steps overlap: somebody fed for 16 days counts under 1, 7 and 15, so the counts do not
    // add up to the total.
    const fedFor = [1, 7, 15, 21, 25, 30].map(days =>
      among(people, `atleast_${days}_day_thr_hcm`, one => daysFed(now, one) >= days, `atleast_${days}_day_thr_hcm_percent`),
    );
    return Object.assign({ total_beneficiaries: people.length }, ...fedFor);
  }),

  SS_SNP_DISTRIBUTION_DASHBOARD: overArea((centres, now) => {
    // People who opted out stay in this list, unlike in the details above, because they are
    // counted below as a share of it.
    const verified = peopleOf(centres, ...FED).filter(({ aadhar_verified }) => aadhar_verified === 'verified_success');
    return {
      snp_projected_beneficiaries: verified.length,
      ...among(verified, 'actual_snp_distribution_thr_hcm', one => daysFed(now, one) > 0),
      ...among(verified, 'snp_opt_out_beneficiaries', one => one.accept_nutrition === 0),
    };
  }),

  SS_BENEFICIARY_SELF_REGISTRATION: overArea(centres => {
    // A request in progress counts as approved, not as pending.
    const made = requests().filter(({ awc_id }) => centres.includes(awc_id));
    return {
      total_requests: made.length,
      ...among(made, 'approved_by_aww', ({ status }) => status === 'APPROVED' || status === 'IN_PROGRESS'),
      ...among(made, 'rejected_by_aww', ({ status }) => status === 'REJECTED'),
      ...among(made, 'pending', ({ status }) => status === 'PENDING'),
    };
  }),

  SS_GESTATIONAL_WEIGHT_GAIN: overArea(centres => {
    // From here on each woman is represented by her list of visits, which may be empty.
    const women = peopleOf(centres, 'pregnant_woman').map(({ id }) => antenatalVisitsOf(id));
    const followedUp = women.filter(visits => visits.length > 1);
    // A last visit without a haemoglobin value yields an empty list, which flatMap removes: values
    // of 10.5, none and 12 leave two tested, one of them anaemic, so 50 percent. The filter above
    // guarantees that a last visit exists.
    const tested = followedUp.flatMap(visits => visits.at(-1)!.hb ?? []);
    return {
      total_active_pw: women.length,
      ...among(women, 'no_of_pw_completed_anc_1', visits => visits.length > 0),
      no_of_pw_completed_all_anc: followedUp.length,
      ...among(followedUp, 'total_no_of_pw_gained_optimum_weight_as_per_latest_anc', visits => gainOf(visits) === 'Optimum'),
      ...counted('total_haemoglobin_measured_as_per_latest_anc', tested.length, followedUp.length),
      ...among(tested, 'total_anaemic_as_per_latest_anc', hb => hb < ANAEMIC_BELOW),
    };
  }),

  SS_VHSND_CBE_DASHBOARD: overArea((centres, now) => ({
    total_awc: centres.length,
    ...among(centres, 'total_vhsnd', awcId => eventIn(now, awcId, 'VHSND')),
    ...among(centres, 'total_cbe', awcId => eventIn(now, awcId, 'CBE')),
  })),
});
