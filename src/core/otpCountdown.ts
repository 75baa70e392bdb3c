import { singleDispatch } from './store/contextStore';
import { twoDigits } from './text/numbers';

type Report = (time: string) => void;

/** What `timer` reads while no countdown runs. */
export const NO_COUNTDOWN = '00:00';

export const minutesAndSeconds = (seconds: number): string => `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;

/**
 * Reports the seconds that are left, down to 0, until the function that it gives is called. A phone holds all timers while
 * another app is in front, so the time that has passed counts, not the ticks; a clock that is set back lengthens nothing.
 */
export function countDown(seconds: number, secondMs: number, report: (left: number) => void): () => void {
  const end = Date.now() + seconds * secondMs;
  let left = seconds;
  report(left);
  const ticking = setInterval(() => {
    left = Math.max(0, Math.min(left - 1, Math.ceil((end - Date.now()) / secondMs)));
    if (left === 0) clearInterval(ticking);
    report(left);
  }, secondMs);
  return () => clearInterval(ticking);
}

// The app has one countdown, shown on whichever OTP screen is open.
let stop = (): void => undefined;

/**
 * Counts from "05:00" down to "00:00" and reports each new value; a countdown that still runs ends. The five minutes
 * shown last six.
 */
export function setNewTimer(report: Report): void {
  stop();
  stop = countDown(5 * 60, 1200, left => report(minutesAndSeconds(left)));
}

export function resetTimer(report: Report): void {
  stop();
  report(NO_COUNTDOWN);
}

export const restartCountdown = (): void => setNewTimer(singleDispatch.updateTimer);

export const stopCountdown = (): void => resetTimer(singleDispatch.updateTimer);
