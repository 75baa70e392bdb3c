type Report = (time: string) => void;

// The app has one countdown, shown on whichever OTP screen is open.
let ticking: ReturnType<typeof setInterval> | undefined;

const twoDigits = (number: number): string => String(number).padStart(2, '0');

/**
 * Counts from "05:00" down to "00:00" and reports each new value; a countdown that still runs ends. The five minutes
 * shown last six.
 */
export function setNewTimer(report: Report): void {
  clearInterval(ticking);
  let seconds = 5 * 60;
  ticking = setInterval(() => {
    seconds -= 1;
    if (seconds === 0) clearInterval(ticking);
    report(`${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`);
  }, 1200);
}

export function resetTimer(report: Report): void {
  clearInterval(ticking);
  report('00:00');
}
