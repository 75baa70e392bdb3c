import dayjs, { type Dayjs } from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import { counted } from './text/labels';

dayjs.extend(customParseFormat);

export const DATE_FORMATS = {
  /** On screen. */
  DD_MM_YYYY: 'DD/MM/YYYY',
  /** On the wire and in the databases. */
  YYYY_MM_DD: 'YYYY-MM-DD',
} as const;

const DAY = '(?:0?[1-9]|[12]\\d|3[01])';
const MONTH = '(?:0?[1-9]|1[0-2])';
const YEAR = '(?:19|20)?\\d{4}';
const DAY_FIRST = new RegExp(`^(?:${DAY}[- /.]${MONTH}[- /.]${YEAR})*$`);

/** Whether a text is written like a day-first date; the empty text passes. The calendar isn't asked: see `readDay`. */
export const isDateDD = (text: string): boolean => DAY_FIRST.test(text);

/** The start of the day that a day-first text names, or null when the calendar has no such day. */
export function readDay(text: string): Dayjs | null {
  const [, day, month, year] = /^(\d\d?)[- /.](\d\d?)[- /.](?:19|20)?(\d{4})$/.exec(text) ?? [];
  if (!day) return null;
  const date = dayjs(`${year}-${month.padStart(2, '0')}-${day.padStart(2, '0')}`, DATE_FORMATS.YYYY_MM_DD, true);
  return date.isValid() ? date : null;
}

/** "D/M/YYYY" in the form of the wire, "YYYY-MM-DD"; any other text stays as it is. */
export const FormataStringData = (text: string): string =>
  text.replace(/^(\d\d?)\/(\d\d?)\/(\d{4})$/, (_, day, month, year) => `${year}-${month.padStart(2, '0')}-${day.padStart(2, '0')}`);

/** A day of the wire as it is shown; empty for a text that names none. */
export const shownDay = (day?: string | null, format: string = DATE_FORMATS.DD_MM_YYYY): string =>
  day && dayjs(day).isValid() ? dayjs(day).format(format) : '';

/** The earliest day that may still be filled in belatedly. Fixed for a run of the app. */
export const PastDate: Date = dayjs().subtract(89, 'day').toDate();

interface Born {
  dob?: string | null;
  yob?: string | number | null;
}

/** A bare year of birth counts from its first of January. Nothing where neither is known. */
export function ageIn(unit: 'year' | 'month', { dob, yob }: Born, today: Dayjs): number | undefined {
  const born = dayjs(dob || (yob ? `${yob}-01-01`.slice(0, 10) : null));
  return born.isValid() ? today.diff(born, unit) : undefined;
}

/** For example "12 days", "1 month" or "2 years 3 months"; nothing for a date of birth that can't be one. */
export function calculateAge(dob: string): string | undefined {
  const born = dayjs(dob, DATE_FORMATS.YYYY_MM_DD, true);
  const now = dayjs();
  if (!born.isValid() || born.isAfter(now)) return undefined;

  const months = now.diff(born, 'month');
  if (months === 0) return counted(now.diff(born, 'day'), 'day');
  const years = Math.floor(months / 12);
  return [years && counted(years, 'year'), months % 12 && counted(months % 12, 'month')].filter(Boolean).join(' ');
}

/** The age in short: "5M", "2Y" or "2Y 6M"; empty for a date of birth that can't be one. */
export function getyearMonths(dob: string | null | undefined, today = dayjs()): string {
  const born = dayjs(dob?.slice(0, 10) ?? null);
  if (!born.isValid() || born.isAfter(today)) return '';
  const months = today.diff(born, 'month');
  const years = Math.floor(months / 12);
  if (years === 0) return `${months}M`;
  return months % 12 ? `${years}Y ${months % 12}M` : `${years}Y`;
}

/** Unlike that one, this names the months from the second year on also when there are none: "1Y", then "2Y 0M". */
export function childAgeText(months: number): string {
  if (Number.isNaN(months)) return '';
  if (months > 12) return `${Math.floor(months / 12)}Y ${months % 12}M`;
  return months === 12 ? '1Y' : `${months}M`;
}
