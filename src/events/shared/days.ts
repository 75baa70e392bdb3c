import dayjs, { type Dayjs } from 'dayjs';
import type { DateBound } from '../../core/forms/dateBounds';

/** A saved event can be changed only on the day on which it was recorded. */
export const fallsOn = (today: Dayjs, timestamp?: string | null): boolean => Boolean(timestamp) && dayjs(timestamp).isSame(today, 'day');

/** A date field's bounds, up to today: from the 1st, or from the day after the one given. */
export const thisMonthUntil = (today: Dayjs, afterDay = 0): Record<'minDate' | 'maxDate', DateBound> => ({
  minDate: { type: 'days', limit: today.date() - afterDay },
  maxDate: { type: 'days', limit: 0 },
});
