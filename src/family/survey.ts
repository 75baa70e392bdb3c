import { useEffect, useState } from 'react';
import { isOnline } from '../core/network';
import { whileStoring } from '../core/storing';
import { sharedRun, withLimit } from '../core/timing';
import { allFamilies, type Family } from '../storage/families/families';
import { renewFamilies, renewFamilyChart } from '../storage/families/familyLists';
import { syncFamilies } from '../storage/families/familyUploads';
import { useIsOnline, useLoad } from '../ui/hooks';

export const familyIn = (families: Family[], familyId: string | undefined): Family | undefined =>
  families.findLast(({ head }) => String(head.family_id) === String(familyId));

/** The family as the phone holds it whenever the screen comes to the front; null when it has none of that id. */
export const useFamily = (familyId: string | undefined) =>
  useLoad(async () => familyIn(await allFamilies(), familyId) ?? null, { key: familyId });

export function sendIfOnline(): void {
  if (isOnline()) void syncFamilies();
}

/** A write that failed, or found its family gone, is told in these words. */
export const stored = <Outcome>(writing: Promise<Outcome>): Promise<Outcome> =>
  whileStoring(writing).catch(() => Promise.reject(new Error('Unable to save')));

/** Sends what waits, then fetches families and chart; what doesn't come stays as it is. */
export const refreshSurvey = sharedRun(() =>
  withLimit(syncFamilies().then(() => Promise.allSettled([renewFamilies(), renewFamilyChart()]))).catch(() => undefined),
);

/** Whether the phone has had a network at any time since the screen opened. */
export function useWasOnline(): boolean {
  const isOnlineNow = useIsOnline();
  const [wasOnline, setWasOnline] = useState(isOnlineNow);
  if (isOnlineNow && !wasOnline) setWasOnline(true);
  return wasOnline;
}

export function useSendWhenOnline(): void {
  const isOnlineNow = useIsOnline();
  useEffect(() => {
    if (isOnlineNow) void syncFamilies();
  }, [isOnlineNow]);
}
