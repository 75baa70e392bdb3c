/*
 * Lists the beneficiaries of the caller's centre by their growth. A month's measurements feed both
 * the monitoring lists, which split the same people into measured and not yet measured, and the
 * malnutrition lists, which sort by class. Two of the latter look at the previous month and send
 * it along as the filter. The lists for birth weight read the children's own records instead.
 */
import type { Dayjs } from 'dayjs';
import { area } from '../area';
import { beneficiariesOf } from '../data/beneficiaries';
import { isUnderweight, MEASURED, measuredIn } from '../data/growth';

/** Below this weight in kg a newborn counts as of low birth weight. */
const LOW_BIRTH_WEIGHT = 2.5;

const idsMeasuredIn = (awcId: number, month: Dayjs) => new Set(measuredIn(awcId, month).map(({ beneficiary }) => beneficiary.id));

/** The children whom a month's measurements class as acutely malnourished, and as underweight. */
function malnourished(awcId: number, month: Dayjs) {
  // Fields with the same name come from the measurement, so the child's own id is set again after
  // the spreads.
  const rows = measuredIn(awcId, month).map(({ beneficiary, measurement }) => ({
    ...beneficiary,
    ...measurement,
    id: beneficiary.id,
    beneficiary_name: beneficiary.name,
    data_entered_date: measurement.date,
  }));
  return {
    sam: rows.filter(row => row.child_sam_mam_type === 'sam'),
    underweight: rows.filter(isUnderweight),
  };
}

/**
 * Day.js counts months from 0, so June, its 5, goes out as 6.
 */
const filterOf = (month: Dayjs) => ({ month: month.month() + 1, year: month.year() });

export default area({
  GROWTH_MONITORING_COMPLETED_LIST: ({ user, now }) => {
    const measured = idsMeasuredIn(user.awcId, now);
    return beneficiariesOf(user.awcId, ...MEASURED).filter(({ id }) => measured.has(id));
  },
  GROWTH_MONITORING_PENDING_LIST: ({ user, now }) => {
    const measured = idsMeasuredIn(user.awcId, now);
    return beneficiariesOf(user.awcId, ...MEASURED).filter(({ id }) => !measured.has(id));
  },

  CURRENT_MONTH_SAM_LIST: ({ user, now }) => malnourished(user.awcId, now),
  SAM_CHILDREN_LIST: ({ user, now }) => {
    // From 31 March this gives the last day of February, so no month is skipped.
    const month = now.subtract(1, 'month');
    return { result: malnourished(user.awcId, month).sam, filter: filterOf(month) };
  },
  UNDERWEIGHT_CHILDREN_LIST: ({ user, now }) => {
    const month = now.subtract(1, 'month');
    return { result: malnourished(user.awcId, month).underweight, filter: filterOf(month) };
  },

  // Takes children born in this calendar month; one without a weight is left out, 2.2 kg counts
  // and 2.5 doesn't.
  LBW_LIST: ({ user, now }) =>
    beneficiariesOf(user.awcId, 'children_0m_6m')
      .filter(({ dob, birth_weight }) => now.isSame(dob, 'month') && birth_weight && Number(birth_weight) < LOW_BIRTH_WEIGHT)
      .map(child => ({ ...child, weight_unit: 'kg' })),
  LBW_CHILD_COUNT: ({ user }) => beneficiariesOf(user.awcId, 'children_0m_6m'),
});
