import { goodUntil, isGood, nextMidnight, noteGoodUntil } from '../../core/apiExpiry';
import { isOnline, network } from '../../core/network';
import { sessionValue } from '../../core/store/sharedValue';
import type { ScreenKey } from './cacheDatabase';
import type { FetchRequest } from './dataSlice';
import type { Step } from './listOrder';
import type { SavedEntry } from './rationEntries';

// When a list is asked for, and until when it is good.

/** What the phone's copy of a list is worth. */
export interface Copy {
  /**
   * `outdated`: it never came, is being asked for, or the back end has another by now. The next opening asks.
   * `lacksFaces`: it came, and its faces follow. The next opening asks, but the tracker, which asks ahead, rests for a while.
   * `good`: it stands for the back end's until midnight.
   */
  stage: 'outdated' | 'lacksFaces' | 'good';
  /** The first midnight after it was asked for. */
  midnight: number;
  /** Until when the tracker rests. */
  restsUntil: number;
}

export interface ListState {
  screen: ScreenKey;
  /** Each question, and each word that the list is wrong, begins a new one. So the answer to an older question makes nothing good. */
  copy: Copy;
  /** How many changes are under way that the back end may have, and the phone not yet. */
  changes: number;
  /** Until when the phone has noted it as good, for the next start; undefined while that isn't known. */
  noted?: number;
  /** Ends once that is known. Until then the copy may be better than it says. */
  isRead: Promise<void>;
  /** How many openings are asking the back end. */
  fetches: number;
  /** Somebody waits for them. */
  isAwaited: boolean;
  steps: Step[];
  /** The rations and meals saved since the start. An answer may lack those that were saved since it was asked for. */
  saved: SavedEntry[];
}

/** Faces can take long on a slow line, and some never come. The tracker asks for all lists at each return to it. */
const REST_MS = 300_000;

/** Whether an opening asks the back end, or shows what the phone has. */
export function asksBackEnd(
  { copy, fetches }: Pick<ListState, 'copy' | 'fetches'>,
  { refresh, isAhead }: Pick<FetchRequest, 'refresh' | 'isAhead'>,
): boolean {
  if (refresh) return true;
  // The answer on its way will do.
  if (fetches > 0) return false;
  if (copy.stage === 'good') return !isGood(copy.midnight);
  const rest = copy.restsUntil - Date.now();
  // It is longer when the phone's clock was set back.
  return !(isAhead && rest > 0 && rest <= REST_MS);
}

const lists = sessionValue<Partial<Record<ScreenKey, ListState>>>({});

/** What was asked for before a sign-out or a change of charge belongs to a place that this phone no longer shows. */
export const forgetLists = (): void => lists.set({});
export const isForgotten = (list: ListState): boolean => lists.get()[list.screen] !== list;

const outdated = (): Copy => ({ stage: 'outdated', midnight: nextMidnight(), restsUntil: 0 });

export function stateOf(screen: ScreenKey): ListState {
  const known = lists.get()[screen];
  if (known) return known;
  const list: ListState = {
    screen,
    copy: outdated(),
    changes: 0,
    isRead: Promise.resolve(),
    fetches: 0,
    isAwaited: false,
    steps: [],
    saved: [],
  };
  lists.set({ ...lists.get(), [screen]: list });
  list.isRead = readNote(list);
  return list;
}

async function readNote(list: ListState): Promise<void> {
  const { copy } = list;
  const midnight = await goodUntil(list.screen).catch(() => 0);
  list.noted ??= midnight;
  // Unless something has been asked or heard meanwhile.
  if (midnight && list.copy === copy) list.copy = { stage: 'good', midnight, restsUntil: 0 };
  note(list);
}

/**
 * Lets the phone note for the next start what follows from the list's state. While it is being changed it isn't noted as good:
 * an app that is closed meanwhile asks anew.
 */
function note(list: ListState): void {
  const until = list.copy.stage === 'good' && list.changes === 0 ? list.copy.midnight : 0;
  if (until === list.noted || isForgotten(list)) return;
  list.noted = until;
  noteGoodUntil(list.screen, until).catch(() => {
    // The phone is full. The state holds as long as the app runs, and the next change of it tries again.
    list.noted = undefined;
  });
}

/** The list is being asked for, or is known to be wrong. Gives the copy that an answer can make good. */
export function outdate(list: ListState): Copy {
  list.copy = outdated();
  note(list);
  return list.copy;
}

/** The answer is on the phone, with or without all faces. It counts unless something newer has been asked or heard since. */
export function hasCome(list: ListState, copy: Copy, isWhole: boolean): void {
  copy.stage = isWhole ? 'good' : 'lacksFaces';
  copy.restsUntil = Math.min(Date.now() + REST_MS, copy.midnight);
  note(list);
}

// A gap in the network may have kept faces away, which can be had as soon as it is back.
network.subscribe(() => {
  if (!isOnline()) for (const list of Object.values(lists.get())) list!.copy.restsUntil = 0;
});

/** Changes these lists at the back end, on the phone, or both. */
export async function whileChanging<Result>(screens: ScreenKey[], change: () => Promise<Result>): Promise<Result> {
  const changed = screens.map(stateOf);
  const count = (by: 1 | -1) => {
    for (const list of changed) {
      list.changes += by;
      note(list);
    }
  };
  count(1);
  try {
    return await change();
  } finally {
    count(-1);
  }
}
