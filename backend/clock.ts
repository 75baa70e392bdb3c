import dayjs, { type Dayjs } from 'dayjs';
import timezone from 'dayjs/plugin/timezone';
import utc from 'dayjs/plugin/utc';

dayjs.extend(utc);
dayjs.extend(timezone);

let offset = 0;

/** The servers' clock. It can be set, and then runs on from there. */
export const clock = {
  /** Now, as the wall clock in India shows it. */
  now: (): Dayjs => dayjs(Date.now() + offset).tz('Asia/Kolkata'),
  /** "YYYY-MM-DD" */
  today: (): string => clock.now().format('YYYY-MM-DD'),
  set(iso: string) {
    const time = Date.parse(iso);
    if (Number.isNaN(time)) throw new Error(`Not an ISO time: ${iso}`);
    offset = time - Date.now();
  },
  reset: () => void (offset = 0),
};
