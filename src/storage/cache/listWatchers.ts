import { clearApiCache, determineApiOrCache, nextMidnight, setApiExpiryCache, whileChanging } from '../../core/apiExpiry';
import { isOnline, network } from '../../core/network';
import { faultText, hurry } from '../../core/request';
import { isDayWrong } from '../../core/serverDate';
import { appStore } from '../../core/store/appStore';
import { withLimit } from '../../core/timing';
import { refreshChecklistAfterSave } from '../day/checklist';
import { today } from '../day/days';
import {
  changeStoredRows,
  deleteRecord,
  putRecord,
  readList,
  replaceList,
  updateRecord,
  type ListRecord,
  type ScreenKey,
} from './cacheDatabase';
import { fetchDataFailure, fetchDataSuccess, type FetchRequest, type UpdateRequest } from './dataSlice';
import { beneficiaryFromBackEnd, listFromBackEnd } from './listCalls';
import { inOrder, type Step } from './listOrder';
import { waitingEntries, watchEntries, withEntries, type SavedEntry } from './rationEntries';

/** Gives freshly fetched ration rows the faces that the phone has. */
type FaceKeeper = (
  fresh: ListRecord[],
  cached: () => Promise<ListRecord[]>,
) => Promise<{
  rows: ListRecord[];
  /** Whether the phone has all faces. */
  isWhole: boolean;
  /** Once the list is shown: fetches the others, and tells whether they have come. */
  fetchMissing: (lay: (change: (row: ListRecord) => ListRecord) => Promise<void>) => Promise<boolean>;
}>;

const withoutFaces: FaceKeeper = async rows => ({ rows, isWhole: true, fetchMissing: async () => true });
let keepFaces = withoutFaces;
/** The ration feature knows faces, so it brings them. */
export const setFaceKeeper = (keeper: FaceKeeper): void => {
  keepFaces = keeper;
};

interface Fetched {
  /** While it lacks faces: until when it isn't asked for ahead of its opening. */
  restsUntil: number;
}
/** Faces can take long on a slow line, and some never come. The tracker asks for all lists at each return to it. */
const REST_MS = 300_000;

const nothing = () => ({
  steps: new Set<Step>(),
  /** The lists that are being fetched. */
  fetches: [] as ScreenKey[],
  /** Of them, those that are the day's. */
  ofToday: new Set<string>(),
  /** The lists that a screen has been opened for. */
  awaited: new Set<ScreenKey>(),
  /** The lists that have changed at the back end in a way that the phone doesn't know. */
  outdated: new Set<string>(),
  /** The last fetch of each list, unless something has changed since: only its faces can complete the day. */
  latest: new Map<string, Fetched>(),
});
let underWay = nothing();
// A gap in the network may have kept faces away, which can be had as soon as it is back.
network.subscribe(() => isOnline() || underWay.latest.forEach(fetched => (fetched.restsUntil = 0)));

/** What was asked for before a sign-out or a change of charge belongs to a place that this phone no longer shows. */
export const forgetRequestsUnderWay = (): void => {
  underWay = nothing();
};

/** The list is wrong: an answer that is on its way won't stand until midnight, and the next request with a network asks. */
export async function markOutdated(screen: ScreenKey): Promise<void> {
  underWay.outdated.add(screen);
  underWay.latest.delete(screen);
  // Where a full phone can't take the day's mark away, the line above tells the next request.
  await clearApiCache([screen]).catch(() => undefined);
}

/** Takes its place among all that is asked and changed of the list. Rejects when it was forgotten meanwhile. */
export function settle<Answer>(screen: ScreenKey, ask: () => Promise<Answer>, write: (answer: Answer) => Promise<ListRecord[]>) {
  const held = underWay;
  return inOrder(held.steps, screen, ask, async answer => {
    if (held !== underWay) throw new Error('');
    return write(answer);
  });
}

/** While a newer list is on its way this one goes on loading: whom it lacks may be on that. */
const show = (screen: ScreenKey, data: ListRecord[], isLoading = underWay.fetches.includes(screen)) =>
  appStore.dispatch(fetchDataSuccess({ screen, data, isLoading }));

const fail = (screen: ScreenKey, error: unknown) => appStore.dispatch(fetchDataFailure({ screen, error: faultText(error) }));

