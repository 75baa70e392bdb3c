import dayjs from 'dayjs';
import { keyValueStore } from '../platform/keyValueStore';

const entryOf = (key: string): string => `api_expiry_${key}`;

/** The centre's open state, asked of the back end once a day. */
export const cacheApiKeys = { awcOpenStatusOnline: 'awcOpenStatusOnline' } as const;

/** Until when an answer is good for the day. Reckoned before asking: one that comes after midnight is yesterday's. */
export const nextMidnight = (): number => dayjs().add(1, 'day').startOf('day').valueOf();

export const setApiExpiryCache = (key: string, until: number): Promise<void> => keyValueStore.setItem(entryOf(key), String(until));

/**
 * Lets `decide` know whether to ask the back end or to use what is stored. After a good answer it commits until when
 * that is good; without a commit the next call is told to ask again.
 */
export async function determineApiOrCache(
  key: string,
  decide: (fetchNow: boolean, commit: (until: number) => Promise<void>) => Promise<void>,
  force = false,
): Promise<void> {
  const expiry = Number(await keyValueStore.getItem(entryOf(key)));
  // A mark beyond the next midnight was made while the phone's clock was ahead.
  const fetchNow = force || !(expiry > Date.now() && expiry <= nextMidnight());
  await decide(fetchNow, async until => {
    if (fetchNow) await setApiExpiryCache(key, until);
  });
}

export async function clearApiCache(keys: string[] = Object.values(cacheApiKeys)): Promise<void> {
  await Promise.all(keys.map(key => keyValueStore.removeItem(entryOf(key))));
}
