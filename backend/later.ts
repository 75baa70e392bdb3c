import type { Dayjs } from 'dayjs';
import { clock } from './clock';
import { remembered } from './memory';

const waiting = remembered(() => new Set<{ due: Dayjs; work: () => void }>());

/** What the servers do in the background. It goes by their clock, so a test can set that forward instead of waiting. */
export const afterSeconds = (seconds: number, work: () => void): void =>
  void waiting().add({ due: clock.now().add(seconds, 'second'), work });

/** Runs before every answer. */
export function doWhatIsDue(): void {
  for (const job of waiting()) {
    if (job.due.isAfter(clock.now())) continue;
    waiting().delete(job);
    job.work();
  }
}
