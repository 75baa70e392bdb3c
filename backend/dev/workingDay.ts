import dayjs, { type Dayjs } from 'dayjs';
import { clock } from '../clock';
import { remembered } from '../memory';

const SUNDAY = 0;

/** When the app is closed, or every centre. A minute wider than the app has it. */
function isRest(time: Dayjs): boolean {
  const timeOfDay = time.format('HH:mm');
  return time.day() === SUNDAY || timeOfDay <= '07:00' || timeOfDay >= '21:59';
}

/** Ten o'clock on the next working day. The small hours belong to the day that follows them. */
export function nextMorning(time: Dayjs): string {
  const day = time.format('HH:mm') <= '07:00' ? time : time.add(1, 'day');
  return day.add(day.day() === SUNDAY ? 1 : 0, 'day').format('YYYY-MM-DDT10:00:00');
}

/** Whoever sets the clock to a night or a Sunday wants to see it. */
const rest = remembered(() => ({ isWanted: false }));

export function setClock(to: string): void {
  if (to === 'next morning') clock.set(nextMorning(clock.now()));
  else if (to === 'real') clock.set(dayjs().format('YYYY-MM-DDTHH:mm:ss'));
  else clock.set(to);
  rest().isWanted = true;
}

/** A night or a Sunday that the clock runs into by itself is skipped. */
export function passOverRest(): void {
  if (!isRest(clock.now())) rest().isWanted = false;
  else if (!rest().isWanted) clock.set(nextMorning(clock.now()));
}
