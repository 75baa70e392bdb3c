import { isOnline } from '../../core/network';
import { faultText, hurry, SOMETHING_WRONG } from '../../core/request';
import { isDayWrong } from '../../core/serverDate';
import { appStore } from '../../core/store/appStore';
import { withLimit } from '../../core/timing';
import { refreshChecklistAfterSave } from '../day/checklist';
import { today } from '../day/days';
import {
  cache,
  changeStoredRows,
  deleteRecord,
  putRecord,
  readList,
  replaceRows,
  updateRecord,
  type ListRecord,
  type ScreenKey,
} from './cacheDatabase';
import { fetchDataFailure, fetchDataSuccess, type FetchRequest, type UpdateRequest } from './dataSlice';
import { beneficiaryFromBackEnd, listFromBackEnd } from './listCalls';
import { inOrder } from './listOrder';
import { asksBackEnd, hasCome, isForgotten, outdate, stateOf, whileChanging, type ListState } from './listState';
import { waitingEntries, withEntries, type SavedEntry } from './rationEntries';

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

const rowsOf = (screen: ScreenKey): ListRecord[] => appStore.getState().data.data[screen] ?? [];

/** While a newer list is on its way this one goes on loading: whom it lacks may be on that. */
function show(list: ListState, data: ListRecord[]): void {
  const isLoading = list.fetches > 0 && list.copy.stage === 'outdated';
  if (!isForgotten(list)) appStore.dispatch(fetchDataSuccess({ screen: list.screen, data, isLoading }));
}

function fail(list: ListState, error: unknown): void {
  if (!isForgotten(list)) appStore.dispatch(fetchDataFailure({ screen: list.screen, error: faultText(error) }));
}

/** The list on screen goes before the stored one: it may hold changes that were never stored. */
async function cachedList(screen: ScreenKey): Promise<ListRecord[]> {
  const stored = rowsOf(screen).length > 0 ? [] : await readList(screen);
  // A list may have arrived during the reading, and is newer than what was read.
  const shown = rowsOf(screen);
  return shown.length > 0 ? shown : stored;
}

async function showCached(list: ListState, { screen, snpList, listKey }: FetchRequest): Promise<void> {
  const wasAsked = list.fetches > 0;
  // The app may have been closed between an entry's storing and its row's change.
  const entries = snpList ? await waitingEntries(listKey) : [];
  const rows = withEntries(await cachedList(screen), entries);
  // While the first answer is on its way, an empty list would pass for it, even if it has just failed.
  if (rows.length > 0 || !(wasAsked || list.fetches > 0)) show(list, rows);
}

/** Changes the rows that the list has by now. */
async function changeRows(list: ListState, change: (row: ListRecord) => ListRecord): Promise<void> {
  await cache.transaction(changeStoredRows(list.screen, change));
  const rows = rowsOf(list.screen);
  if (rows.length > 0) show(list, rows.map(change));
}

/** What the back end has accepted is written into the stored rows, also into those of an answer that is on its way. */
export async function storeChangedRows(screen: ScreenKey, change: (row: ListRecord) => ListRecord): Promise<void> {
  const list = stateOf(screen);
  const atOnce = async () => undefined;
  await inOrder(list, atOnce, () => changeStoredRows(screen, change)).catch(() => outdate(list));
}

/** Rejects when the back end didn't give a list; only its word that there is nothing empties the screen. */
async function showFresh(list: ListState, request: FetchRequest): Promise<void> {
  const { screen, listKey, snpList, showsUnstored } = request;
  const copy = outdate(list);
  const counted_on = today();
  const savedBefore = list.saved.length;
  let waiting: SavedEntry[] = [];
  let kept: Awaited<ReturnType<FaceKeeper>> | undefined;

  const ask = async () => {
    // Before the request: a day that leaves the queue meanwhile may still be missing from the answer.
    if (snpList) waiting = await waitingEntries(listKey);
    const answer = await withLimit(listFromBackEnd(request, () => !list.isAwaited));
    if (!answer) throw new Error(SOMETHING_WRONG);
    // It counts another month, and without a network nothing would bring back this one's totals.
    if (snpList && (await isDayWrong())) throw new Error(SOMETHING_WRONG);
    kept = await (snpList ? keepFaces : withoutFaces)(answer, () => cachedList(screen));
    return snpList ? kept.rows.map(row => ({ ...row, counted_on })) : kept.rows;
  };
  const rows = await inOrder(list, ask, fresh => replaceRows(screen, fresh)).catch(error => {
    if (showsUnstored && kept) return kept.rows;
    throw error;
  });

  const { isWhole, fetchMissing } = kept!;
  hasCome(list, copy, isWhole);
  show(list, withEntries(rows, [...waiting, ...list.saved.slice(savedBefore)]));
  void fetchMissing(change => changeRows(list, change)).then(
    areAllHere => areAllHere && hasCome(list, copy, true),
    // The next opening asks for them.
    () => undefined,
  );
}

async function askBackEnd(list: ListState, request: FetchRequest): Promise<void> {
  list.fetches += 1;
  try {
    await showFresh(list, request);
    // Something has changed meanwhile, and may be missing from the answer. The last one on its way asks again.
    while (list.copy.stage === 'outdated' && list.fetches === 1) await showFresh(list, request);
  } finally {
    list.fetches -= 1;
  }
}

export async function fetchListData(request: FetchRequest): Promise<void> {
  const list = stateOf(request.screen);
  if (!request.isAhead) {
    list.isAwaited = true;
    hurry();
  }
  try {
    if (isOnline() && !request.refresh) await list.isRead;
    if (isOnline() && asksBackEnd(list, request)) await askBackEnd(list, request);
    else await showCached(list, request);
  } catch (error) {
    const rows = await cachedList(list.screen).catch(() => []);
    if (rows.length > 0) show(list, rows);
    fail(list, error);
  } finally {
    if (list.fetches === 0) list.isAwaited = false;
  }
}

async function changedList(list: ListState, { id, how, lang, inBackground }: UpdateRequest): Promise<ListRecord[]> {
  const { screen } = list;
  const remove = () => {
    void refreshChecklistAfterSave();
    return deleteRecord(screen, Number(id), rowsOf(screen));
  };
  if (how === 'remove') return inOrder(list, async () => undefined, remove);

  const ask = async () => {
    const record = await withLimit(beneficiaryFromBackEnd(id, { lang, inBackground }));
    // Undefined is no answer.
    if (record === undefined || (how === 'add' && !record)) throw new Error(SOMETHING_WRONG);
    return record;
  };
  return inOrder(list, ask, record => {
    if (!record) {
      // A back end that is at work on her may have lost her for a moment only, so the next opening asks again.
      outdate(list);
      return remove();
    }
    return how === 'add' ? putRecord(screen, record) : updateRecord(screen, id, record);
  });
}

/** A change that fails leaves the list as it is, and gives false. */
export const updateListRecord = (request: UpdateRequest): Promise<boolean> =>
  whileChanging([request.screen], async () => {
    const list = stateOf(request.screen);
    // The whole list ends the loading, and tells its own fault.
    const isOnItsWay = () => rowsOf(list.screen).length === 0 && list.fetches > 0;
    try {
      const rows = await changedList(list, request);
      if (rows.length > 0 || !isOnItsWay()) show(list, rows);
      return true;
    } catch (error) {
      // The back end has changed her record, and the phone can't tell how, or can't store it.
      outdate(list);
      if (!isOnItsWay()) fail(list, error);
      return false;
    }
  });
