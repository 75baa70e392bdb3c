import { appStore } from '../../core/store/appStore';
import { keyValueStore } from '../../platform/keyValueStore';
import { readLists, replaceList, type ListRecord, type ScreenKey } from './cacheDatabase';
import { listsRestored } from './dataSlice';
import { DISTRIBUTION_TYPES } from './distributionQueue';
import { markOutdated, settle } from './listWatchers';
import { storeSentEntries } from './lists';
import { notedEntries, waitingEntries, withEntries } from './rationEntries';

/** Earlier versions kept the lists with the central state too. */
const EARLIER_COPIES = 'root.data.data.';
/** What only those copies had: the rations given since their list had come, and an officer's figures. */
const HAS_MORE = /^(thrHcmList_\w+|SSAWCSTATUS_LIST)$/;

async function moveEarlierCopies(): Promise<void> {
  const copies = await keyValueStore.entriesOf(EARLIER_COPIES);
  if (copies.length === 0) return;
  const moves = copies.map(async ([key, text]) => {
    const screen = key.slice(EARLIER_COPIES.length) as ScreenKey;
    if (!HAS_MORE.test(screen)) return;
    const rows: ListRecord[] = JSON.parse(text);
    // A copy may also be the older one, so the back end is asked again.
    await Promise.all([
      markOutdated(screen),
      settle(
        screen,
        async () => rows,
        () => replaceList(screen, rows),
      ),
    ]);
  });
  await Promise.allSettled(moves);
  await keyValueStore.removeEntriesOf(EARLIER_COPIES);
}

/** The app was closed before their rows were stored. */
async function storeNotedEntries(): Promise<void> {
  for (const { name, type, entries } of await notedEntries()) {
    await storeSentEntries(type, entries);
    await keyValueStore.removeItem(name);
  }
}

/** After a start the screens have the lists that the phone holds, also before they ask for them. */
export async function restoreLists(): Promise<void> {
  await moveEarlierCopies().catch(() => undefined);
  const [waiting, lists] = await Promise.all([
    Promise.all(DISTRIBUTION_TYPES.map(async type => [`thrHcmList_${type}`, await waitingEntries(type)] as const)),
    readLists(),
  ]);
  const entries = new Map<string, Awaited<ReturnType<typeof waitingEntries>>>(waiting);
  appStore.dispatch(
    listsRestored(Object.fromEntries(lists.map(([screen, rows]) => [screen, withEntries(rows, entries.get(screen) ?? [])]))),
  );
  await storeNotedEntries();
}
