import dayjs, { type Dayjs } from 'dayjs';
import { DATE_FORMATS, readDay } from '../dates';
import { fillPlaces } from '../text/labels';
import { earliestDay, latestDay, type DateUnit } from './dateBounds';

/** How the value is written: a day, or only a year ("MM" names a year as well). */
type DateRuleFormat = 'DD/MM/YYYY' | 'YYYY' | 'MM';

/** The day or 1 January that another field's value names. */
const baseDay = (base: string, format: DateRuleFormat): Dayjs | null => (format === 'YYYY' ? readDay(`01/01/${base}`) : readDay(base));

/** Whether the value lies after today less `amount`, or after `base` plus `amount`. An empty value passes. */
export function minDate(value: string, amount: number, unit: DateUnit, format: DateRuleFormat = 'DD/MM/YYYY', base?: string): boolean {
  if (value === '') return true;

  if (base && format !== 'MM') {
    const start = baseDay(base, format);
    if (!start) return true;
    // Only a base that can be a parent's date of birth counts; with a later one the value is bounded from today.
    const canBeParent = start.isBefore(dayjs().subtract(16, 'years'));
    if (canBeParent) return readDay(value)?.isAfter(start.add(amount, unit)) ?? false;
  }
  if (format === 'YYYY') return Number(value) >= dayjs().subtract(amount, unit).year();
  return !(readDay(value)?.isBefore(earliestDay({ type: unit, limit: amount })) ?? true);
}

/** Whether the value lies before this moment less `amount`: amount 0 accepts today. An empty value passes. */
export function maxDate(value: string, amount: number, unit: DateUnit, format: DateRuleFormat = 'DD/MM/YYYY'): boolean {
  if (value === '') return true;
  const latest = latestDay({ type: unit, limit: amount });
  if (format !== 'YYYY' && format !== 'MM') return !(readDay(value)?.isAfter(latest) ?? true);
  if (!/^\d{4}$/.test(value)) return false;
  return format === 'MM' ? Number(value) <= latest.year() : !dayjs().startOf('day').year(Number(value)).isAfter(latest);
}

/** Names in a message's "{0}" the date nearest to those that a rule accepts. */
export const showMessage = (
  message: string,
  amount: number,
  unit: DateUnit,
  format: DateRuleFormat,
  kind: 'min' | 'max',
  base?: string,
): string => fillPlaces(message, refusedDate(amount, unit, format, kind, base));

function refusedDate(amount: number, unit: DateUnit, format: DateRuleFormat, kind: 'min' | 'max', base?: string): string {
  const start = base && format !== 'MM' ? baseDay(base, format) : null;
  if (start) return start.add(amount, unit).format(format);

  const outwards = kind === 'max' ? 1 : -1;
  if (format === 'MM' || (format === 'YYYY' && Number(amount) === 0)) {
    return dayjs().add(outwards, 'year').format('YYYY');
  }
  const bound = dayjs().subtract(amount, unit);
  if (format === 'YYYY') return bound.add(outwards, 'year').format(format);
  return bound.add(kind === 'max' ? 1 : 0, 'day').format(DATE_FORMATS.DD_MM_YYYY);
}
