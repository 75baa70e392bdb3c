/*
 * Works out from the records and the present day whose category is about to end, and stores
 * nothing. ending serves two of the lists, which share its result between them by whether another
 * category follows. Pregnant women are reckoned separately, from their lmp.
 */
import dayjs, { type Dayjs } from 'dayjs';
import { area, type Call } from '../area';
import { beneficiariesOf, type Beneficiary, type BeneficiaryType } from '../data/beneficiaries';
import { DAYS_OF_PREGNANCY } from '../data/deliveries';

/**
 * Time after the full length of a pregnancy until the woman is expected to become inactive.
 */
const DAYS_TO_MIGRATE = 30;
const DAYS_AHEAD = 30;

/** A category lasts so many months from the birth; a mother's from the delivery. */
const ENDS: Partial<Record<BeneficiaryType, { months: number; next?: BeneficiaryType }>> = {
  lactating_mother: { months: 6 },
  children_0m_6m: { months: 6, next: 'children_6m_3y' },
  children_6m_3y: { months: 36, next: 'children_3y_6y' },
  children_3y_6y: { months: 72 },
  adolescent_girl: { months: 18 * 12 },
};

const wire = (day: Dayjs) => day.format('YYYY-MM-DD');

/** Whose category ends within the days ahead, the soonest first. */
function ending({ user, now }: Call): { person: Beneficiary; date: string; next?: BeneficiaryType }[] {
  return beneficiariesOf(user.awcId)
    .flatMap(person => {
      const end = ENDS[person.beneficiary_type];
      const since = person.beneficiary_type === 'lactating_mother' ? person.delivery_date : person.dob;
      // Both ends of the span count. A child born on 2026-02-01 leaves the first category on
      // 2026-08-01, so on 15 July, with the span reaching 14 August, she is listed. People without
      // an end or a starting date drop out.
      return end && since ? { person, date: wire(dayjs(since).add(end.months, 'month')), next: end.next } : [];
    })
    .filter(({ date }) => date >= wire(now) && date <= wire(now.add(DAYS_AHEAD, 'day')))
    .sort((one, other) => one.date.localeCompare(other.date));
}

export const upcomingRoutes = area({
  // Lists women whose days of pregnancy are already complete, however long ago.
  UPCOMING_BENEFICIARY_LIST: ({ user, now }) =>
    beneficiariesOf(user.awcId, 'pregnant_woman')
      .filter(({ lmp }) => lmp && now.diff(lmp, 'day') >= DAYS_OF_PREGNANCY)
      .map(woman => ({ ...woman, expected_inactive_date: wire(dayjs(woman.lmp).add(DAYS_OF_PREGNANCY + DAYS_TO_MIGRATE, 'day')) })),

  UPCOMING_BENEFICIARY_INACTIVE_LIST: call =>
    ending(call)
      .filter(
        ({ person, next }) => !next && (person.beneficiary_type !== 'adolescent_girl' || Number(call.body.is_aspirational_district) === 1),
      )
      .map(({ person, date }) => ({ ...person, inactive_date: date })),

  UPCOMING_BENEFICIARY_CATEGORY_MIGRATION_LIST: call =>
    ending(call).flatMap(({ person, date, next }) => (next ? { ...person, new_category: next, category_change_date: date } : [])),
});
