import dayjs, { type Dayjs } from 'dayjs';
import { object } from 'yup';
import { htweightConstraints, type GrowthRange } from '../../core/constants/growthRange';
import { createFormSchema, faultsOf } from '../../core/forms/schema';
import { GROWTH_DEFINITIONS, OUT_OF_RANGE } from './definitions';

export type Measure = 'height' | 'weight';

/** A text for each of the two fields: what was typed, or what stands under it. */
export type Texts = Record<Measure, string>;

export const EMPTY: Texts = { height: '', weight: '' };
export const MISSING = 'This field is required';

export interface LatestGrowthReading {
  height?: number | string | null;
  weight?: number | string | null;
  date?: string | null;
  data_entered_date?: string | null;
  child_sam_mam_type?: string | null;
  underweight?: string | null;
}

export const dateOf = (reading: LatestGrowthReading = {}) => reading.date || reading.data_entered_date || undefined;

/** Once a month is enough, but for a child who is severely wasted or underweight. */
export function isDoneForMonth(reading: LatestGrowthReading | undefined, today: Dayjs): boolean {
  const date = dateOf(reading);
  return !!date && today.isSame(date, 'month') && reading?.child_sam_mam_type !== 'sam' && reading?.underweight !== 'severly underweight';
}

/**
 * The last of an earlier day, whose height counts: what has been measured on `date` itself is replaced, and may have been
 * a slip.
 */
export const lastBefore = (date: string, readings: LatestGrowthReading[]): LatestGrowthReading | undefined =>
  readings
    .filter(reading => (dateOf(reading) ?? '') < date)
    .sort((one, other) => (dateOf(one) ?? '').localeCompare(dateOf(other) ?? ''))
    .at(-1);

export const hasShrunk = (height: string, previous: LatestGrowthReading | undefined): boolean =>
  parseFloat(height) < parseFloat(`${previous?.height}`);

/** "Rani d/o Mohan" is "Rani". */
export const ownNameIn = (userName?: string | null): string =>
  userName?.includes('/') ? userName.split('/')[0].slice(0, -2) : (userName ?? '');

const LAST_MONTH_OF_TABLE = 72;
const OLDER: GrowthRange = { length_min: 76.2, length_max: 304.8, weight_min: 15, weight_max: 300 };

/** Whole months; nothing for a date of birth that can't be one. */
export const monthsOld = (dob: string | null | undefined, today: Dayjs): number | undefined =>
  dob && dayjs(dob).isValid() && !today.isBefore(dob, 'day') ? today.diff(dob, 'month') : undefined;

/** Refuses slips of the finger only: whether a value is healthy is for the server to say. */
function rangeFault(measure: Measure, text: string, months: number | undefined): string {
  const range = months === undefined ? undefined : months > LAST_MONTH_OF_TABLE ? OLDER : htweightConstraints[months];
  if (!range || text === '') return '';
  const [least, most] = measure === 'height' ? [range.length_min, range.length_max] : [range.weight_min, range.weight_max];
  return Number(text) < least || Number(text) > most ? OUT_OF_RANGE[measure] : '';
}

/** What stands under the fields once the worker has left one. A message that stands already still fits: typing takes it away. */
export function faultsOnLeaving(left: Measure, values: Texts, months: number | undefined, standing: Texts): Texts {
  const checksBoth = (months ?? 0) > LAST_MONTH_OF_TABLE && values[left] !== '';
  const faultOf = (measure: Measure) => {
    if (standing[measure] || (measure !== left && !checksBoth)) return standing[measure];
    return measure === left && values[left] === '' ? MISSING : rangeFault(measure, values[measure], months);
  };
  return { height: faultOf('height'), weight: faultOf('weight') };
}

/** Both fields against the range of her age and the bounds of her category. */
export function faultsOnProceeding(values: Texts, months: number | undefined, type: string): Texts {
  const validators = createFormSchema(GROWTH_DEFINITIONS[type]?.[0].form_fields, {}, undefined, '', { height_unit: 'cm' });
  const ofSchema = faultsOf(object(validators), values);
  const faultOf = (measure: Measure) =>
    values[measure] === '' ? MISSING : rangeFault(measure, values[measure], months) || (ofSchema[measure] ?? '');
  return { height: faultOf('height'), weight: faultOf('weight') };
}
