import { sessionValue } from '../store/sharedValue';
import { limited } from '../timing';

/** Looks for the record with the values that are being sent. It gives that record, or true, when the back end holds it. */
export type LookUp<Found = unknown> = () => Promise<Found | false | null | undefined>;

type Stage =
  | 'under way'
  /** Only a look-up tells what the back end holds of it: its answer was lost, or another save may have corrected it. */
  | 'in doubt'
  | 'accepted'
  /** Another save was held back for it, which told the worker that it has arrived. It holds back no more. */
  | 'told'
  /** Refused, or another one has taken its place. */
  | 'over';

/** What later saves of the same record must know of one. */
export interface Save {
  record: string;
  /** Equal where the same was entered. */
  key: string;
  /** When the worker began to enter it: of what arrived later she may not know. */
  since: number;
  /** An equal one that she enters once she knows of this is another record, such as a second delivery on one day. */
  addsUp: boolean;
  stage: Stage;
  /** Who or what it changes; undefined where that isn't told. */
  about: string | undefined;
  /** When she could know that it has arrived. All presses that send the same record again share it. */
  known: { at: number };
  lookUp: Promise<LookUp | undefined>;
  reply: Promise<unknown>;
}

/** In the order in which they were pressed. */
const journal = sessionValue<readonly Save[]>([]);

/** What was accepted matters to a form that was opened before, and only where an equal one would add up. */
const isKept = ({ stage, addsUp }: Save) => stage !== 'over' && (stage !== 'accepted' || addsUp);

export function setStage(stage: Stage, ...saves: Save[]): void {
  for (const save of saves) {
    save.stage = stage;
    if (save.addsUp && (stage === 'accepted' || stage === 'told')) save.known.at = Math.min(save.known.at, Date.now());
  }
  const held = journal.get();
  // One that was accepted may have left it. A correction that has waited for it brings it back, as the oldest.
  journal.set([...saves.filter(save => !held.includes(save)), ...held].filter(isKept));
}

let begunSoFar = 0;

/** Notes it, and forgets it when its reply leaves nothing to reckon with. */
export function begin(save: Save): void {
  begunSoFar += 1;
  journal.set([...journal.get(), save]);
  const end = () => save.stage === 'under way' && setStage('over', save);
  save.reply.then(end, end);
}

/**
 * Those of the same record of which the worker may have known nothing when she began to enter this: they have arrived since, or
 * may yet.
 */
export const savesBefore = ({ record, key, since }: Pick<Save, 'record' | 'key' | 'since'>): Save[] =>
  journal
    .get()
    .filter(one => one.record === record || one.key === key)
    .filter(one => one.known.at > since && (one.stage !== 'told' || one.key === key));

/**
 * What the worker has pressed to save, and in which feature or part of one. It may upload a photo, or ask for the newest record,
 * before it sends anything.
 */
const begun = sessionValue<readonly { work: Promise<unknown>; place: unknown }[]>([]);

/** A photo takes minutes on a slow line. What takes longer may never end, and must keep nobody waiting. */
const LONGEST_MS = 900_000;

export function noteSave(work: Promise<unknown>, place?: unknown): void {
  const own = { work: limited(work, LONGEST_MS), place };
  begun.set([...begun.get(), own]);
  const end = () => begun.set(begun.get().filter(one => one !== own));
  own.work.then(end, end);
  // The limit tells it some moments later. What follows the save would count as asked during it, and be asked twice.
  work.then(end, end);
}

/** With `about` without those that change somebody or something else, whose photo may take long. */
const repliesAwaited = (about?: string) =>
  journal
    .get()
    .filter(one => one.stage === 'under way' && (about === undefined || one.about === undefined || one.about === about))
    .map(({ reply }) => reply);
const endOf = (saves: Promise<unknown>[]) => (saves.length > 0 ? Promise.allSettled(saves) : undefined);

const underWay = (besides?: string) => [
  ...begun.get().flatMap(({ work, place }) => (besides && place === besides ? [] : [work])),
  ...repliesAwaited(),
];

/**
 * Resolves when the saves that have begun have ended, `besides` those of one part; undefined while there are none. No save may wait
 * for it, as it is one.
 */
export const savesUnderWay = (besides?: string): Promise<unknown> | undefined => endOf(underWay(besides));

/** The same for the first of them that ends: another one's photo may take minutes more. */
export function nextSaveEnd(): Promise<unknown> | undefined {
  const saves = underWay();
  return saves.length > 0 ? Promise.race(saves).catch(() => undefined) : undefined;
}

const isAnyIn = (saves: readonly { place: unknown }[], place: unknown) => saves.some(one => !one.place || one.place === place);

/** Whether a save is under way that was pressed in this feature or part, or outside of any. */
export const isSavingIn = (place: unknown): boolean => isAnyIn(begun.get(), place);
export const useIsSavingIn = (place: unknown): boolean => isAnyIn(begun.useValue(), place);

/** The latest of each person or thing. */
const corrections = sessionValue<Record<string, Promise<unknown>>>({});

/** Lets the corrections that are `about` the same arrive in the order in which they were pressed, also where one waits for a photo. */
export function saveInTurn<Outcome>(about: string, save: () => Promise<Outcome>): Promise<Outcome> {
  const own = Promise.allSettled([corrections.get()[about]]).then(save);
  corrections.set({ ...corrections.get(), [about]: own });
  return own;
}

/** The answer to `ask`, which no save has made old by the time it comes. */
async function newest<Data>(about: string, ask: () => Promise<Data>): Promise<Data> {
  const before = begunSoFar;
  await endOf(repliesAwaited(about));
  const data = await ask();
  return begunSoFar === before ? data : newest(about, ask);
}

/**
 * The same for a save that sends the newest record back with its changes: it asks for that once the saves before it that are `about`
 * the same have arrived, and once more where another one has begun meanwhile.
 */
export const correctInTurn = <Data, Outcome>(
  about: string,
  askNewest: () => Promise<Data>,
  save: (data: Data) => Promise<Outcome>,
): Promise<Outcome> => saveInTurn(about, () => newest(about, askNewest).then(save));
