import { fullSync } from '../storage/sync/fullSync';
import { countUnsent } from '../storage/sync/unsentRecords';
import { somethingWaits } from '../storage/sync/waiting';

/** Asked before a sign-out: whether it would lose a record. What waits is then being sent. */
export async function recordsWait(): Promise<boolean> {
  await countUnsent().catch(() => undefined);
  if (!(await somethingWaits())) return false;
  void fullSync({ byHand: true });
  return true;
}
