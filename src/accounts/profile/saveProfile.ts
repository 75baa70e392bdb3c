import { dataOf, holds, postSave } from '../../core/request';
import { readSession } from '../../core/session';
import { entriesOfProfile, updates, type Entries } from './entries';
import { loadProfile, type Profile, type Who } from './records';

/** Stores the entries over the profile, or makes that of a helper who has none yet. */
export async function saveProfile(who: Who, entries: Entries) {
  const session = (await readSession())!;
  const requestFor = (id: Entries['id']) => updates[who]({ ...entries, id }, session);
  const { id, ...sent } = { ...entries, email: entries.email.toLowerCase() };
  const lookUp = async () => {
    const profile = dataOf(await loadProfile(who));
    return holds(entriesOfProfile(profile), sent) ? profile : undefined;
  };

  const [url, body] = requestFor(id);
  return postSave<unknown, Profile | undefined>(url, body, lookUp, {
    record: `${who}'s profile`,
    correct(profile) {
      const [url, payload] = requestFor(profile.id ?? id);
      return { url, payload };
    },
  });
}
