import dayjs from 'dayjs';
import { keyValueStore } from '../platform/keyValueStore';

const entryOf = (key: string): string => `api_expiry_${key}`;

/** The centre's open state, asked of the back end once a day. */
export const cacheApiKeys = { awcOpenStatusOnline: 'awcOpenStatusOnline' } as const;

/** For an answer that is good for the rest of the day. */
export const millisTillMidnight = (): number => dayjs().add(1, 'day').startOf('day').diff();

export const setApiExpiryCache = (key: string, duration: number): Promise<void> =>
  keyValueStore.setItem(entryOf(key), String(Date.now() + duration));

/**
 * Lets `decide` know whether to ask the back end or to use what is stored. After a good answer it commits for how many
 * milliseconds that is good; without a commit the next call is told to ask again.
 */
export async function determineApiOrCache(
  key: string,
  decide: (fetchNow: boolean, commit: (duration: number) => Promise<void>) => Promise<void>,
  force = false,
): Promise<void> {
  const left = Number(await keyValueStore.getItem(entryOf(key))) - Date.now();
  // A mark beyond the next midnight was made while the phone's clock was ahead.
  const fetchNow = force || !(left > 0 && left <= millisTillMidnight());
  await decide(fetchNow, async duration => {
    if (fetchNow) await setApiExpiryCache(key, duration);
  });
}

export async function clearApiCache(keys: string[] = Object.values(cacheApiKeys)): Promise<void> {
  await Promise.all(keys.map(key => keyValueStore.removeItem(entryOf(key))));
}
