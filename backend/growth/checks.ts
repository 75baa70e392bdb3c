import dayjs, { type Dayjs } from 'dayjs';

/** A real day as "YYYY-MM-DD", today at the latest. */
export const isDayUntil = (now: Dayjs, date: string) => dayjs(date).format('YYYY-MM-DD') === date && !now.isBefore(date, 'day');

/** Above zero, as a number or as its text. */
export const isAmount = (value: unknown) => /^\d*\.?\d*$/.test(`${value}`) && Number(value) > 0;
