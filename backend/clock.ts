import dayjs, { type Dayjs } from 'dayjs';
import utc from 'dayjs/plugin/utc';

dayjs.extend(utc);

/** India has no summer time, and a date in a named zone is a hundred times as slow to reckon with. */
const INDIA = '+05:30';

let offset = 0;
let isSet = false;
/** When somebody first worked with the servers. */
let beginning: number | undefined;

/** The servers' clock. It can be set, and then runs on from there. */
export const clock = {
  /**
   * Now, as the wall clock shows it: India's once the clock is set, and until then this computer's. The app closes while
   * its date isn't the servers', which far from India would be for much of the day.
   */
  now: (): Dayjs => (isSet ? dayjs(Date.now() + offset).utcOffset(INDIA) : dayjs(Date.now() + offset)),
  /** "YYYY-MM-DD" */
  today: (): string => clock.now().format('YYYY-MM-DD'),
  set(iso: string) {
    const time = Date.parse(iso);
    if (Number.isNaN(time)) throw new Error(`Not an ISO time: ${iso}`);
    offset = time - Date.now();
    isSet = true;
  },
  begin: () => void (beginning ??= Date.now() + offset),
  /** Does something with the clock put back to the beginning. */
  asAtBeginning<Result>(work: () => Result): Result {
    const running = offset;
    if (beginning !== undefined) offset = beginning - Date.now();
    try {
      return work();
    } finally {
      offset = running;
    }
  },
  reset() {
    offset = 0;
    isSet = false;
    beginning = undefined;
  },
};

/** Whether a day, "YYYY-MM-DD", lies in a month. */
export const isIn = (month: Dayjs, date: string | null | undefined) => !!date?.startsWith(month.format('YYYY-MM'));
