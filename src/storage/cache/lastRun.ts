import { appStore } from '../../core/store/appStore';
import { keyValueStore } from '../../platform/keyValueStore';
import { readLists, replaceRows, type ListRecord, type ScreenKey } from './cacheDatabase';
import { listsRestored } from './dataSlice';
import { DISTRIBUTION_TYPES } from './distributionQueue';
import { inOrder } from './listOrder';
import { outdate, stateOf } from './listState';
import { storeSentEntries } from './lists';
import { notedEntries, waitingEntries, withEntries } from './rationEntries';

type List = [ScreenKey, ListRecord[]];

/** Earlier versions kept the lists with the central state too. */
const EARLIER_COPIES = 'root.data.data.';
/** What only those copies had: the rations given since their list had come, and an officer's figures. */
const HAS_MORE = /^(thrHcmList_\w+|SSAWCSTATUS_LIST)$/;

const earlierCopies = async (): Promise<List[]> =>
  (await keyValueStore.entriesOf(EARLIER_COPIES)).map(([key, text]) => [key.slice(EARLIER_COPIES.length) as ScreenKey, JSON.parse(text)]);

async function storeCopies(copies: List[]): Promise<void> {
  const moves = copies.map(([screen, rows]) => {
    const list = stateOf(screen);
    // A copy may also be the older one, so the back end is asked again.
    outdate(list);
    return inOrder(
      list,
      async () => rows,
      () => replaceRows(screen, rows),
    );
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
  const copies = await earlierCopies().catch(() => []);
  const newer = copies.filter(([screen]) => HAS_MORE.test(screen));
  const reading = Promise.all([
    Promise.all(DISTRIBUTION_TYPES.map(async type => [`thrHcmList_${type}`, await waitingEntries(type)] as const)),
    readLists(),
  ]);
  // Behind the reading, as the screens needn't wait for it.
  const storing = copies.length > 0 ? storeCopies(newer) : undefined;
  const [waiting, stored] = await reading;
  const entries = new Map<string, Awaited<ReturnType<typeof waitingEntries>>>(waiting);
  const lists = [...stored, ...newer]
    // One that has never come lies there empty too, and must not pass for the back end's word.
    .filter(([, rows]) => rows.length > 0)
    .map(([screen, rows]) => [screen, withEntries(rows, entries.get(screen) ?? [])]);
  appStore.dispatch(listsRestored(Object.fromEntries(lists)));
  await storing;
  await storeNotedEntries();
}