const shownList = (screen: ScreenKey): ListRecord[] => appStore.getState().data.data[screen] ?? [];

/** The list on screen goes before the stored one: it may hold changes that were never stored. */
async function cachedList(screen: ScreenKey): Promise<ListRecord[]> {
  const stored = shownList(screen).length > 0 ? [] : await readList(screen);
  // A list may have arrived during the reading, and is newer than what was read.
  const shown = shownList(screen);
  return shown.length > 0 ? shown : stored;
}

async function showCached({ screen, snpList, listKey }: FetchRequest, isAwaited: boolean): Promise<void> {
  // The app may have been closed between an entry's storing and its row's change.
  const entries = snpList ? await waitingEntries(listKey) : [];
  const list = withEntries(await cachedList(screen), entries);
  // While the first answer is on its way, an empty list would pass for it, even if it has just failed.
  if (list.length > 0 || !(isAwaited || underWay.fetches.includes(screen))) show(screen, list);
}

/** Changes the rows that the list has by now. */
async function changeRows(screen: ScreenKey, change: (row: ListRecord) => ListRecord): Promise<void> {
  const held = underWay;
  await changeStoredRows(screen, change);
  const list = shownList(screen);
  if (held === underWay && list.length > 0) show(screen, list.map(change));
}

/** What the back end has accepted is written into the stored rows, also into those of an answer that is on its way. */
export async function storeChangedRows(screen: ScreenKey, change: (row: ListRecord) => ListRecord): Promise<void> {
  const held = underWay;
  await settle(
    screen,
    async () => undefined,
    () => changeStoredRows(screen, change),
  ).catch(() => (held === underWay ? markOutdated(screen) : undefined));
}

/**
 * Gives until when the list is good, or undefined while it lacks faces: once they have come, that is noted by itself. Rejects
 * when the back end didn't give a list; only its word that there is nothing empties the screen.
 */
async function showFresh(request: FetchRequest): Promise<number | undefined> {
  const { screen, listKey, snpList, updateImageVector, showsUnstored } = request;
  const { fetches, awaited, latest } = underWay;
  const mine: Fetched = { restsUntil: 0 };
  const midnight = nextMidnight();
  const counted_on = today();
  const watch = snpList ? watchEntries(listKey) : undefined;
  let waiting: SavedEntry[] = [];
  let kept: Awaited<ReturnType<FaceKeeper>>;

  const ask = async () => {
    // Before the request: a day that leaves the queue meanwhile may still be missing from the answer.
    if (snpList) waiting = await waitingEntries(listKey);
    const answer = await withLimit(listFromBackEnd(request, () => !awaited.has(screen)));
    if (!answer) throw new Error('');
    // It counts another month, and without a network nothing would bring back this one's totals.
    if (snpList && (await isDayWrong())) throw new Error('');
    kept = await (updateImageVector ? keepFaces : withoutFaces)(answer, () => cachedList(screen));
    // Already now, as the app may be closed while they come.
    if (!kept.isWhole) await clearApiCache([screen]).catch(() => undefined);
    return snpList ? kept.rows.map(row => ({ ...row, counted_on })) : kept.rows;
  };
  latest.set(screen, mine);
  fetches.push(screen);
  try {
    const list = await settle(screen, ask, fresh =>
      replaceList(screen, fresh).catch(error => {
        if (showsUnstored) return fresh;
        throw error;
      }),
    );
    show(screen, withEntries(list, [...waiting, ...(watch?.saved ?? [])]), false);
    const { isWhole, fetchMissing } = kept!;
    const faces = fetchMissing(change => changeRows(screen, change));
    if (isWhole) return midnight;
    mine.restsUntil = Math.min(Date.now() + REST_MS, midnight);
    void faces
      .then(haveCome => (haveCome && underWay.latest.get(screen) === mine ? setApiExpiryCache(screen, midnight) : undefined))
      // A phone that is too full to note it asks again.
      .catch(() => undefined);
    return undefined;
  } finally {
    watch?.stop();
    fetches.splice(fetches.indexOf(screen), 1);
  }
}

function rests(key: string): boolean {
  const rest = (underWay.latest.get(key)?.restsUntil ?? 0) - Date.now();
  // It is longer when the phone's clock was set back.
  return rest > 0 && rest <= REST_MS;
}

