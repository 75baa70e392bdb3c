import { isOnline } from '../../core/network';
import { syncRations } from '../cache/sendDistribution';
import { syncFaceMatches } from '../faceLog';
import { syncFamilies } from '../families/familyUploads';
import { syncParentRecords } from '../parentRecords';
import { syncRegistrations } from '../registrations/uploads';
import type { KindOfRecord } from '../waitingRows';
import { removeOldDays } from './cleanUp';
import { syncActivities, syncAttendance, syncCentrePhotos, syncFacePhotos, syncOpenDay } from './dayUploads';
import { countUnsent } from './unsentRecords';

interface How {
  /** The worker has asked for it, which orphans wait for. */
  byHand?: boolean;
}

/** How each kind of record is sent; each run holds its own queue. */
const uploads: Record<KindOfRecord, (how: How) => Promise<unknown>> = {
  rations: syncRations,
  activities: syncActivities,
  centrePhoto: syncCentrePhotos,
  openDay: syncOpenDay,
  attendance: syncAttendance,
  family: syncFamilies,
  facePhoto: syncFacePhotos,
  parent: syncParentRecords,
  faceMatch: syncFaceMatches,
  registration: () => syncRegistrations(),
  orphan: ({ byHand }) => syncRegistrations({ orphansToo: byHand }),
};

/**
 * Removes what is too old, counts what waits and, when the phone is online, sends it. Nobody needs to wait for the
 * end. The clean-up is asked for first, so that it has run before an upload reads its rows.
 */
export async function fullSync(how: How = {}): Promise<void> {
  const counted = removeOldDays()
    .then(countUnsent)
    .catch(() => undefined);
  if (isOnline()) {
    await Promise.all(Object.values(uploads).map(upload => upload(how)));
    await counted;
    await countUnsent();
  }
  await counted;
}
