import dayjs, { type Dayjs } from 'dayjs';
import { childAgeText } from '../../core/dates';
import { STATUS_COLOR } from '../parts';

export interface GrowthHistoryRow {
  data_entered_date?: string | null;
  dob?: string | null;
  height?: number | string | null;
  weight?: number | string | null;
  stunted?: string | null;
  underweight?: string | null;
  wasted?: string | null;
}

export type Status = 'stunted' | 'underweight' | 'wasted';

export const getAge = (dob: string | null | undefined, on: Dayjs | string | null | undefined): string =>
  dob && on ? childAgeText(dayjs(on).diff(dob, 'month')) : '';

type Test = [word: RegExp, color: string];

const OVERWEIGHT: Test = [/overweigh/, 'brown'];
const OBESE: Test = [/obese/, 'blue'];

/** The first test that the server's word passes gives its colour. */
export function lookOf(status: Status, word: string | null | undefined): { text: string; color: string } {
  const tests: Test[] = [
    [/^norm/, STATUS_COLOR.good],
    [/^sever/, STATUS_COLOR.severe],
    [/^moder/, STATUS_COLOR.moderate],
    ...(status === 'stunted' ? [OBESE, OVERWEIGHT] : [OVERWEIGHT, OBESE]),
    [/^sam/, STATUS_COLOR.severe],
    [/^mam/, STATUS_COLOR.moderate],
  ];
  const passed = word && tests.find(([pattern]) => pattern.test(word));
  return passed ? { text: word, color: passed[1] } : { text: 'No Ref Data Found', color: 'black' };
}
