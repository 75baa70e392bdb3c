import dayjs from 'dayjs';
import { keyValueStore } from '../platform/keyValueStore';
import { sessionValue } from './store/sharedValue';

const entryOf = (key: string): string => `api_expiry_${key}`;

/** The centre's open state, asked of the back end once a day. */
export const cacheApiKeys = { awcOpenStatusOnline: 'awcOpenStatusOnline' } as const;

/** Until when an answer is good for the day. Reckoned before asking: one that comes after midnight is yesterday's. */
export const nextMidnight = (): number => dayjs().add(1, 'day').startOf('day').valueOf();

interface Changing {
  changes: number;
  until: Promise<number>;
}

/** The answers whose stored copy is being changed. Their expiry isn't on the phone meanwhile. */
const changing = sessionValue<Partial<Record<string, Changing>>>({});

const expiryOf = async (key: string): Promise<number> => changing.get()[key]?.until ?? Number(await keyValueStore.getItem(entryOf(key)));

export async function setApiExpiryCache(key: string, until: number): Promise<void> {
  const entry = changing.get()[key];
  if (entry) entry.until = Promise.resolve(until);
  else await keyValueStore.setItem(entryOf(key), String(until));
}

/**
 * Lets `decide` know whether to ask the back end or to use what is stored. After a good answer it commits until when
 * that is good; without a commit the next call is told to ask again.
 */
export async function determineApiOrCache(
  key: string,
  decide: (fetchNow: boolean, commit: (until: number) => Promise<void>) => Promise<void>,
  force = false,
): Promise<void> {
  const expiry = await expiryOf(key);
  // A mark beyond the next midnight was made while the phone's clock was ahead.
  const fetchNow = force || !(expiry > Date.now() && expiry <= nextMidnight());
  await decide(fetchNow, async until => {
    if (fetchNow) await setApiExpiryCache(key, until);
  });
}

let lastRemoval: Promise<unknown> = Promise.resolve();
let leaving: { keys: string[]; removal: Promise<void> } | undefined;

/** A save makes several lists outdated at once, and a worker waits for the phone to note that: it takes one write. */
function remove(key: string): Promise<void> {
  if (!leaving) {
    const keys: string[] = [];
    const removal = Promise.resolve().then(() => {
      leaving = undefined;
      return keyValueStore.removeItem(...keys.map(entryOf));
    });
    leaving = { keys, removal };
    lastRemoval = removal.catch(() => undefined);
  }
  leaving.keys.push(key);
  return leaving.removal;
}

/**
 * Ends once the phone has noted which answers are outdated by now. A save that has changed them is told as done only then: the
 * app may be closed right after.
 */
export const outdatedNoted = (): Promise<unknown> => lastRemoval;

export async function clearApiCache(keys: string[] = Object.values(cacheApiKeys)): Promise<void> {
  await Promise.all(
    keys.map(key => {
      const entry = changing.get()[key];
      if (entry) entry.until = Promise.resolve(0);
      return remove(key);
    }),
  );
}

/** Takes the expiry off the phone until `change` has ended: an app that is closed before that asks the back end anew. */
export async function whileChanging<Result>(key: string, change: () => Promise<Result>): Promise<Result> {
  let entry = changing.get()[key];
  if (!entry) {
    // Nothing stored, and nothing that can be read, counts as expired.
    entry = { changes: 0, until: expiryOf(key).catch(() => 0) };
    changing.set({ ...changing.get(), [key]: entry });
    void remove(key).catch(() => undefined);
  }
  entry.changes += 1;
  try {
    return await change();
  } finally {
    entry.changes -= 1;
    void putBack(key, entry);
  }
}

async function putBack(key: string, entry: Changing): Promise<void> {
  const known = entry.until;
  const until = await known;
  // Another change may have begun meanwhile, or a sign-out.
  if (entry.changes > 0 || changing.get()[key] !== entry) return;
  if (entry.until !== known) return putBack(key, entry);
  changing.set({ ...changing.get(), [key]: undefined });
  if (until) await setApiExpiryCache(key, until).catch(() => undefined);
}
