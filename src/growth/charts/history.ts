import dayjs, { type Dayjs } from 'dayjs';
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

/** Unlike the lists' age, this one names the months from the second year on, also when there are none: "2Y 0M". */
export function getAge(dob: string | null | undefined, on: Dayjs | string | null | undefined): string {
  const months = dob && on ? dayjs(on).diff(dob, 'month') : NaN;
  if (Number.isNaN(months)) return '';
  return months > 12 ? `${Math.floor(months / 12)}Y ${months % 12}M` : months === 12 ? '1Y' : `${months}M`;
}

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
