import dayjs, { type Dayjs } from 'dayjs';
import { isMotherType, isUnderThreeType } from '../core/constants/beneficiaryLists';
import { counted } from '../core/text/labels';

// Three screens count an age, each in its own way.

type Dob = string | null | undefined;

function birthDay(dob: Dob): Dayjs | undefined {
  const born = dayjs(dob || null);
  return born.isValid() ? born : undefined;
}

/** The day of the month plays no part. */
const calendarMonths = (born: Dayjs, today: Dayjs) => Math.max(0, (today.year() - born.year()) * 12 + today.month() - born.month());

function fullYears(born: Dayjs, today: Dayjs): number {
  const isBeforeBirthday = today.format('MM-DD') < born.format('MM-DD');
  return Math.max(0, today.year() - born.year() - Number(isBeforeBirthday));
}

/** For the choice of a home visit: "3 years", "2 months" or "4 days". */
export function roughAge(dob: Dob, today: Dayjs): string {
  const born = birthDay(dob);
  if (!born) return '';
  const [years, months] = [fullYears(born, today), calendarMonths(born, today)];
  if (years > 0) return counted(years, 'year');
  return months > 0 ? counted(months, 'month') : counted(Math.max(0, today.diff(born, 'day')), 'day');
}

export interface AskedAge {
  value: number;
  unit: 'months' | 'years';
}

/** What a visit's question about the child's age takes for right. At a mother's home it isn't known: the date of birth is her own. */
export function askedAge(dob: Dob, beneficiaryType: string, today: Dayjs): AskedAge | undefined {
  const born = birthDay(dob);
  if (!born || isMotherType(beneficiaryType)) return undefined;
  return isUnderThreeType(beneficiaryType)
    ? { value: calendarMonths(born, today), unit: 'months' }
    : { value: fullYears(born, today), unit: 'years' };
}

/** Beside a measurement: "1 year 1 month", "2 months 1 day" or "20 days". */
export function exactAge(dob: Dob, today: Dayjs): string {
  const born = birthDay(dob);
  if (!born) return '';
  const isBeforeDay = today.date() < born.date();
  const months = Math.max(0, calendarMonths(born, today) - Number(isBeforeDay));
  const days = counted(Math.max(0, today.diff(born.add(months, 'month'), 'day')), 'day');
  if (months >= 12) return `${counted(Math.floor(months / 12), 'year')} ${counted(months % 12, 'month')}`;
  return months > 0 ? `${counted(months, 'month')} ${days}` : days;
}
