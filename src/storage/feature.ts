import { onAppEvent } from '../core/events';
import type { Feature } from '../core/feature';
import { onSignOut } from '../core/signOut';
import { appStore } from '../core/store/appStore';
import { contextState } from '../core/store/contextStore';
import { cache } from './cache/cacheDatabase';
import { clearListCache, dataSlice, fetchDataRequest, updateDataRequest } from './cache/dataSlice';
import { fetchListData, forgetRequestsUnderWay, updateListRecord } from './cache/listWatchers';
import { syncAllApis } from './sync/fullSync';

export default {
  slices: [dataSlice],
  watchers: [
    { type: fetchDataRequest.type, mode: 'every', run: ({ payload }) => fetchListData(payload) },
    { type: updateDataRequest.type, mode: 'every', run: ({ payload }) => updateListRecord(payload) },
  ],
  start: () => {
    onSignOut({
      wipe: async () => {
        forgetRequestsUnderWay();
        await cache.delete();
        // A list may have arrived after the state was emptied.
        appStore.dispatch(clearListCache());
      },
    });
    onAppEvent('appReturned', () => {
      if (contextState().isConnected) void syncAllApis();
    });
  },
} satisfies Feature;
