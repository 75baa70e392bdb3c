import dayjs, { type Dayjs } from 'dayjs';

/** "01" to "12", and four digits. */
export interface ReportMonth {
  month: string;
  year: string;
}

export const monthOf = (day: Dayjs): ReportMonth => ({ month: day.format('MM'), year: day.format('YYYY') });

/** A day of the newest month that has a report: last month's is ready on the 6th. */
export const latestReportDay = (today: Dayjs): Dayjs => today.subtract(today.date() <= 5 ? 2 : 1, 'month');

export const pickerDays = (today: Dayjs) => ({
  first: today.subtract(10, 'month'),
  last: latestReportDay(today),
  opening: today.subtract(2, 'month'),
});

/** In English, whatever the app's language. */
export const monthText = ({ month, year }: ReportMonth, format: 'MMMM' | 'MMMM-YYYY' | 'MMMM YYYY'): string =>
  dayjs(`${year}-${month}-01`).locale('en').format(format);
