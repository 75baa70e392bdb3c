/*
 * Checks shared by the saves of events: each gives back a usable value or throws the refusal, so
 * callers need no error handling of their own.
 */
import dayjs from 'dayjs';
import { refuse, refuseFields, type Call } from '../area';
import type { Held } from '../data/events';

export const todayOf = ({ now }: Call) => now.format('YYYY-MM-DD');

/** The day that a field names: a real one, from `earliest` up to today. */
export function dayOf(call: Call, field: string, earliest = call.now.startOf('month')): string {
  // Formatting the parsed day again exposes impossible ones: 2026-02-31 would come back as a day
  // in March and differ. Days written this way sort as text, so plain comparison is enough.
  const day = `${call.body[field]}`;
  if (dayjs(day).format('YYYY-MM-DD') === day && day >= earliest.format('YYYY-MM-DD') && day <= todayOf(call)) return day;
  throw refuseFields({ [field]: `The date must lie between ${earliest.format('DD/MM/YYYY')} and today.` });
}

export function wholeNumber(value: unknown, field: string): number {
  // "007" passes and becomes 7, while "", "-1" and "1.5" are refused.
  if (!/^\d+$/.test(`${value}`)) throw refuseFields({ [field]: 'A count must be a whole number.' });
  return Number(value);
}

export const isOfToday = (call: Call, { created_at }: Held) => created_at.startsWith(todayOf(call));

/**
 * Without a record there is nothing to close, so a first save passes.
 */
export function checkStillOpen(call: Call, held: Held | undefined): void {
  if (held && !isOfToday(call, held)) {
    throw refuseFields({ created_at: 'A record can be changed only on the day it was entered.' });
  }
}

export function found<Kept>(record: Kept | undefined): Kept {
  if (!record) throw refuse(404, 'No record found.');
  return record;
}
