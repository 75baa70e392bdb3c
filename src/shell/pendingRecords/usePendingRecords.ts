import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { appStore, type RootState } from '../../core/store/appStore';
import { apiInfo } from '../../core/store/userSlice';
import { sleep } from '../../core/timing';
import { getFaceLogData, syncFaceMatches, type FaceLog } from '../../storage/faceLog';
import { removeRegistration } from '../../storage/registrations/queue';
import { removeRefused } from '../../storage/sync/cleanUp';
import { fullSync } from '../../storage/sync/fullSync';
import { countUnsent, type UnsyncedRecordLists } from '../../storage/sync/unsentRecords';
import { countUnlisted, somethingWaits } from '../../storage/sync/waiting';
import { faceMatchRecords, generalRecords, type PendingRecord } from './items';

/** Uploads have no common end that a worker could wait for, so a start shows as under way for this long. */
const SENDING_MS = 5000;
/** A list counts as empty only when nothing has turned up for this long. */
const LOOKING_MS = 10_000;

/** What the phone still holds for the back end. The headers' event has it counted when the screen comes to the front. */
export function usePendingRecords() {
  const groups = useSelector((state: RootState) => state.user.totalUnsyncHeaderBadgeCount.arr);
  const [faceLogs, setFaceLogs] = useState<FaceLog[]>([]);
  const [isLooking, setIsLooking] = useState(true);
  const [isSending, setIsSending] = useState(false);
  const [unlisted, setUnlisted] = useState(0);
  const [holdsUpLogout, setHoldsUpLogout] = useState(false);

  // With every count of the listed ones.
  useEffect(() => {
    void countUnlisted().then(setUnlisted, () => undefined);
    void somethingWaits().then(setHoldsUpLogout);
  }, [groups]);

  const readFaceLogs = () => getFaceLogData().then(setFaceLogs, () => undefined);

  useFocusEffect(
    useCallback(() => {
      setIsLooking(true);
      void readFaceLogs();
      const timer = setTimeout(() => setIsLooking(false), LOOKING_MS);
      return () => clearTimeout(timer);
    }, []),
  );

  async function send(start: () => void): Promise<void> {
    setIsSending(true);
    start();
    await sleep(SENDING_MS);
    await Promise.all([countUnsent(), readFaceLogs()]);
    setIsSending(false);
    setIsLooking(false);
  }

  return {
    general: generalRecords(groups as UnsyncedRecordLists | []),
    faceMatches: faceMatchRecords(faceLogs),
    unlisted,
    holdsUpLogout,
    isLooking: isLooking || isSending,
    isSending,
    sendAll: () => send(() => void fullSync({ byHand: true })),
    sendFaceMatches: () => send(() => void syncFaceMatches()),
    remove,
  };
}

/** Gives up a record that the back end turned down. */
async function remove({ kind, stamp, id }: PendingRecord): Promise<void> {
  if (kind === 'Benef') {
    await removeRegistration(Number(id)).catch(() => undefined);
    return countUnsent();
  }
  const report = (info: Parameters<typeof apiInfo>[0]) => appStore.dispatch(apiInfo(info));
  report({ apicall: true, overLayDisplay: true });
  try {
    await removeRefused(kind, stamp, id);
    report({ apicall: false, isSuccess: 'dataUpdated' });
  } catch {
    report({ apicall: false, error: true, errorMsg: 'Unable to save' });
  }
  await countUnsent();
}
