/*
 * Records height and weight readings for children and adolescent girls, and serves a child's
 * history and charts from them. A save validates the form, compares it with earlier readings and
 * then sets a counter in `waits`. Both chart endpoints read that one counter per child and count
 * it down before they compute anything, so a call to either uses up a wait.
 */
import dayjs, { type Dayjs } from 'dayjs';
import { ownBeneficiary } from '../access';
import { area, refuse, refuseFields, type Call } from '../area';
import type { Beneficiary } from '../data/beneficiaries';
import { isChild, latestIn, MEASURED, measurementsOf, monthsOn, recordMeasurement, type Reading } from '../data/growth';
import { remembered } from '../memory';
import { childCharts } from './charts';
import { isAmount, isDayUntil } from './checks';

/**
 * Faults are gathered before the refusal, so one answer names every wrong field. The comparison
 * with `dob` is one of text, which gives the right order for year-first dates.
 */
function readingOf({ body: { date, height, weight }, now }: Call, { dob }: Beneficiary): Reading {
  const faults = {
    ...(!isAmount(height) && { height: 'Height must be a number.' }),
    ...(!isAmount(weight) && { weight: 'Weight must be a number.' }),
    ...((!isDayUntil(now, date) || date < dob) && { date: 'Date is not valid.' }),
  };
  if (Object.keys(faults).length > 0) throw refuseFields(faults);
  return { date, height: Number(height), weight: Number(weight) };
}

/** Who is due for a chart is told twice to wait: the servers draw it up anew after each measurement. */
const waits = remembered(() => new Map<number, number>());

function ownChild({ user, body }: Call) {
  const child = ownBeneficiary(user, body.beneficiary_id);
  if (!isChild(child)) throw refuse(422, 'Only children have a growth history.');
  return child;
}

/** Those of this month and of the two before it. */
const recent = ({ id }: Beneficiary, now: Dayjs) =>
  measurementsOf(id).filter(({ date }) => date >= now.subtract(2, 'month').format('YYYY-MM'));

/**
 * After a save the count is 2: the first two calls answer "pending" and leave 1, then 0, and the
 * third gets the chart. A child without an entry gets it at once.
 */
const charts = (chosen: (child: Beneficiary, now: Dayjs) => Reading[]) => (call: Call) => {
  const child = ownChild(call);
  const left = waits().get(child.id) ?? 0;
  if (left > 0) {
    waits().set(child.id, left - 1);
    return { status: 'pending' };
  }
  const readings = chosen(child, call.now).map(reading => ({ ...reading, months: monthsOn(reading.date, child) }));
  return { status: 'success', graphData: childCharts(readings, call.now.diff(child.dob, 'month', true)) };
};

export const measuringRoutes = area({
  SAVE_GROWTH_DATA: call => {
    const beneficiary = ownBeneficiary(call.user, call.body.beneficiary_id);
    if (!MEASURED.includes(beneficiary.beneficiary_type)) throw refuse(422, 'Only children and adolescent girls are measured here.');
    const reading = readingOf(call, beneficiary);

    // One of the same day is replaced, so it is the one before that counts.
    const previous = measurementsOf(beneficiary.id).findLast(({ date }) => date < reading.date);
    // `findLast` gives the nearest earlier reading only while the readings are in order of date.
    // An equal height passes.
    if (previous && reading.height < previous.height) throw refuseFields({ height: 'Height entered cannot be less than previous height' });
    const ofMonth = latestIn(dayjs(reading.date), beneficiary.id);
    const isWatched = ofMonth?.child_sam_mam_type === 'sam' || ofMonth?.underweight === 'severly underweight';
    // A second day in one month is open only to those whose latest reading of that month is "sam"
    // or severely underweight. The same day passes as a correction.
    if (ofMonth && ofMonth.date !== reading.date && !isWatched)
      throw refuse(422, 'Beneficiary growth monitoring is completed for the month');

    // Set after the last check, so a refused form starts no wait.
    waits().set(beneficiary.id, 2);
    return recordMeasurement(beneficiary, reading);
  },

  GROWTH_HISTORY: call => {
    const child = ownChild(call);
    return recent(child, call.now)
      .map(({ date, child_sam_mam_type, ...measurement }) => ({
        ...measurement,
        data_entered_date: date,
        dob: child.dob,
        wasted: child_sam_mam_type,
      }))
      .reverse();
  },
  CHILD_GROWTH_GRAPH: charts(recent),
  CHILD_GROWTH_HISTORY: charts(({ id }) => measurementsOf(id)),
});
