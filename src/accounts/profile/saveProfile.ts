import { dataOf, holds, nextCorrects, ONE_AT_MOST, postSave } from '../../core/request';
import { readSession } from '../../core/session';
import { entriesInForm, updates, type Entries } from './entries';
import { loadProfile, type Profile, type Who } from './records';

type Stored = Profile | null | undefined;

/** Stores what she has changed over the profile, or makes that of a helper who has none yet. */
export async function saveProfile(who: Who, stored: Stored, changes: Partial<Entries>) {
  const session = (await readSession())!;
  const requestOver = (profile: Stored) => {
    const [url, payload] = updates[who](entriesInForm(profile, changes), session);
    return { url, payload };
  };
  const entered = { ...changes, ...(changes.email && { email: changes.email.toLowerCase() }) };
  const lookUp = async () => {
    const profile = dataOf(await loadProfile(who));
    return holds(entriesInForm(profile, {}), entered) ? profile : undefined;
  };

  const { url, payload } = requestOver(stored);
  // An earlier correction that is still on its way stays.
  return postSave(url, payload, lookUp, nextCorrects(`${who}'s profile`, requestOver, ONE_AT_MOST));
}
