import dayjs, { type Dayjs } from 'dayjs';
import utc from 'dayjs/plugin/utc';

dayjs.extend(utc);

/** India has no summer time, and a date in a named zone is a hundred times as slow to reckon with. */
const INDIA = '+05:30';

let offset = 0;
/** Whether the clock shows India's time, wherever this computer stands. */
let isIndias = false;
/** When somebody first worked with the servers. */
let beginning: number | undefined;

/** The servers' clock. It can be set, and then runs on from there. */
export const clock = {
  /**
   * Now, as the wall clock shows it: this computer's, or India's where a test sets it. The app closes while its date isn't
   * the servers', which far from India would be for much of the day.
   */
  now: (): Dayjs => (isIndias ? dayjs(Date.now() + offset).utcOffset(INDIA) : dayjs(Date.now() + offset)),
  /** "YYYY-MM-DD" */
  today: (): string => clock.now().format('YYYY-MM-DD'),
  /** A time with a zone is shown as India's, and one without is the wall clock's. */
  set(iso: string) {
    const time = Date.parse(iso);
    if (Number.isNaN(time)) throw new Error(`Not an ISO time: ${iso}`);
    offset = time - Date.now();
    isIndias = /T.*(Z|[+-]\d\d:\d\d)$/.test(iso);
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
    isIndias = false;
    beginning = undefined;
  },
};

/** Whether a day, "YYYY-MM-DD", lies in a month. */
export const isIn = (month: Dayjs, date: string | null | undefined) => !!date?.startsWith(month.format('YYYY-MM'));
