import dayjs, { type Dayjs } from 'dayjs';
import 'dayjs/locale/bn';
import 'dayjs/locale/gu';
import 'dayjs/locale/hi';
import 'dayjs/locale/kn';
import 'dayjs/locale/ml';
import 'dayjs/locale/mr';
import 'dayjs/locale/ne';
import 'dayjs/locale/pa-in';
import 'dayjs/locale/ta';
import 'dayjs/locale/te';
import 'dayjs/locale/ur';
import localizedFormat from 'dayjs/plugin/localizedFormat';

dayjs.extend(localizedFormat);

/** Writes a date with the month and day names of the user's language; languages without names of their own get the English ones. */
export const inLanguage = (date: Dayjs, lang: string): Dayjs => date.locale(lang in dayjs.Ls ? lang : 'en');
