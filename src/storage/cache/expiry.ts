import dayjs from 'dayjs';
import { keyValueStore } from '../../platform/keyValueStore';

const entryOf = (key: string) => `api_expiry_${key}`;

/**
 * A list fetched today is good until midnight. The new expiry is written before `fetch` runs, so that requests made
 * meanwhile are served from the cache; a failed fetch puts the old one back, so that the next opening asks again.
 */
export async function oncePerDay(key: string, fetch: () => Promise<void>, otherwise: () => Promise<void>) {
  const before = await keyValueStore.getItem(entryOf(key));
  if (Number(before) > Date.now()) return otherwise();

  await keyValueStore.setItem(entryOf(key), String(dayjs().add(1, 'day').startOf('day').valueOf()));
  try {
    await fetch();
  } catch (error) {
    if (before === null) await keyValueStore.removeItem(entryOf(key));
    else await keyValueStore.setItem(entryOf(key), before);
    throw error;
  }
}
