import { isOnline } from '../../core/store/appStore';
import { synTHRHCMRecords } from '../cache/sendDistribution';
import { syncFaceLogData } from '../faceLog';
import { syncFamilyData } from '../families/familyUploads';
import { syncParentRecords } from '../parentRecords';
import { deleteThreeDaysBeforeData } from './cleanUp';
import {
  syncImageData,
  syncThrHcmImageData,
  syncZovoradActivity,
  syncZovoradAwcOpenClose,
  syncZovoradDataAPI,
} from './dayUploads';
import { getUnsyncDataCount } from './unsentRecords';

/** Everything that is sent by itself; each run holds its own queue. */
const uploads: (() => Promise<unknown>)[] = [
  syncZovoradActivity,
  syncImageData,
  syncZovoradAwcOpenClose,
  syncZovoradDataAPI,
  syncFamilyData,
  syncThrHcmImageData,
  syncParentRecords,
  syncFaceLogData,
];

/**
 * Removes what is too old, counts what waits and, when the phone is online, sends it. Nobody needs to wait for the
 * end. The clean-up is asked for first, so that it has run before an upload reads its rows.
 */
export async function syncAllApis(): Promise<void> {
  const counted = deleteThreeDaysBeforeData().then(getUnsyncDataCount).catch(() => undefined);
  const rations = synTHRHCMRecords();
  if (isOnline()) {
    await Promise.all([rations, ...uploads.map(upload => upload())]);
    await counted;
    await getUnsyncDataCount();
  }
  await counted;
}
