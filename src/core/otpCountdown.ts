import { singleDispatch } from './store/contextStore';
import { twoDigits } from './text/numbers';

type Report = (time: string) => void;

/** What `timer` reads while no countdown runs. */
export const NO_COUNTDOWN = '00:00';

// The app has one countdown, shown on whichever OTP screen is open.
let ticking: ReturnType<typeof setInterval> | undefined;

export const minutesAndSeconds = (seconds: number): string => `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;

/**
 * Counts from "05:00" down to "00:00" and reports each new value; a countdown that still runs ends. The five minutes
 * shown last six.
 */
export function setNewTimer(report: Report): void {
  clearInterval(ticking);
  let seconds = 5 * 60;
  report(minutesAndSeconds(seconds));
  ticking = setInterval(() => {
    seconds -= 1;
    if (seconds === 0) clearInterval(ticking);
    report(minutesAndSeconds(seconds));
  }, 1200);
}

export function resetTimer(report: Report): void {
  clearInterval(ticking);
  report(NO_COUNTDOWN);
}

export const restartCountdown = (): void => setNewTimer(singleDispatch.updateTimer);

export const stopCountdown = (): void => resetTimer(singleDispatch.updateTimer);
