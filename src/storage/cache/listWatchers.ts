import { determineApiOrCache, millisTillMidnight } from '../../core/apiExpiry';
import { faultText } from '../../core/request';
import { appStore, isOnline } from '../../core/store/appStore';
import { withLimit } from '../../core/timing';
import {
  deleteRecord,
  insertRecord,
  mergeRecord,
  readList,
  replaceList,
  updateRecord,
  type ListRecord,
  type ScreenKey,
} from './cacheDatabase';
import { fetchDataFailure, fetchDataSuccess, type FetchRequest, type UpdateRequest } from './dataSlice';
import { beneficiaryFromBackEnd, listFromBackEnd } from './listCalls';
import { waitingEntries, watchEntries, withEntries } from './rationEntries';

/** Completes freshly fetched ration rows with the face data that the cached ones hold. */
type FaceDataMerge = (fresh: ListRecord[], cached: ListRecord[]) => Promise<ListRecord[]>;

let mergeFaceData: FaceDataMerge = async fresh => fresh;
/** The ration feature knows face data, so it brings the merge. */
export const setFaceDataMerge = (merge: FaceDataMerge): void => {
  mergeFaceData = merge;
};

let signOuts = 0;
/** The lists whose request of the day is on its way. */
let askedToday = new Set<string>();
/** What was asked for before a sign-out or a change of charge belongs to a place that this phone no longer shows. */
export const forgetRequestsUnderWay = (): void => {
  signOuts += 1;
  askedToday = new Set();
};

const outdated = new Set<string>();
/** The list has changed at the back end, so an answer that is on its way mustn't stand until midnight. */
export const markOutdated = (screen: ScreenKey): void => void outdated.add(screen);

const underWay = new Set<ScreenKey>();

const show = (screen: ScreenKey, data: ListRecord[]) => appStore.dispatch(fetchDataSuccess({ screen, data }));

const fail = (screen: ScreenKey, error: unknown) =>
  appStore.dispatch(fetchDataFailure({ screen, error: faultText(error) }));

const shownList = (screen: ScreenKey): ListRecord[] => appStore.getState().data.data[screen] ?? [];

/** The list on screen goes before the stored one: it may hold changes that were never stored. */
async function cachedList(screen: ScreenKey): Promise<ListRecord[]> {
  const stored = shownList(screen).length > 0 ? [] : await readList(screen);
  // A list may have arrived during the reading. A copy of it would pass for another, and end a search in its rows.
  const shown = shownList(screen);
  return shown.length > 0 ? shown : stored;
}

async function showCached({ screen, snpList, listKey }: FetchRequest, isAwaited: boolean): Promise<void> {
  // The app may have been closed between an entry's storing and its row's change.
  const entries = snpList ? await waitingEntries(listKey) : [];
  const list = withEntries(await cachedList(screen), entries);
  // While the first answer is on its way, an empty list would pass for it, even if it has just failed.
  if (list.length > 0 || !(isAwaited || underWay.has(screen))) show(screen, list);
}

/** Rejects when the back end didn't give a list; only its word that there is nothing empties the screen. */
async function showFresh(request: FetchRequest): Promise<void> {
  const { screen, updateImageVector, storeInSQLite = true } = request;
  const before = signOuts;
  underWay.add(screen);
  const watch = request.snpList ? watchEntries(request.listKey) : undefined;
  try {
    // Before the request: a day that leaves the queue meanwhile may still be missing from the answer.
    const waiting = watch ? await waitingEntries(request.listKey) : [];
    const answer = await withLimit(listFromBackEnd(request));
    if (!answer) throw new Error('');
    const list = updateImageVector ? await mergeFaceData(answer, await cachedList(screen)) : answer;
    if (before !== signOuts) return;
    const stored = storeInSQLite ? await replaceList(screen, list) : list;
    show(screen, withEntries(stored, [...waiting, ...(watch?.saved ?? [])]));
  } finally {
    watch?.stop();
    underWay.delete(screen);
  }
}

/**
 * A list fetched today is good until midnight. That is noted only with the answer, so that an app that is closed
 * before it asks again; the other screens' requests are served from the cache meanwhile.
 */
const oncePerDay = (key: string, fetch: () => Promise<void>, otherwise: (isAwaited: boolean) => Promise<void>): Promise<void> =>
  determineApiOrCache(key, async (fetchNow, commit) => {
    const asked = askedToday;
    if (!fetchNow || asked.has(key)) return otherwise(fetchNow);
    asked.add(key);
    try {
      do {
        outdated.delete(key);
        await fetch();
      } while (asked === askedToday && outdated.has(key));
      // An answer that a sign-out has dropped must not count for the next centre.
      if (asked === askedToday) await commit(millisTillMidnight());
    } finally {
      asked.delete(key);
    }
  });

export async function fetchListData(request: FetchRequest): Promise<void> {
  const { screen, apiName, refresh } = request;
  const fromCache = (isAwaited = false) => showCached(request, isAwaited);
  const fromBackEnd = () => showFresh(request);
  try {
    if (!isOnline()) await fromCache();
    else if (refresh) await fromBackEnd();
    else await oncePerDay(apiName, fromBackEnd, fromCache);
  } catch (error) {
    const list = await cachedList(screen);
    if (list.length > 0) show(screen, list);
    fail(screen, error);
  }
}

/** The list without a record. Where the stored list can't lose it, the list is stored anew from what is shown. */
const listWithout = (screen: ScreenKey, id: UpdateRequest['uniqueId']): Promise<ListRecord[]> =>
  deleteRecord(screen, Number(id)).catch(() =>
    replaceList(
      screen,
      shownList(screen).filter(record => Number(record.id) !== Number(id)),
    ),
  );

async function changedList(request: UpdateRequest): Promise<ListRecord[]> {
  const { screen, uniqueId, updatedData, lang } = request;
  if (request.bulkInsertRecord) return updatedData as ListRecord[];
  if (request.deleteRecord) return listWithout(screen, uniqueId);
  if (request.mergeRecord) return mergeRecord(screen, Number(uniqueId), updatedData as ListRecord);

  const before = signOuts;
  const record = request.getFromAPIAndUpdate ? await withLimit(beneficiaryFromBackEnd(uniqueId, lang)) : (updatedData as ListRecord | undefined);
  if (!record || before !== signOuts) throw new Error('');
  return request.apiInsertRecord ? insertRecord(screen, record) : updateRecord(screen, Number(uniqueId), record);
}

/** A change that fails leaves the list as it is, and gives false. */
export async function updateListRecord(request: UpdateRequest): Promise<boolean> {
  try {
    show(request.screen, await changedList(request));
    return true;
  } catch (error) {
    fail(request.screen, error);
    return false;
  }
}
