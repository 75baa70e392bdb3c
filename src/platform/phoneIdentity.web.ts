import { get, set } from 'idb-keyval';

/** A browser has no identity of its own: it gets one at its first visit, which a sign-out leaves. */
async function browserId(): Promise<string> {
  const known = await get<string>('browserId');
  if (known) return known;
  const made = crypto.randomUUID();
  await set('browserId', made);
  return made;
}

export const phoneIdentity = async () => ({
  system: 'Browser',
  deviceClass: 'Desktop',
  uniqueId: await browserId(),
  brand: 'Browser',
});
