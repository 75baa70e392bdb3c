import dayjs, { type Dayjs, type ManipulateType } from 'dayjs';
import { isDateDD, readDay } from '../../core/dates';

/** A day told as a distance back from today. */
export interface DateLimit {
  /** "days", "months" or "years"; the singular counts the same. */
  type?: string;
  limit?: number | string;
}

/** What forms pass as a bound. A date or a day's text carries no distance, and so counts as today. */
export type Bound = DateLimit | Date | string | null | undefined;

export interface Bounds {
  first?: Dayjs;
  last?: Dayjs;
}

function dayBack(bound: DateLimit | Date | string, today: Dayjs): Dayjs {
  const { limit, type } = bound as DateLimit;
  return today.subtract(Number(limit) || 0, (type || 'days') as ManipulateType);
}

/** The days a form offers, which are those that its validation accepts: the last bound itself, but not the first one. */
export const boundsBack = (minDate: Bound, maxDate: Bound, today: Dayjs): Bounds => ({
  first: minDate ? dayBack(minDate, today).add(1, 'day') : undefined,
  last: maxDate ? dayBack(maxDate, today) : undefined,
});

/** Bounds given as day-first texts are the first and the last day themselves. */
export const exactBounds = (minDate: Bound, maxDate: Bound): Bounds => ({
  first: readDay(String(minDate)) ?? undefined,
  last: readDay(String(maxDate)) ?? undefined,
});

/** The day on which a form's calendar opens: the field's own, else the last one that counts back from today, else today. */
export function openingDay(date: string, maxDate: Bound, today: Dayjs): Dayjs {
  const day = isDateDD(date) ? readDay(date) : null;
  return day ?? (maxDate ? dayBack(maxDate, today) : today);
}
