import dayjs from 'dayjs';
import { DATE_FORMATS } from '../../core/dates';

/** The phone's calendar day, "YYYY-MM-DD". */
export const today = (): string => dayjs().format(DATE_FORMATS.YYYY_MM_DD);

/** How the checklists name a day ("YYYY-MM-DD"): the Unix seconds of its local midnight, as text. */
export const dayKey = (date: string): string => String(dayjs(date, DATE_FORMATS.YYYY_MM_DD).unix());

/** The day that such a key names. It is read by its noon, since the phone may have come into another time zone. */
export const dayOfKey = (key: string | number): string => dayjs.unix(Number(key)).add(12, 'hour').format(DATE_FORMATS.YYYY_MM_DD);
