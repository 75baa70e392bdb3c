import { useSyncExternalStore } from 'react';
import { outdatedNoted } from '../../core/apiExpiry';
import { BENEFICIARY_TYPES } from '../../core/constants/beneficiaryLists';
import { currentLanguage } from '../../core/i18n';
import { appStore } from '../../core/store/appStore';
import { keyValueStore } from '../../platform/keyValueStore';
import { replaceList, type ListRecord, type ScreenKey } from './cacheDatabase';
import { fetchDataRequest, fetchDataSuccess, updateDataRequest, type DataState, type FetchRequest, type UpdateRequest } from './dataSlice';
import { DISTRIBUTION_TYPES } from './distributionQueue';
import { forgetLists, outdate, stateOf, whileChanging } from './listState';
import { storeChangedRows } from './listWatchers';
import { rowsOfToday } from './rationDay';
import { noteSentEntries, withEntries, type SavedEntry } from './rationEntries';

/** The one way to the centre's lists and their records. A type that isn't known has no list, and changes nothing. */

export { beneficiaryFromBackEnd, isInCategory } from './listCalls';
export type { ListRecord };
type Type = string | null | undefined;
type Id = number | string | null | undefined;

const LIST_TYPES: readonly Type[] = [...BENEFICIARY_TYPES, 'Orphan', 'AWC_User'];
const RATION_TYPES: readonly string[] = DISTRIBUTION_TYPES;

// A key becomes a table's name in SQL, and types come from replies, routes and push messages.
const listKeyOf = (type: Type): ScreenKey | undefined => (LIST_TYPES.includes(type) ? `beneficiaryList_${type}` : undefined);
const rationKeyOf = (type: Type): ScreenKey | undefined => (RATION_TYPES.includes(type!) ? `thrHcmList_${type}` : undefined);

/** Gives the text of its failure, if it has failed. */
async function ask(screen: ScreenKey | undefined, request: Omit<FetchRequest, 'screen'>): Promise<string | undefined> {
  if (!screen) return undefined;
  await new Promise<void>(onEnd => appStore.dispatch(fetchDataRequest({ screen, lang: currentLanguage(), ...request, onEnd })));
  return held().error[screen] ?? undefined;
}

/**
 * Has a category's list shown: from the back end once a day or with `refresh`, else from the phone. A failure keeps the
 * list that the phone holds, and is told by `useList`; its text is given as well.
 */
export function askForList(type: Type, options: Pick<FetchRequest, 'refresh' | 'apiCall' | 'isAhead'> = {}): Promise<string | undefined> {
  // Whom a refresh brings, such as a woman from another centre, is to get her ration today.
  if (options.refresh) renewRationList(type);
  return ask(listKeyOf(type), { listKey: type!, ...options });
}

/** All together they leave room for a save. */
export async function askForLists({ refresh = false } = {}): Promise<string | undefined> {
  const faults = await Promise.all(BENEFICIARY_TYPES.map(type => askForList(type, { refresh, isAhead: true })));
  return faults.find(fault => fault !== undefined);
}

/** The same for the lists of who gets rations and meals. */
export async function askForRationLists({ types = RATION_TYPES, refresh = false, lang = currentLanguage(), isAhead = false } = {}) {
  const options = { snpList: true, refresh, lang, isAhead: isAhead || types === RATION_TYPES };
  await Promise.all(types.map(type => ask(rationKeyOf(type), { listKey: type, ...options })));
}

const isKnown = (screen: ScreenKey | undefined): screen is ScreenKey => screen !== undefined;
/** Everybody of a category is in the register, and most are in a ration list too. */
const listsOf = (type: Type): ScreenKey[] => [listKeyOf(type), rationKeyOf(type)].filter(isKnown);

/** Somebody has joined a category. Who has more such news to come asks for its lists later, by `renewCategory`. */
export const outdateCategory = (type: Type): void => listsOf(type).forEach(screen => outdate(stateOf(screen)));

/** Somebody has joined a category, and only the back end knows her record. She can be given her ration today. */
export function renewCategory(type: Type): void {
  outdateCategory(type);
  void askForList(type);
  void askForRationLists({ types: [type!], isAhead: true });
}

/** Has a ration list fetched that is known to be wrong: now, in the background, or at the first request with a network. */
export function renewRationList(type: Type): void {
  const screen = rationKeyOf(type);
  if (!screen) return;
  outdate(stateOf(screen));
  void askForRationLists({ types: [type!], isAhead: true });
}

const held = (): DataState => appStore.getState().data;
const rowsOf = (screen: ScreenKey | undefined) => screen && held().data[screen];
const rationRowsOf = (screen: ScreenKey | undefined) => {
  const list = rowsOf(screen);
  return list && rowsOfToday(list);
};

/** Undefined while the phone has no such list. */
export const listOf = (type: Type): ListRecord[] | undefined => rowsOf(listKeyOf(type));
export const rationListOf = (type: Type): ListRecord[] | undefined => rationRowsOf(rationKeyOf(type));

type IdField = 'id' | 'beneficiary_id';