/**
 * A list fetched today is good until midnight. That is noted only with the answer, so that an app that is closed
 * before it asks again; the other screens' requests are served from the cache meanwhile.
 */
const oncePerDay = (
  key: string,
  isAhead: boolean | undefined,
  fetch: () => Promise<number | undefined>,
  otherwise: (isAwaited: boolean) => Promise<void>,
): Promise<void> =>
  determineApiOrCache(
    key,
    async (fetchNow, commit) => {
      const held = underWay;
      const { ofToday, outdated } = held;
      if (!fetchNow || ofToday.has(key)) return otherwise(fetchNow);
      if (isAhead && rests(key)) return otherwise(false);
      ofToday.add(key);
      let goodUntil: number | undefined;
      try {
        do {
          outdated.delete(key);
          goodUntil = await fetch();
        } while (outdated.has(key));
        // An answer that a sign-out has dropped must not count for the next centre.
        if (goodUntil && held === underWay) await commit(goodUntil);
      } catch (error) {
        outdated.add(key);
        throw error;
      } finally {
        ofToday.delete(key);
      }
    },
    underWay.outdated.has(key),
  );

export async function fetchListData(request: FetchRequest): Promise<void> {
  const { screen, apiName, refresh, isAhead } = request;
  const held = underWay;
  if (!isAhead) {
    held.awaited.add(screen);
    hurry();
  }
  const fromCache = (isAwaited = false) => showCached(request, isAwaited);
  const fromBackEnd = () => showFresh(request);
  try {
    if (!isOnline()) await fromCache();
    else if (refresh) await fromBackEnd();
    else await oncePerDay(apiName, isAhead, fromBackEnd, fromCache);
  } catch (error) {
    if (held !== underWay) return;
    // Whoever asked for it knew of a change, so the next opening asks again.
    if (refresh) await markOutdated(screen);
    const list = await cachedList(screen).catch(() => []);
    if (list.length > 0) show(screen, list);
    fail(screen, error);
  } finally {
    if (!held.fetches.includes(screen)) held.awaited.delete(screen);
  }
}

/** The list without a record. Where the stored list can't lose it, the list is stored anew from what is shown. */
function listWithout(screen: ScreenKey, id: number): Promise<ListRecord[]> {
  void refreshChecklistAfterSave();
  return deleteRecord(screen, id).catch(() => {
    const shown = shownList(screen);
    // The phone's first list may be on its way into the database: nothing shown mustn't take its place.
    if (shown.length === 0) return readList(screen);
    return replaceList(
      screen,
      shown.filter(record => Number(record.id) !== id),
    );
  });
}

async function changedList(request: UpdateRequest): Promise<ListRecord[]> {
  const { screen, uniqueId, updatedData, lang, inBackground, apiInsertRecord } = request;
  const id = Number(uniqueId);
  const atOnce = async () => updatedData as ListRecord;
  if (request.bulkInsertRecord) return updatedData as ListRecord[];
  if (request.deleteRecord) return settle(screen, atOnce, () => listWithout(screen, id));

  const ask = async () => {
    const record = request.getFromAPIAndUpdate ? await withLimit(beneficiaryFromBackEnd(uniqueId, { lang, inBackground })) : await atOnce();
    // Undefined is no answer.
    if (record === undefined || (apiInsertRecord && !record)) throw new Error('');
    return record;
  };
  return settle(screen, ask, async record => {
    if (!record) {
      // A back end that is at work on her may have lost her for a moment only, so the next opening asks again.
      void markOutdated(screen);
      return listWithout(screen, id);
    }
    return apiInsertRecord ? putRecord(screen, record) : updateRecord(screen, id, record);
  });
}

/** A change that fails leaves the list as it is, and gives false. */
export const updateListRecord = (request: UpdateRequest): Promise<boolean> =>
  whileChanging(request.screen, async () => {
    const { screen } = request;
    const held = underWay;
    // The whole list ends the loading, and tells its own fault.
    const isAwaited = () => shownList(screen).length === 0 && held.fetches.includes(screen);
    try {
      const list = await changedList(request);
      if (list.length > 0 || !isAwaited()) show(screen, list);
      return true;
    } catch (error) {
      if (held !== underWay) return false;
      // The back end has changed her record, and the phone can't tell how, or can't store it.
      await markOutdated(screen);
      if (!isAwaited()) fail(screen, error);
      return false;
    }
  });
