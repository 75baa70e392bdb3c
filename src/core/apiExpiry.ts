import dayjs from 'dayjs';
import { keyValueStore } from '../platform/keyValueStore';

const entryOf = (key: string): string => `api_expiry_${key}`;

/** Until when an answer is good for the day. Reckoned before asking: one that comes after midnight is yesterday's. */
export const nextMidnight = (): number => dayjs().add(1, 'day').startOf('day').valueOf();

/** What lies beyond the next midnight was noted while the phone's clock was ahead. */
export const isGood = (until: number): boolean => until > Date.now() && until <= nextMidnight();

/** Until when the answer that the phone holds is good; 0 when the back end is to be asked. */
export async function goodUntil(key: string): Promise<number> {
  const until = Number(await keyValueStore.getItem(entryOf(key)));
  return isGood(until) ? until : 0;
}

let notes = new Map<string, number>();
let writing: Promise<void> = Promise.resolve();
let lastOutdated: Promise<void> = writing;

async function writeNotes(): Promise<void> {
  const noted = [...notes];
  notes = new Map();
  const outdated = noted.filter(([, until]) => until === 0).map(([key]) => entryOf(key));
  const good = noted.filter(([, until]) => until > 0);
  await Promise.all([
    outdated.length > 0 && keyValueStore.removeItem(...outdated),
    ...good.map(([key, until]) => keyValueStore.setItem(entryOf(key), String(until))),
  ]);
}

/**
 * Notes until when the answer that the phone holds is good; 0 when it no longer is. A save makes several lists outdated at once,
 * and a worker waits until the phone has noted that, so it takes one write.
 */
export function noteGoodUntil(key: string, until: number): Promise<void> {
  if (notes.size === 0) writing = Promise.resolve().then(writeNotes);
  notes.set(key, until);
  if (until === 0) lastOutdated = writing;
  return writing;
}

/**
 * Ends once the phone has noted which answers are outdated by now. A save that has changed them is told as done only then: the
 * app may be closed right after.
 */
export const outdatedNoted = (): Promise<void> => lastOutdated.catch(() => undefined);
