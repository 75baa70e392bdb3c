import { savesUnderWay } from '../core/request';
import { fullSync } from '../storage/sync/fullSync';
import { countUnsent } from '../storage/sync/unsentRecords';
import { somethingWaits } from '../storage/sync/waiting';

/**
 * Asked before a sign-out: whether it would lose a record. What waits is then being sent. A save that signs out by itself names its
 * own part, since what it waits for mustn't be itself.
 */
export async function recordsWait(ownPart?: string): Promise<boolean> {
  await countUnsent().catch(() => undefined);
  if (!(await somethingWaits())) return savesUnderWay(ownPart) !== undefined;
  void fullSync({ byHand: true });
  return true;
}
