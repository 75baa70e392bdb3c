import { dataOf, holds, postSave } from '../../core/request';
import { readSession } from '../../core/session';
import { entriesOfProfile, updates, type Entries } from './entries';
import { loadProfile, type Profile, type Who } from './records';

/** Stores the entries over the profile, or makes that of a helper who has none yet. */
export async function saveProfile(who: Who, entries: Entries) {
  const session = (await readSession())!;
  const requestFor = (all: Entries) => {
    const [url, payload] = updates[who](all, session);
    return { url, payload };
  };
  // A first helper's form knows nothing of the centre, which the back end fills in.
  const { id, centreName, centreCode, centreType, ...entered } = { ...entries, email: entries.email.toLowerCase() };
  const lookUp = async () => {
    const profile = dataOf(await loadProfile(who));
    return holds(entriesOfProfile(profile), entered) ? profile : undefined;
  };

  const { url, payload } = requestFor(entries);
  return postSave<unknown, Profile | undefined>(url, payload, lookUp, {
    record: `${who}'s profile`,
    correct: profile => requestFor({ ...entriesOfProfile(profile), ...entered }),
  });
}
