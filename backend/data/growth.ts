import type { Dayjs } from 'dayjs';
import { clock } from '../clock';
import { remembered } from '../memory';
import { beneficiaries, findBeneficiary, type Beneficiary, type BeneficiaryType, type NutritionStatus } from './beneficiaries';

export interface Measurement {
  id: number;
  beneficiary_id: number;
  /** "YYYY-MM-DD" */
  date: string;
  /** cm */
  height: number;
  /** kg */
  weight: number;
  child_sam_mam_type: NutritionStatus;
  underweight: 'severly underweight' | 'moderately underweight' | 'normal';
  stunted: 'severly stunted' | 'normal';
}

/** Those who are weighed and measured once a month. */
export const MEASURED: BeneficiaryType[] = ['children_0m_6m', 'children_6m_3y', 'children_3y_6y', 'adolescent_girl'];

/** What a well-nourished child weighs and measures at an age in months. */
const USUAL: [months: number, kg: number, cm: number][] = [
  [0, 3.3, 49.5],
  [3, 6.2, 60.5],
  [6, 7.7, 67],
  [12, 9.3, 75],
  [24, 11.8, 86.5],
  [36, 14, 95.5],
  [48, 16, 102.7],
  [60, 18, 109.5],
  [72, 20.3, 115.5],
  [168, 46, 152],
  [216, 52, 158],
];

const WEIGHT_SHARE: Record<NutritionStatus, number> = { sam: 0.7, mam: 0.8, normal: 0.96, overweight: 1.2, obese: 1.35 };
const UNDERWEIGHT: Partial<Record<NutritionStatus, Measurement['underweight']>> = {
  sam: 'severly underweight',
  mam: 'moderately underweight',
};

function usualAt(months: number) {
  const next = Math.max(1, USUAL.findIndex(([until]) => until > months));
  const [[fromMonths, fromKg, fromCm], [toMonths, toKg, toCm]] = [USUAL[next - 1], USUAL[next]];
  const share = (months - fromMonths) / (toMonths - fromMonths);
  return { kg: fromKg + (toKg - fromKg) * share, cm: fromCm + (toCm - fromCm) * share };
}

const round = (value: number) => Math.round(value * 10) / 10;

function measure({ id, dob, child_sam_mam_type: status = 'normal' }: Beneficiary, on: Dayjs): Omit<Measurement, 'id'> {
  const { kg, cm } = usualAt(on.diff(dob, 'month', true));
  return {
    beneficiary_id: id,
    date: on.format('YYYY-MM-DD'),
    height: round(cm * (status === 'sam' ? 0.95 : 0.99)),
    weight: round(kg * WEIGHT_SHARE[status]),
    child_sam_mam_type: status,
    underweight: UNDERWEIGHT[status] ?? 'normal',
    stunted: 'normal',
  };
}

/** The last three months: everybody was measured in the earlier two, and two of three so far in this one. */
export const measurements = remembered((): Measurement[] => {
  const now = clock.now();
  const days = [now.subtract(2, 'month').date(12), now.subtract(1, 'month').date(12), now.date(Math.min(now.date(), 5))];
  return beneficiaries()
    .filter(one => MEASURED.includes(one.beneficiary_type))
    .flatMap((one, index) => days.slice(0, index % 3 === 2 ? 2 : 3).map(day => ({ one, day })))
    .filter(({ one, day }) => day.isAfter(one.dob))
    .map(({ one, day }, index) => ({ id: index + 1, ...measure(one, day) }));
});

/** The one way in for a height and a weight: a second one on the same day takes the place of the first. */
export function recordMeasurement(beneficiary: Beneficiary, entry: Pick<Measurement, 'date' | 'height' | 'weight'>): Measurement {
  const all = measurements();
  const earlier = all.find(({ beneficiary_id, date }) => beneficiary_id === beneficiary.id && date === entry.date);
  if (earlier) return Object.assign(earlier, entry);
  const classes = { child_sam_mam_type: 'normal', underweight: 'normal', stunted: 'normal' } as const;
  const measurement = { id: all.length + 1, beneficiary_id: beneficiary.id, ...classes, ...entry };
  all.push(measurement);
  return measurement;
}

export const latestMeasurement = (beneficiaryId: number) =>
  measurements()
    .filter(({ beneficiary_id }) => beneficiary_id === beneficiaryId)
    .sort((one, other) => one.date.localeCompare(other.date))
    .at(-1);

/** A centre's measurements of one month, each with its beneficiary's record. The mothers' aren't among them. */
export const measuredIn = (awcId: number, month: Dayjs) =>
  measurements()
    .filter(({ date }) => date.startsWith(month.format('YYYY-MM')))
    .map(measurement => ({ beneficiary: findBeneficiary(measurement.beneficiary_id)!, measurement }))
    .filter(({ beneficiary }) => beneficiary?.awc_id === awcId && MEASURED.includes(beneficiary.beneficiary_type));
