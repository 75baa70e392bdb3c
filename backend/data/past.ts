/* The sample centre's last three months, which the monthly report looks back on. The running month has none of this. */
import dayjs, { type Dayjs } from 'dayjs';
import { clock } from '../clock';
import { SAMPLE_CENTRE } from '../samples';
import { childType, formerPerson, samplePeople, samplePerson, type Beneficiary } from './beneficiaries';
import type { DayDetails } from './dayDetails';
import type { CentreDay } from './days';
import type { Departure } from './departures';
import type { Ration } from './rations';

/**
 * Oldest first, which puts the readings in order of time too.
 */
const MONTHS_BACK = [3, 2, 1];

/**
 * Goes back by months before it sets the day: from 31 May, one month back is 30 April, and day 12
 * then gives 12 April. The day should exist in every month, as those used here do.
 */
const dayOf = (monthsBack: number, day: number) => clock.now().subtract(monthsBack, 'month').date(day).format('YYYY-MM-DD');

export const LEFT = { migrated: 'Golu Maurya', dead: 'Ramrati Devi', arrived: 'Jyoti Pasi' };

/**
 * In order of date. The two who have left are built as former people, while the one who arrived is
 * a present sample person, copied with centre 1002 to show her record as it was before the
 * transfer.
 */
export function pastDepartures(): Departure[] {
  const created_at = `${dayOf(5, 10)} 11:00:00`;
  const child = formerPerson(70901, SAMPLE_CENTRE, 'children_3y_6y', {
    ...{ name: LEFT.migrated, name_native: 'गोलू मौर्य', gender: 'M', dob: dayOf(50, 8), created_at },
    ...{ mother_name: 'Champa Devi', father_name: 'Dinesh Maurya', mobile: '9876519001', aadhar_verified: 'verified_success' },
  });
  const mother = formerPerson(70902, SAMPLE_CENTRE, 'lactating_mother', {
    ...{ name: LEFT.dead, name_native: 'रामरती देवी', dob: dayOf(400, 3), delivery_date: dayOf(5, 2), created_at },
    ...{ husband_name: 'Shyam Lal', mobile: '9876519002' },
  });
  const arrived = { ...samplePerson(LEFT.arrived), awc_id: 1002, created_at };
  return [
    { beneficiary: mother, awc_id: SAMPLE_CENTRE, reason: 'death', date: dayOf(2, 17), details: {} },
    { beneficiary: arrived, awc_id: 1002, reason: 'transferred', date: dayOf(1, 2), details: { to: SAMPLE_CENTRE } },
    { beneficiary: child, awc_id: SAMPLE_CENTRE, reason: 'migrated_out', date: dayOf(1, 20), details: {} },
  ];
}

/** The child who has migrated was the village's only obese one. */
export function pastReadings() {
  // Relies on there being a departure with the reason "migrated_out"; without it this line throws.
  // The last reading, on the 12th of last month, comes before he leaves on the 20th.
  const { beneficiary: person } = pastDepartures().find(({ reason }) => reason === 'migrated_out')!;
  return MONTHS_BACK.map(back => ({ person, reading: { date: dayOf(back, 12), height: 103 - back / 2, weight: 24 } }));
}

/** Her category in a month that has ended; none while she wasn't born or pregnant yet. */
export function categoryIn(month: Dayjs, { beneficiary_type: type, dob, lmp, delivery_date }: Beneficiary) {
  // The state on the month's last day counts, so a child born on the 20th already belongs to that
  // month.
  const end = month.endOf('month');
  if (type.startsWith('children')) return end.isBefore(dob) ? undefined : (childType(dob, end) ?? type);
  // With a delivery on 10 May she is still pregnant at the end of April and a lactating mother at
  // the end of May. Her lmp isn't looked at here, so she counts as pregnant however far back the
  // month lies.
  if (type === 'lactating_mother' && delivery_date && end.isBefore(delivery_date)) return 'pregnant_woman';
  return type === 'pregnant_woman' && lmp && end.isBefore(lmp) ? undefined : type;
}

/** Everybody in each month, with a number that differs between people and months. */
const personMonths = () =>
  MONTHS_BACK.flatMap(back => {
    // Reading the servers' clock is slow, and there are thousands of days.
    const month = dayjs(dayOf(back, 1));
    const on = (day: number) => month.date(day).format('YYYY-MM-DD');
    return samplePeople().flatMap(person => {
      // False for another centre and undefined for somebody not yet born or pregnant; both drop
      // out below. The lot is worked out, not drawn at random, so each call gives the same: id 10
      // has lot 10 * 4 + 3 = 43 three months back, then 32 and 21.
      const type = person.awc_id === SAMPLE_CENTRE && categoryIn(month, person);
      return type ? { id: person.id, type, back, on, lot: person.id * (back + 1) + back } : [];
    });
  });

/** The days on which a child came, and ate there. */
const attendance = () =>
  personMonths()
    .filter(({ type }) => type === 'children_3y_6y')
    .flatMap(({ id, back, on, lot }) =>
      Array.from({ length: [9, 24, 17, 22, 13][lot % 5] - back }, (_, day) => ({ id, date: on(day + 2) })),
    );

/**
 * A day exists only if at least one child came on it, and its map holds just those children.
 */
export function pastDays(): CentreDay[] {
  const attended = attendance();
  return [...new Set(attended.map(({ date }) => date))].map(date => ({
    awc_id: SAMPLE_CENTRE,
    date,
    awc_opened: 1,
    performed: new Set(),
    received: new Map(attended.filter(one => one.date === date).map(({ id }) => [id, 'AMH'])),
  }));
}

/**
 * Lot 43, three months back: as a child of 3 to 6 years, 43 % 5 = 3 picks 22 - 3 = 19 meals, from
 * the 2nd to the 20th; in a category that takes rations home, the same 3 picks 7 days on the 4th.
 * Lot 21 takes nothing home, as 21 % 7 = 0.
 */
export function pastRations(): Ration[] {
  // The same attendance as in pastDays(), so each meal falls on a day on which the centre was open
  // and the child was there.
  const meals = attendance().map(({ id, date }) => ({ beneficiary_id: id, date, thr: 0, packets: 0, hcm: 1 }));
  const takenHome = personMonths()
    .filter(({ type, lot }) => type !== 'children_0m_6m' && type !== 'children_3y_6y' && lot % 7 !== 0)
    .map(({ id, on, lot }) => ({ beneficiary_id: id, date: on(4), thr: [25, 15, 25, 7, 25][lot % 5], packets: 1, hcm: 0 }));
  return [...meals, ...takenHome];
}

/**
 * The ids come from the caller's supply, and each call uses up new ones.
 */
export function pastSupplements(newId: () => number): DayDetails[] {
  return personMonths()
    .filter(({ type, lot }) => type !== 'children_0m_6m' && lot % 7 < 4)
    .map(({ id, type, on, lot }) => {
      // Lot 43 passes the filter with 43 % 7 = 1. A child then gets iron, as 43 is odd; a woman
      // gets no calcium, as 43 % 5 = 3. Lot 32 is left out, as 32 % 7 = 4.
      const given = type.startsWith('children') ? { iron: lot % 2, vitamins: 1 } : { iron: 1, folic_acid: 1, calcium: Number(lot % 5 < 3) };
      return { id: newId(), beneficiary_id: id, awc_id: SAMPLE_CENTRE, date: on(9), ...given };
    });
}
