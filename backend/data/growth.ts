import dayjs, { type Dayjs } from 'dayjs';
import { clock, isIn } from '../clock';
import { remembered } from '../memory';
import { beneficiariesOf, samplePeople, type Beneficiary, type BeneficiaryType } from './beneficiaries';
import { bmiOf, classesOf, type Classes } from './growthRule';
import { sampleReadings } from './growthSamples';
import { pastReadings } from './past';

export interface Reading {
  /** "YYYY-MM-DD" */
  date: string;
  /** cm */
  height: number;
  /** kg */
  weight: number;
}

/** A child's has the classes, a girl's or a mother's only a BMI. */
export interface Measurement extends Reading, Partial<Classes> {
  id: number;
  beneficiary_id: number;
  bmi?: number;
  /** Only a supervisor's entry says whose it is. */
  user_role?: typeof SUPERVISORS_ENTRY;
  /** How often a supervisor has corrected it. */
  supervisor_entry_count?: number;
}

export const WORKERS_ENTRY = 1;
export const SUPERVISORS_ENTRY = 5;

/** Those who are weighed and measured once a month. */
export const MEASURED: BeneficiaryType[] = ['children_0m_6m', 'children_6m_3y', 'children_3y_6y', 'adolescent_girl'];

export const isChild = ({ beneficiary_type }: Beneficiary) => beneficiary_type.startsWith('children');

export const monthsOn = (date: string, { dob }: Beneficiary) => dayjs(date).diff(dob, 'month', true);

function measure(id: number, beneficiary: Beneficiary, { date, height, weight }: Reading): Measurement {
  const verdict = isChild(beneficiary) ? classesOf(monthsOn(date, beneficiary), height, weight) : { bmi: bmiOf(height, weight) };
  return { id, beneficiary_id: beneficiary.id, date, height, weight, ...verdict };
}

export const measurements = remembered((): Measurement[] =>
  samplePeople()
    .filter(person => MEASURED.includes(person.beneficiary_type))
    .flatMap((person, place) => sampleReadings(person, place, clock.now()).map(reading => ({ person, reading })))
    .concat(pastReadings())
    .map(({ person, reading }, index) => measure(index + 1, person, reading)),
);

/** Oldest first. */
export const measurementsOf = (beneficiaryId: number) =>
  measurements()
    .filter(({ beneficiary_id }) => beneficiary_id === beneficiaryId)
    .sort((one, other) => one.date.localeCompare(other.date));

export const latestMeasurement = (beneficiaryId: number) => measurementsOf(beneficiaryId).at(-1);

export const latestIn = (month: Dayjs, beneficiaryId: number) => measurementsOf(beneficiaryId).findLast(({ date }) => isIn(month, date));

/**
 * The one way in for a height and a weight: a second one on the same day takes the place of the first. A child's own
 * record, which rations and profile read, follows its latest measurement.
 */
export function recordMeasurement(beneficiary: Beneficiary, reading: Reading): Measurement {
  const all = measurements();
  const earlier = all.findIndex(({ beneficiary_id, date }) => beneficiary_id === beneficiary.id && date === reading.date);
  const place = earlier < 0 ? all.length : earlier;
  all[place] = measure(place + 1, beneficiary, reading);
  if (isChild(beneficiary)) beneficiary.child_sam_mam_type = latestMeasurement(beneficiary.id)!.child_sam_mam_type;
  return all[place];
}

/** Who of a centre's children and girls was measured in a month, each with her last measurement of it. */
export const measuredIn = (awcId: number, month: Dayjs) =>
  beneficiariesOf(awcId, ...MEASURED).flatMap(beneficiary => {
    const measurement = latestIn(month, beneficiary.id);
    return measurement ? [{ beneficiary, measurement }] : [];
  });

/** Severely or moderately. */
export const isUnderweight = ({ underweight = 'normal' }: Measurement) => underweight !== 'normal';

/** The month of this measurement and the two before it have each ended on severe wasting. */
export const isThirdMonthOfSam = ({ beneficiary_id, date }: Measurement): boolean =>
  [0, 1, 2].every(back => latestIn(dayjs(date).subtract(back, 'month'), beneficiary_id)?.child_sam_mam_type === 'sam');
