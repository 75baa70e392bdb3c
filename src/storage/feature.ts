import { onAppEvent } from '../core/events';
import type { Feature } from '../core/feature';
import { isOnlineSoon } from '../core/network';
import { onSignOut } from '../core/signOut';
import { appStore } from '../core/store/appStore';
import { clearListCache, dataSlice, fetchDataRequest, updateDataRequest } from './cache/dataSlice';
import { restoreLists } from './cache/lastRun';
import { fetchListData, updateListRecord } from './cache/listWatchers';
import { prepareTables } from './mainDatabase';
import { wipeRecords } from './ownership';
import { syncRegistrations } from './registrations/uploads';
import { fullSync } from './sync/fullSync';
import { countUnsent } from './sync/unsentRecords';
import { storeTranslations } from './translations';

/** The sign-in pages need the languages too, so nothing here waits for a sign-in. */
async function prepare(): Promise<void> {
  const result = await prepareTables();
  if (result !== 'lowSpace') await storeTranslations();
}
const prepareQuietly = () => void prepare().catch(() => undefined);

export default {
  slices: [{ ...dataSlice, isStoredByFeature: true }],
  watchers: [
    { type: fetchDataRequest.type, mode: 'every', run: ({ payload }) => fetchListData(payload).then(payload.onEnd) },
    { type: updateDataRequest.type, mode: 'every', run: ({ payload }) => updateListRecord(payload).then<void>(payload.onEnd) },
  ],
  start: () => {
    void restoreLists().catch(() => undefined);
    prepareQuietly();
    // Here there surely is a network, which the start or the sign-out may have lacked.
    onAppEvent('signedIn', prepareQuietly);
    onSignOut({
      wipe: async how => {
        await wipeRecords(how);
        // A list may have arrived after the state was emptied.
        appStore.dispatch(clearListCache());
      },
      end: prepareQuietly,
    });
    onAppEvent('appReturned', async () => {
      if (await isOnlineSoon()) await fullSync();
    });
    // Each screen that comes to the front shows what waits, and sends the registrations among it.
    onAppEvent('backGroundForeGroundEvent', () => {
      void countUnsent();
      void syncRegistrations();
    });
  },
} satisfies Feature;
