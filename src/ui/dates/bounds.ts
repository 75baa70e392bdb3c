import dayjs, { type Dayjs } from 'dayjs';
import { isDateDD, readDay } from '../../core/dates';
import { earliestDay, latestDay, type DateBound } from '../../core/forms/dateBounds';

/** What forms pass as a bound. A date or a day's text holds no distance back from today, and so counts as today. */
export type Bound = Partial<DateBound> | Date | string | null | undefined;

export interface Bounds {
  first?: Dayjs;
  last?: Dayjs;
}

/** The date itself, or the bound that it lies beyond. */
export function keptWithin(date: Dayjs, { first, last }: Bounds, unit: 'day' | 'minute'): Dayjs {
  if (last && date.isAfter(last, unit)) return last;
  return first && date.isBefore(first, unit) ? first : date;
}

function distance(bound: Bound): DateBound {
  const { type = 'days', limit } = bound as Partial<DateBound>;
  return { type, limit: Number(limit) || 0 };
}

/** The days that a form offers are those that its validation accepts. */
export const boundsBack = (minDate: Bound, maxDate: Bound): Bounds => ({
  first: minDate ? earliestDay(distance(minDate)) : undefined,
  last: maxDate ? latestDay(distance(maxDate)) : undefined,
});

/** Bounds given as day-first texts are the first and the last day themselves. */
export const exactBounds = (minDate: Bound, maxDate: Bound): Bounds => ({
  first: readDay(String(minDate)) ?? undefined,
  last: readDay(String(maxDate)) ?? undefined,
});

/** The day on which a form's calendar opens: the field's own, else the last one that counts back from today, else today. */
export const openingDay = (date: string, maxDate: Bound): Dayjs =>
  (isDateDD(date) && readDay(date)) || boundsBack(null, maxDate).last || dayjs();
