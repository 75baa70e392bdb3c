/*
 * Answers questions about a single record: its further details, its latest growth measurement, and
 * the latest comment on an orphan. ownRecord finds the record for the last two, looking among the
 * centre's orphans before the beneficiaries. The further details are put together from the record,
 * antenatal visits, measurements and day details, where the newest value by date wins.
 */
import { ownBeneficiary } from '../access';
import { area, refuse } from '../area';
import { antenatalVisitsOf } from '../data/antenatal';
import { findBeneficiary, type Beneficiary } from '../data/beneficiaries';
import { dayDetails, latestDetail } from '../data/dayDetails';
import { isThirdMonthOfSam, latestMeasurement, measurementsOf } from '../data/growth';
import { dcpoComments, orphansOf, type Orphan } from '../data/orphans';
import type { User } from '../data/users';

/** Orphans have a profile too. */
export const ownRecord = (user: User, { beneficiary_id }: any): Beneficiary | Orphan =>
  orphansOf(user.awcId).find(({ id }) => id === Number(beneficiary_id)) ?? ownBeneficiary(user, beneficiary_id);

/** Haemoglobin in g/dl below which she counts as anaemic. */
const anaemicBelow = ({ beneficiary_type }: Beneficiary) => (beneficiary_type === 'pregnant_woman' ? 11 : 12);

/**
 * Dates sort correctly as text when written year first. The sort keeps the order of equal dates,
 * so on the same day the list that was spread last wins.
 */
const byDate = (one: { date: string }, other: { date: string }) => one.date.localeCompare(other.date);

/** A woman is weighed and tested at the centre, and at her antenatal visits. */
function moreDetails(record: Beneficiary) {
  // An empty text falls back to the record too, not only a missing value.
  const latest = (field: string) => latestDetail(record.id, field) || record[field];
  const visits = antenatalVisitsOf(record.id);
  const ofDays = dayDetails().filter(({ beneficiary_id }) => beneficiary_id === record.id);
  // Takes the newest entry that has a value, so a later visit without a test does not hide an
  // earlier result.
  const hb = [...visits, ...ofDays].sort(byDate).findLast(one => one.hb)?.hb ?? record.hb;
  // Height and weight come from one and the same entry, the newest. With no entry, date stays
  // undefined and the record's own values remain.
  const { height, weight, date } = [...visits, ...measurementsOf(record.id)].sort(byDate).at(-1) ?? {};
  // Later spreads win: the units at the top are defaults that the record may replace, while a
  // dated measurement brings its own. A value of 11.5 is "Normal" for a pregnant woman and
  // "Anaemic" for others; without a value the status is empty.
  return {
    ...{ height_unit: 'cm', weight_unit: 'kg', infant_birth_height_unit: 'cm', infant_birth_weight_unit: 'kg' },
    phr_status: 0,
    beneficiary_data_id: record.id + 500_000,
    ...record,
    hb,
    infant_birth_height: latest('infant_birth_height'),
    infant_birth_weight: latest('infant_birth_weight'),
    health_status: hb ? (Number(hb) < anaemicBelow(record) ? 'Anaemic' : 'Normal') : '',
    ...(date && { height, weight, height_unit: 'cm', weight_unit: 'kg', updated_at: date }),
  };
}

export const detailRoutes = area({
  GET_BENEFICIARY_MORE_DETAILS: ({ user, body }) => {
    const record = findBeneficiary(body.beneficiary_id);
    // An unknown id or another centre's record gives an empty list, not a refusal.
    return record?.awc_id === user.awcId ? [moreDetails(record)] : [];
  },

  GET_BENEFICIARY_GROWTH_DETAILS_NEW: ({ user, body }) => {
    const latest = latestMeasurement(ownRecord(user, body).id);
    if (!latest) throw refuse(404, 'No measurement was found.');
    // The measurement has only a day, so midnight is added to give updated_at a time.
    return { ...latest, updated_at: `${latest.date} 00:00:00`, last_three_month_sam: isThirdMonthOfSam(latest) };
  },

  ORPHAN_LATEST_COMMENT: ({ user, body }) => {
    const comment = dcpoComments()[ownRecord(user, body).id];
    if (!comment) throw refuse(404, 'No comment was found.');
    return comment;
  },
});
