/*
 * Serves the antenatal visits of a pregnant woman, her weight chart, and a BMI chart that draws on
 * monthly measurements too. The three routes about a pregnancy start with `pregnantWoman`, which
 * refuses anybody without one and hands over her visits. Visits are numbered from 1 and saved
 * without gaps, and the code relies on this when it takes a visit by its position in the list.
 */
import dayjs from 'dayjs';
import { ownBeneficiary } from '../access';
import { area, refuse, refuseFields, type Call } from '../area';
import { antenatalVisits, antenatalVisitsOf, DUE_WEEKS, gainOf, WEEKLY_GAIN, type AntenatalVisit } from '../data/antenatal';
import { measurementsOf } from '../data/growth';
import { bmiOf, rounded } from '../data/growthRule';
import { asTexts, axis, bmiChart, rangeAround, type Point } from './charts';
import { isAmount, isDayUntil } from './checks';

const DAY_FIRST = 'DD/MM/YYYY';
const LAST_WEEK = 40;

function pregnantWoman({ user, body }: Call) {
  const { lmp, ...woman } = ownBeneficiary(user, body.beneficiary_id);
  if (woman.beneficiary_type !== 'pregnant_woman' || !lmp) throw refuse(422, 'No pregnancy is recorded for this beneficiary.');
  return { id: woman.id, dob: woman.dob, lmp, visits: antenatalVisitsOf(woman.id) };
}

/**
 * `number` counts from 1 and the table from 0. A due week of 14 puts the visit 98 days after the
 * last period.
 */
const dueDate = (lmp: string, number: number) => dayjs(lmp).add(DUE_WEEKS[number - 1], 'week');

/**
 * The limits belong to the upper class: a BMI of exactly 18.5 is "Normal" and one of 25 is
 * "Overweight".
 */
function statusAt({ height, weight }: AntenatalVisit) {
  const bmi = bmiOf(height, weight);
  return bmi < 18.5 ? 'Underweight' : bmi < 25 ? 'Normal' : 'Overweight';
}

/** What she has gained since her first visit, between the least and the most that she should have. */
function gainChart(lmp: string, visits: AntenatalVisit[]) {
  const weekOf = ({ date }: AntenatalVisit) => rounded(dayjs(date).diff(lmp, 'week', true));
  const from = weekOf(visits[0]);
  // The lines begin in the week of the first visit, where the gain is zero, so due weeks up to
  // then are left out.
  const weeks = [from, ...[...DUE_WEEKS, LAST_WEEK].filter(week => week > from)];
  // At 0.5 kg a week from week 12, week 26 would get 7 kg.
  const gaining = (weekly: number) => weeks.map(x => ({ x, y: rounded((x - from) * weekly) }));
  const lines: [label: string, color: string, points: Point[]][] = [
    ['Minimum recommended', '#F1BFBC', gaining(WEEKLY_GAIN.least)],
    ['Maximum recommended', '#FFCAA3', gaining(WEEKLY_GAIN.most)],
    ['Actual weight gain', '#81A0E5', visits.map(visit => ({ x: weekOf(visit), y: rounded(visit.weight - visits[0].weight) }))],
  ];
  const points = lines.flatMap(([, , ofLine]) => ofLine);
  return {
    dataSets: lines.map(([label, color, ofLine]) => ({
      label,
      values: asTexts(ofLine),
      config: { color, circleColor: color, circleHoleColor: '#FFFFFF', lineWidth: 2 },
    })),
    xMinMax: axis(
      rangeAround(
        points.map(({ x }) => x),
        2,
      ),
    ),
    yMinMax: axis(
      rangeAround(
        points.map(({ y }) => y),
        1,
      ),
    ),
  };
}

export const antenatalRoutes = area({
  GET_ANC_LIST: call => {
    const { lmp, visits } = pregnantWoman(call);
    const anc_details = DUE_WEEKS.map((_, index) => {
      // Visit n stands at index n - 1. For a visit still to come this is undefined, and the row
      // then has only its number and due date, with a null `anc_date`.
      const visit = visits.at(index);
      return {
        anc_no: index + 1,
        anc_due_date: dueDate(lmp, index + 1).format(DAY_FIRST),
        anc_date: visit ? dayjs(visit.date).format(DAY_FIRST) : null,
        ...(visit && { height: `${visit.height} cm`, weight: `${visit.weight} kg`, hg: visit.hb ? `${visit.hb} g/dL` : '' }),
      };
    });
    return { lmp, anc_details };
  },

  SAVE_ANC_DETAIL: call => {
    const { id, lmp, visits } = pregnantWoman(call);
    const { anc_no, anc_date: date, height, weight, hg } = call.body;
    const number = Number(anc_no);
    // This comes before the check of the order, so that a repeat gets 409 and not 422. With one
    // visit on record, 1 gives 409, 3 gives 422 and 2 goes on.
    if (visits.some(visit => visit.number === number)) throw refuse(409, 'This visit has been recorded already.');
    if (number !== visits.length + 1 || number > DUE_WEEKS.length) throw refuse(422, 'The visits must be recorded in their order.');

    const due = dueDate(lmp, number);
    // The first visit may fall anywhere from the last period to its due date. A later one can't
    // come before its due date or before the previous visit, which exists because the order was
    // checked above. Comparing dates as text works for "YYYY-MM-DD" only, and `isDayUntil` below
    // insists on that form.
    const isInTime = number === 1 ? date >= lmp && !due.isBefore(date) : !due.isAfter(date) && date >= visits.at(-1)!.date;
    // The faults are collected first, so that one answer names all the wrong fields.
    const faults = {
      ...(!isAmount(height) && { height: 'Height must be a number.' }),
      ...(!isAmount(weight) && { weight: 'Weight must be a number.' }),
      ...(hg && !isAmount(hg) && { hg: 'Hemoglobin must be a number.' }),
      ...(!(isDayUntil(call.now, date) && isInTime) && { anc_date: 'Date is not valid.' }),
    };
    if (Object.keys(faults).length > 0) throw refuseFields(faults);
    // A haemoglobin of null or an empty text becomes 0 and a missing one NaN, and both are stored
    // as undefined.
    antenatalVisits().push({
      beneficiary_id: id,
      number,
      date,
      height: Number(height),
      weight: Number(weight),
      hb: Number(hg) || undefined,
    });
  },

  WEIGHT_GRAPH_DATA: call => {
    const { dob, lmp, visits } = pregnantWoman(call);
    // The status and the chart both read `visits[0]`, so an empty list must stop here.
    if (visits.length === 0) throw refuse(404, 'No antenatal visit has been recorded.');
    // The month under way counts: three full months since the last period give 4, and the number
    // stops at 9.
    return {
      age: `${call.now.diff(dob, 'year')} y`,
      pregnancy_month: Math.min(call.now.diff(lmp, 'month') + 1, 9),
      anc_status: statusAt(visits[0]),
      current_status: gainOf(visits) ?? 'Not Available',
      chartData: gainChart(lmp, visits),
    };
  },

  /** A pregnant woman is measured at her visits, a girl once a month. */
  GET_BMI_GRAPH_DATA: ({ user, body }) => {
    const { id, dob } = ownBeneficiary(user, body.beneficiary_id);
    // `bmiChart` takes the last reading as the current one, so the merged list must run from the
    // oldest to the newest.
    const readings = [...measurementsOf(id), ...antenatalVisitsOf(id)].sort((one, other) => one.date.localeCompare(other.date));
    return bmiChart(
      readings.map(({ date, height, weight }) => ({ x: rounded(dayjs(date).diff(dob, 'year', true), 2), y: bmiOf(height, weight) })),
    );
  },
});
