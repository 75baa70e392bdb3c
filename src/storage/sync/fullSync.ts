import { synTHRHCMRecords } from '../cache/sendDistribution';
import { syncFaceLogData } from '../faceLog';
import { syncFamilyData } from '../families/familyUploads';
import { syncParentRecords } from '../parentRecords';
import { syncRegistrations } from '../registrations/uploads';
import type { KindOfRecord } from '../waitingRows';
import { deleteThreeDaysBeforeData } from './cleanUp';
import { syncImageData, syncThrHcmImageData, syncZovoradActivity, syncZovoradAwcOpenClose, syncZovoradDataAPI } from './dayUploads';
import { getUnsyncDataCount } from './unsentRecords';
import { isOnline } from '../../core/network';

interface How {
  /** The worker has asked for it, which orphans wait for. */
  byHand?: boolean;
}

/** How each kind of record is sent; each run holds its own queue. */
const uploads: Record<KindOfRecord, (how: How) => Promise<unknown>> = {
  rations: synTHRHCMRecords,
  activities: syncZovoradActivity,
  centrePhoto: syncImageData,
  openDay: syncZovoradAwcOpenClose,
  attendance: syncZovoradDataAPI,
  family: syncFamilyData,
  facePhoto: syncThrHcmImageData,
  parent: syncParentRecords,
  faceMatch: syncFaceLogData,
  registration: () => syncRegistrations(),
  orphan: ({ byHand }) => syncRegistrations({ orphansToo: byHand }),
};

/**
 * Removes what is too old, counts what waits and, when the phone is online, sends it. Nobody needs to wait for the
 * end. The clean-up is asked for first, so that it has run before an upload reads its rows.
 */
export async function syncAllApis(how: How = {}): Promise<void> {
  const counted = deleteThreeDaysBeforeData()
    .then(getUnsyncDataCount)
    .catch(() => undefined);
  if (isOnline()) {
    await Promise.all(Object.values(uploads).map(upload => upload(how)));
    await counted;
    await getUnsyncDataCount();
  }
  await counted;
}
