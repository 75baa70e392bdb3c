import dayjs, { type Dayjs } from 'dayjs';
import type { ValidationRule } from './definition';

export type DateUnit = 'days' | 'months' | 'years' | 'month';

/** An amount of time back from today; where a date picker begins or ends. */
export interface DateBound {
  type: DateUnit;
  limit: number;
}

/** The first day that a lower bound leaves open. */
export const earliestDay = ({ type, limit }: DateBound): Dayjs => dayjs().subtract(limit, type).add(1, 'day').startOf('day');

/** The last day that an upper bound leaves open. */
export const latestDay = ({ type, limit }: DateBound): Dayjs => dayjs().subtract(limit, type).startOf('day');

type Rules = ValidationRule[] | null | undefined;

const paramsOf = (rules: Rules, name: string, place: number): any[] | undefined =>
  rules?.find(({ params }) => params?.[place] === name)?.params;

/** The exact length that a field asks for, which is also the most that can be typed. */
export const exactLengthOf = (rules: Rules): number | undefined => paramsOf(rules, 'len', 0)?.[2];

export function getminDateValidationData(rules: Rules): DateBound | undefined {
  const rule = paramsOf(rules, 'minDate', 0);
  if (rule) return { type: rule[4], limit: Number(rule[3]) };
  // From the first day of this month on.
  return paramsOf(rules, 'checkCurrentMonth', 0) && { type: 'days', limit: dayjs().date() };
}

/** `extend` goes one unit further back. */
export function getmaxDateValidationData(rules: Rules, extend = false): DateBound | undefined {
  const rule = paramsOf(rules, 'maxDate', 0);
  return rule && { type: rule[4], limit: Number(rule[3]) + (extend ? 1 : 0) };
}

/** `months` is the age that the form asks for beside the date of birth. */
export function getminDateAgeValidationData(rules: Rules, months?: number | string | null): DateBound | undefined {
  const rule = Number(months) ? paramsOf(rules, 'checkMinDate', 1) : undefined;
  return rule && { type: 'month', limit: Number(months) + Number(rule[3]) };
}

export function getmaxDateAgeValidationData(rules: Rules, months?: number | string | null): DateBound | undefined {
  const rule = Number(months) ? paramsOf(rules, 'checkMaxDate', 1) : undefined;
  return rule && { type: 'month', limit: Number(rule[3]) };
}

/** When the children of each category were born. */
const BIRTH_WINDOWS: Record<string, { earliest: DateBound; latest: DateBound }> = {
  children_0m_6m: { earliest: { limit: 6, type: 'months' }, latest: { limit: 0, type: 'months' } },
  children_6m_3y: { earliest: { limit: 3, type: 'years' }, latest: { limit: 6, type: 'months' } },
  children_3y_6y: { earliest: { limit: 6, type: 'years' }, latest: { limit: 3, type: 'years' } },
};

export const getminDateValidationDataChildAadhaar = (category: string): DateBound | undefined => BIRTH_WINDOWS[category]?.earliest;

export const getmaxDateValidationDataChildAadhaar = (category: string): DateBound | undefined => BIRTH_WINDOWS[category]?.latest;
