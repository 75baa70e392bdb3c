import dayjs from 'dayjs';
import { isOnline } from '../core/network';

// Faces on their way to the phone. All lists share five places, and what several of them miss is fetched once.

export type Time = string | null | undefined;

interface Source {
  address: string;
  /** The address is signed for a time: a refusal after that may only say that it is over. */
  goodUntil: number;
}

/** Undefined when the face may still be had another time. */
export type End = 'kept' | 'refused' | undefined;

export interface Fetch {
  /** The verification that the face belongs to. */
  time: Time;
  source: Source;
  work: Promise<End>;
}

/** By what the phone keeps under it: somebody's photo or vector. */
const underWay = new Map<string, Fetch>();

export const fetchesUnderWay = (): ReadonlyMap<string, Fetch> => new Map(underWay);

/**
 * Joins a fetch of the same face, also one that has ended since the caller looked what the phone has (`seen`), and tries once
 * more when that fails. Another face of the same name comes after the one before. Each caller's `note` is called once the
 * face is kept.
 */
export async function fetchOnce(
  name: string,
  { time, source }: Pick<Fetch, 'time' | 'source'>,
  seen: ReadonlyMap<string, Fetch> | undefined,
  fetchIt: (mine: Fetch, isLatest: () => boolean) => Promise<End>,
  note = async (): Promise<void> => undefined,
): Promise<End> {
  const noted = async (end: End) => {
    if (end === 'kept') await note();
    return end;
  };
  const isOf = (fetch: Fetch | undefined) => fetch !== undefined && fetch.time === time;
  const before = underWay.get(name);
  const same = [before, seen?.get(name)].find(isOf);
  if (same) {
    // It may still wait for its turn, and by then need the newer address.
    same.source = source;
    const end = await same.work.then(noted);
    const isOver = underWay.has(name) && !isOf(underWay.get(name));
    // Without `seen` it was the second try already, begun by another that had joined.
    return end || isOver || !seen ? end : fetchOnce(name, { time, source }, undefined, fetchIt, note);
  }
  const mine: Fetch = { time, source, work: Promise.resolve(undefined) };
  underWay.set(name, mine);
  const isLatest = () => underWay.get(name) === mine;
  mine.work = (before?.work ?? Promise.resolve())
    .then(() => fetchIt(mine, isLatest))
    .then(noted)
    .catch(() => undefined)
    .finally(() => isLatest() && underWay.delete(name));
  return mine.work;
}

/** Faces are served from 8 to 20 o'clock. */
export const areFacesServed = (hour: number): boolean => hour >= 8 && hour < 20;

/** What a refusal of the address means. */
export const refusalOf = (source: Source): End => (Date.now() < source.goodUntil && areFacesServed(dayjs().hour()) ? 'refused' : undefined);

const AT_ONCE = 5;

let running = 0;
/** What waits for a place. A match needs the vectors, so they go before the much larger photos. */
const waiting = { vector: [] as (() => void)[], photo: [] as (() => void)[] };
export type FaceKind = keyof typeof waiting;

/** Fetches as soon as fewer than five others do. Undefined when it failed. */
export async function whenPlaceIsFree<Result>(kind: FaceKind, fetchIt: () => Promise<Result>): Promise<Result | undefined> {
  if (running < AT_ONCE) running += 1;
  else await new Promise<void>(start => waiting[kind].push(start));
  try {
    return isOnline() ? await fetchIt() : undefined;
  } catch {
    return undefined;
  } finally {
    const next = waiting.vector.shift() ?? waiting.photo.shift();
    if (next) next();
    else running -= 1;
  }
}

/** What comes while one write runs goes together into the next. Rejects when a write has failed, as on a full phone. */
export function inBatches<Item>(write: (items: Item[]) => Promise<unknown>) {
  const unwritten: Item[] = [];
  let writing: Promise<void> | undefined;
  const writeAll = async () => {
    const faults: unknown[] = [];
    while (unwritten.length > 0) await write(unwritten.splice(0)).catch(fault => faults.push(fault));
    writing = undefined;
    if (faults.length > 0) throw faults[0];
  };
  return (item: Item): Promise<void> => {
    unwritten.push(item);
    return (writing ??= Promise.resolve().then(writeAll));
  };
}
