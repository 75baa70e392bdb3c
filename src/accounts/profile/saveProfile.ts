import { dataOf, holds, postSave } from '../../core/request';
import { readSession } from '../../core/session';
import { entriesOfProfile, updates, type Entries } from './entries';
import { loadProfile, type Profile, type Who } from './records';

/** Stores the entries over the profile, or makes that of a helper who has none yet. */
export async function saveProfile(who: Who, entries: Entries) {
  const session = (await readSession())!;
  const requestFor = (id: Entries['id']) => updates[who]({ ...entries, id }, session);
  // A first helper's form knows nothing of the centre, which the back end fills in.
  const { id, centreName, centreCode, centreType, ...entered } = { ...entries, email: entries.email.toLowerCase() };
  const lookUp = async () => {
    const profile = dataOf(await loadProfile(who));
    return holds(entriesOfProfile(profile), entered) ? profile : undefined;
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
