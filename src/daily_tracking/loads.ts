import { currentLanguage } from '../core/i18n';
import { navigationRef } from '../core/navigation';
import { tellFault } from '../core/tellFault';
import { loadLearning } from '../learning';
import { askForRationLists } from '../storage/cache/lists';
import { syncRations } from '../storage/cache/sendDistribution';
import { renewActivities } from '../storage/day/activities';
import { announceDayChange, refreshChecklist } from '../storage/day/checklist';
import { syncAttendance } from '../storage/sync/dayUploads';
import { countUnsent } from '../storage/sync/unsentRecords';
import { dayStateSettled, settleDayState } from './dayState';
import { knowsHealthStatus, loadHealthStatus } from './rations/healthStatus';
import type { LoadRequest } from './section';

type Load = (request: LoadRequest) => Promise<unknown>;

/** On a slow line the day's state comes first, but for what the worker asks for. */
const afterState =
  (load: Load): Load =>
  async request => {
    if (!request.isConnected) return;
    if (!request.forced) await dayStateSettled();
    await load(request);
  };

/** On a slow line the worker may be elsewhere by then. */
const tellOnTracker = (fault: unknown) => {
  if (navigationRef.getCurrentRoute()?.name === 'DailyTracking') tellFault(fault);
};

const loadAttendance = afterState(async ({ forced }) => {
  await syncAttendance();
  void countUnsent();
  await refreshChecklist({ inBackground: !forced });
});

/**
 * What the tracker sends and fetches for each of its steps, whatever the day's state: a worker who opens the centre
 * later, without a network, then has today's lists. What waits goes before the question, so that the answer already knows
 * it.
 */
export const LOADS = {
  status: ({ forced }) => settleDayState(forced ? 'now' : 'ifUnknown'),

  attendance(request) {
    announceDayChange();
    return loadAttendance(request);
  },

  rations: afterState(async ({ forced }) => {
    await syncRations();
    void countUnsent();
    await Promise.all([askForRationLists({ refresh: forced }), (forced || !knowsHealthStatus()) && loadHealthStatus()]);
  }),

  activities: afterState(() => renewActivities(currentLanguage())),
  learning: afterState(() => loadLearning(tellOnTracker)),
} satisfies Record<string, Load>;
