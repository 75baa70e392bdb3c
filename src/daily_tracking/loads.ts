import { loadLearning } from '../learning';
import { askForRationLists } from '../storage/cache/lists';
import { synTHRHCMRecords } from '../storage/cache/sendDistribution';
import { announceDayChange, refreshChecklist } from '../storage/day/checklist';
import { syncZovoradDataAPI } from '../storage/sync/dayUploads';
import { getUnsyncDataCount } from '../storage/sync/unsentRecords';
import { fetchActivities } from './activities/activities';
import { dayStateSettled, settleDayState } from './dayState';
import { knowsHealthStatus, loadHealthStatus } from './rations/healthStatus';
import type { LoadRequest } from './section';

/**
 * What the tracker sends and fetches for each of its steps, whatever the day's state: a worker who opens the centre
 * later, without a network, then has today's lists. The state comes first; then what waits, so that the answer to the
 * rest already knows it.
 */
export const LOADS = {
  status: ({ forced }) => settleDayState(forced ? 'now' : 'ifUnknown'),

  async attendance({ isConnected, forced }) {
    announceDayChange();
    if (!isConnected) return;
    if (!forced) await dayStateSettled();
    await syncZovoradDataAPI();
    void getUnsyncDataCount();
    await refreshChecklist({ inBackground: !forced });
  },

  async rations({ isConnected, forced }) {
    if (!isConnected) return;
    if (!forced) await dayStateSettled();
    await synTHRHCMRecords();
    void getUnsyncDataCount();
    await Promise.all([askForRationLists({ refresh: forced }), (forced || !knowsHealthStatus()) && loadHealthStatus()]);
  },

  async activities({ isConnected, forced }) {
    if (!forced) await dayStateSettled();
    if (isConnected) await fetchActivities();
  },

  async learning({ isConnected, forced }) {
    if (!forced) await dayStateSettled();
    if (isConnected) await loadLearning();
  },
} satisfies Record<string, (request: LoadRequest) => Promise<unknown>>;
