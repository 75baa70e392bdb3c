import { translate } from '../i18n';

export const convertMToKm = (metres: number): string => (metres >= 1000 ? `${(metres / 1000).toFixed(1)} kilometers` : `${metres} meters`);

export const getFileNameFromUrl = (url: string | null | undefined): string => (url ? url.slice(url.lastIndexOf('/') + 1) : '');

/** Puts the values into a text's places "{0}", "{1}" ...; a place without a value stays. */
export const fillPlaces = (text: string, ...values: string[]): string =>
  text.replace(/\{(\d+)\}/g, (place, index) => values[index] ?? place);

/** The first letters of a name's first and last word. */
export function initialsOf(name: string): string {
  const words = name.split(' ');
  const first = words[0].charAt(0);
  const last = words.length > 1 ? words[words.length - 1].charAt(0) : '';
  return (first + last).toUpperCase();
}

/** Of "M" and "F"; nothing for any other. */
export const genderWord = (gender: string | null | undefined): string => (gender === 'M' ? 'Male' : gender === 'F' ? 'Female' : '');

/** "1 day", "2 days". */
export const counted = (count: number, unit: 'day' | 'month' | 'year'): string => `${count} ${translate(count === 1 ? unit : `${unit}s`)}`;

/** "0 month", "5 months", "1 year", "3 years 0 month". */
export function yearsAndMonths(months: number): string {
  const inMonths = (count: number) => (count === 0 ? `0 ${translate('month')}` : counted(count, 'month'));
  if (months < 12) return inMonths(months);
  return months === 12 ? counted(1, 'year') : `${counted(Math.floor(months / 12), 'year')} ${inMonths(months % 12)}`;
}
