/*
 * A rough rule by which the local back end classes a measurement, so that numbers, words and charts agree.
 * IT IS NO MEDICAL REFERENCE: the programme's servers use the growth standards, and the app shows what they send.
 */
import type { NutritionStatus } from './beneficiaries';

export interface Classes {
  /** Weight for height. */
  child_sam_mam_type: NutritionStatus;
  /** Weight for age. The servers spell it so. */
  underweight: 'severly underweight' | 'moderately underweight' | 'normal';
  /** Height for age. */
  stunted: 'severly stunted' | 'moderately stunted' | 'normal';
}

/** What a well-nourished child weighs and measures at an age. */
const USUAL = [
  { months: 0, kg: 3.3, cm: 49.5 },
  { months: 3, kg: 6.2, cm: 60.5 },
  { months: 6, kg: 7.7, cm: 67 },
  { months: 12, kg: 9.3, cm: 75 },
  { months: 24, kg: 11.8, cm: 86.5 },
  { months: 36, kg: 14, cm: 95.5 },
  { months: 48, kg: 16, cm: 102.7 },
  { months: 60, kg: 18, cm: 109.5 },
  { months: 72, kg: 20.3, cm: 115.5 },
  { months: 168, kg: 46, cm: 152 },
  { months: 216, kg: 52, cm: 158 },
];
type Column = keyof (typeof USUAL)[number];

/** Reads one column by another, in a straight line between two rows. Outside the table its nearest row holds. */
export function usual(wanted: Column, by: Column, value: number): number {
  const next = USUAL.findIndex(row => row[by] > value);
  if (next <= 0) return USUAL.at(next)![wanted];
  const [from, to] = [USUAL[next - 1], USUAL[next]];
  return from[wanted] + ((to[wanted] - from[wanted]) * (value - from[by])) / (to[by] - from[by]);
}

/** Where the classes meet, as shares of the usual. */
export const SHARES = {
  heightForAge: { severe: 0.89, moderate: 0.93 },
  weightForAge: { severe: 0.7, moderate: 0.8 },
  weightForHeight: { severe: 0.79, moderate: 0.85, overweight: 1.18, obese: 1.29 },
};

export const rounded = (value: number, decimals = 1) => Math.round(value * 10 ** decimals) / 10 ** decimals;

function below<Word>(share: number, bounds: { severe: number; moderate: number }, severe: Word, moderate: Word) {
  return share < bounds.severe ? severe : share < bounds.moderate ? moderate : 'normal';
}

export function classesOf(months: number, cm: number, kg: number): Classes {
  // Rounded, so that a value right on a bound doesn't fall to either side by the last binary digit.
  const share = (value: number, ofUsual: number) => rounded(value / ofUsual, 6);
  const forHeight = share(kg, usual('kg', 'cm', cm));
  const { heightForAge, weightForAge, weightForHeight } = SHARES;
  const above = forHeight > weightForHeight.obese ? 'obese' : forHeight > weightForHeight.overweight ? 'overweight' : undefined;
  return {
    child_sam_mam_type: above ?? below(forHeight, weightForHeight, 'sam', 'mam'),
    underweight: below(share(kg, usual('kg', 'months', months)), weightForAge, 'severly underweight', 'moderately underweight'),
    stunted: below(share(cm, usual('cm', 'months', months)), heightForAge, 'severly stunted', 'moderately stunted'),
  };
}

export const bmiOf = (cm: number, kg: number) => rounded(kg / (cm / 100) ** 2);
