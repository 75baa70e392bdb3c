import dayjs, { type Dayjs } from 'dayjs';
import { hasEnoughVideos, isLearningComplete, type EcceActivityList, type EcceMonthlySummary } from '../../learning';

type Month = Partial<EcceMonthlySummary>;
type List = Partial<EcceActivityList>;

/** Learning data of another day says nothing about this morning. */
const ofToday = ({ today }: Month, day: string) => (today?.date === day ? today.total_activity_completed : 0);

export function learningProgress(list: List, month: Month, day: string) {
  const completedToday = ofToday(month, day);
  const isComplete = isLearningComplete(list.fetchedOn === day ? list : {}, completedToday);
  const earlierDays = (month.month ?? []).filter(
    ({ date, total_activity_completed }) => date !== day && Number(total_activity_completed) > 1,
  ).length;
  return {
    isComplete,
    isBegun: completedToday >= 1,
    /** Undefined until the month has been read once. */
    daysThisMonth: month.month && earlierDays + (isComplete ? 1 : 0),
    /** A fresh day with videos to see lets the learning be ended again. */
    startsAfresh: hasEnoughVideos(list) && !isComplete,
  };
}

interface CalendarDay {
  date: string;
  dayOfMonth: number;
  /** Undefined where there is nothing to tell: no record, a Sunday, another month. */
  isComplete?: boolean;
  isGrey: boolean;
}

/** Whole weeks from Monday to Sunday around the month of `day`. */
export function calendarOf(list: List, month: Month, day: string): CalendarDay[] {
  const marks = new Map<string, boolean>();
  if (month.today) marks.set(month.today.date, learningProgress(list, month, month.today.date).isComplete);
  for (const { date, total_activity_completed } of month.month ?? []) {
    marks.set(date, Number(total_activity_completed) >= 2);
  }

  const first = dayjs(day).startOf('month');
  const daysBefore = (first.day() + 6) % 7;
  const weeks = Math.ceil((daysBefore + first.daysInMonth()) / 7);
  return Array.from({ length: weeks * 7 }, (_, place) => first.add(place - daysBefore, 'day')).map((date: Dayjs) => {
    const key = date.format('YYYY-MM-DD');
    const isSunday = date.day() === 0;
    return {
      date: key,
      dayOfMonth: date.date(),
      isComplete: isSunday ? undefined : marks.get(key),
      isGrey: isSunday || !date.isSame(first, 'month'),
    };
  });
}