/** Ids travel as numbers and as texts. A missing one matches nobody. */
export const recordOf = (type: Type, id: Id, field: IdField = 'id'): ListRecord | undefined =>
  id == null || id === '' ? undefined : listOf(type)?.find(record => String(record[field]) === String(id));

const useHeld = <Value>(read: () => Value): Value => useSyncExternalStore(appStore.subscribe, read);

function useRows(screen: ScreenKey | undefined, read = rowsOf) {
  return {
    list: useHeld(() => read(screen)),
    isLoading: useHeld(() => !!screen && !!held().loading[screen]),
    fault: useHeld(() => (screen && held().error[screen]) ?? undefined),
  };
}

export const useList = (type: Type) => useRows(listKeyOf(type));
export const useRationList = (type: Type) => useRows(rationKeyOf(type), rationRowsOf);
export const useRecord = (type: Type, id: Id, field: IdField = 'id') => useHeld(() => recordOf(type, id, field));

/** Whom a save or the servers change. Who isn't registered yet has no id, and is on no list. */
export interface Person {
  beneficiary_type?: Type;
  id?: Id;
}

/** Changes her in the register, and in the background in the ration list. Tells whether the register has changed; else it stays as it was. */
async function change(how: UpdateRequest['how'], type: Type, id: Id, inBackground = false): Promise<boolean> {
  const screen = listKeyOf(type);
  if (!screen || id == null || id === '') return false;
  const changed = new Promise<boolean>(onEnd =>
    appStore.dispatch(updateDataRequest({ screen, id, how, inBackground, lang: currentLanguage(), onEnd })),
  );
  renewRationList(type);
  return changed;
}

/**
 * Shows of her what the back end has by now; who is gone is taken off all lists. It is for what the servers do by themselves,
 * such as an eKYC on its own page or the match of a face: `savePerson` calls it for every save. `inBackground` is for a queue,
 * which may have many to tell of. It never rejects, and without a network the next opening of a list asks anew.
 */
export const refreshPerson = (type: Type, id: Id, { inBackground = false } = {}): Promise<boolean> =>
  change('refresh', type, id, inBackground);

/** The back end has taken her off the category: off its ration list and the attendance's too. */
export const removeRecord = (type: Type, id: Id): Promise<boolean> => change('remove', type, id);

/** The back end has taken her back into the category: onto its ration list too. */
export const addRecord = (type: Type, id: Id): Promise<boolean> => change('add', type, id);

/** Shows these rows as the category's ration list, at once; the stored copy stays. */
export function showRationList(type: Type, rows: ListRecord[]): void {
  const screen = rationKeyOf(type);
  if (screen) appStore.dispatch(fetchDataSuccess({ screen, data: rows }));
}

const DAILY_STATUS = 'SSAWCSTATUS_LIST';

/** An officer's figures of the day are kept like a list of one row. */
export const askForDailyStatus = (apiCall: FetchRequest['apiCall'], refresh: boolean): Promise<string | undefined> =>
  ask(DAILY_STATUS, { listKey: '', apiCall, refresh, showsUnstored: true });

export const useDailyStatus = () => useRows(DAILY_STATUS);

/** Also one that is on its way, which would stand for the new charge until midnight. */
export async function dropDailyStatus(): Promise<void> {
  forgetLists();
  outdate(stateOf(DAILY_STATUS));
  // Begun first: the phone writes in this order, and the new charge is among what follows.
  const dropped = Promise.all([outdatedNoted(), replaceList(DAILY_STATUS, [])]);
  appStore.dispatch(fetchDataSuccess({ screen: DAILY_STATUS, data: [] }));
  await dropped;
}

/** Counts saved entries into their rows, which closes them for the day: in the list shown, and in any that is on its way. */
export function showSavedEntries(type: string, entries: SavedEntry[]): void {
  const screen = rationKeyOf(type);
  if (screen) stateOf(screen).saved.push(...entries);
  showRationList(type, withEntries(rowsOf(screen) ?? [], entries));
}

/** Counts accepted entries into their stored rows. It never rejects; a full phone asks for the list again. */
export async function storeSentEntries(type: string, entries: SavedEntry[]): Promise<void> {
  const screen = rationKeyOf(type);
  if (screen) await storeChangedRows(screen, row => withEntries([row], entries)[0]);
}

/** The same, but ends as soon as they are noted: the worker doesn't wait for faces that are being stored. */
export async function keepSentEntries(type: string, entries: SavedEntry[]): Promise<void> {
  const stored = storeSentEntries(type, entries);
  const noted = noteSentEntries(type, entries);
  void Promise.all([noted, stored])
    .then(([name]) => keyValueStore.removeItem(name))
    .catch(() => undefined);
  await Promise.race([stored, noted.catch(() => stored)]);
}

/**
 * Changes these categories at the back end. An app that is closed before `work` has ended asks for their lists again: from the
 * moment on at which `outdatedNoted` ends, so what the phone mustn't miss is sent only then.
 */
export const whileListsChange = <Result>(types: readonly Type[], work: () => Promise<Result>): Promise<Result> =>
  whileChanging(types.flatMap(listsOf), work);
