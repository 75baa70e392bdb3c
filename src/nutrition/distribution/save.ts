import { outdatedNoted } from '../../core/apiExpiry';
import type { FilteredResponse } from '../../core/envelope';
import { isOnline } from '../../core/network';
import { Api, isOutage, noteSave, postSealed, SOMETHING_WRONG } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { onSignOut } from '../../core/signOut';
import { appStore } from '../../core/store/appStore';
import { apiInfo } from '../../core/store/userSlice';
import { inSession, withLimit } from '../../core/timing';
import { systemAlert } from '../../platform/alert';
import { isHidden } from '../../platform/appInFront';
import { queueDistribution, type DistributionType } from '../../storage/cache/distributionQueue';
import { keepSentEntries, renewRationList, showSavedEntries, whileListsChange } from '../../storage/cache/lists';
import { noteRations } from '../../storage/day/rationRecords';
import { countUnsent } from '../../storage/sync/unsentRecords';
import { closeOverlay } from '../../ui/headers';
import type { ThrHcmEntry } from '../entry';

/** There was no network, another app was in front, no answer came (in time), or the post couldn't be made. */
type Reason = 'offline' | 'hidden' | 'noAnswer' | 'fault';

export type Outcome =
  | { type: 'sent' }
  | { type: 'refused'; message: string }
  /** The entries wait on the phone. */
  | { type: 'queued'; because: Reason }
  | { type: 'notStored' };

const NO_NETWORK = 'Network is not reachable.';

function messageOf({ data }: FilteredResponse): string {
  const messages = Object.values<{ message?: string }>(data.errors ?? {}).map(error => error?.message);
  if (messages.length > 0) return messages.join(',');
  return (Number(data.status_code) === 400 && data.data?.message) || data.message || SOMETHING_WRONG;
}

/** The posts under way. One that ends its worker's session was refused with it: the entries wait for the next sign-in. */
const guards = new Set<AbortController>();
onSignOut({ begin: () => guards.forEach(guard => guard.abort()) });

/** Undefined when nobody has judged them: after an outage, or when the guard ran out, with which the post is called off. */
async function post(entries: ThrHcmEntry[], date: string, guardMs?: number): Promise<Outcome | undefined> {
  const { awc_id, aww_id, state_id, district_id } = sessionIds();
  const body = { awc_id, aww_id, state_id, data_entered_date: date, district_id, data: entries, offline_mode: 0 };
  const guard = new AbortController();
  guards.add(guard);
  const timer = guardMs && setTimeout(() => guard.abort(), guardMs);
  const ranOut = new Promise<undefined>(resolve => guard.signal.addEventListener('abort', () => resolve(undefined)));
  const answer = withLimit(postSealed(Api.SET_HCM_THR5, body, { lang: 'en', signal: guard.signal }));
  const reply = await Promise.race([ranOut, answer]).finally(() => {
    clearTimeout(timer);
    guards.delete(guard);
  });

  if (guard.signal.aborted || !reply || isOutage(reply)) return undefined;
  return reply.error ? { type: 'refused', message: messageOf(reply) } : { type: 'sent' };
}

async function sendOrQueue(category: DistributionType, entries: ThrHcmEntry[], guardMs?: number): Promise<Outcome> {
  const date = entries[0].data_entered_date;
  let because: Reason = isOnline() ? 'hidden' : 'offline';
  // An app that isn't in front may be ended before the answer comes.
  if (isOnline() && !isHidden()) {
    appStore.dispatch(apiInfo({ apicall: true, overLayDisplay: true }));
    try {
      await outdatedNoted();
      const outcome = await post(entries, date, guardMs);
      if (outcome?.type === 'sent') {
        showSavedEntries(category, entries);
        // Else she would be offered it again after a restart.
        await keepSentEntries(category, entries);
      }
      if (outcome) return outcome;
      because = 'noAnswer';
    } catch {
      because = 'fault';
    }
  }

  try {
    await queueDistribution(category, date, entries);
  } catch {
    // It may be only the answer that was lost.
    renewRationList(category);
    return { type: 'notStored' };
  }
  showSavedEntries(category, entries);
  // The queue has them; a day's record that is missing is written by the next sync.
  void noteRations(category, entries, entries, date).then(countUnsent, () => undefined);
  return { type: 'queued', because };
}

function tell(outcome: Outcome): void {
  const showFailure = (errorMsg: string) => void appStore.dispatch(apiInfo({ apicall: false, error: true, errorMsg }));
  if (outcome.type === 'sent') return void appStore.dispatch(apiInfo({ apicall: false, isSuccess: 'dataUpdated' }));
  if (outcome.type === 'refused') return showFailure(outcome.message);
  if (outcome.type === 'queued' && outcome.because === 'noAnswer') return showFailure(NO_NETWORK);
  closeOverlay();
  systemAlert(outcome.type === 'queued' && outcome.because !== 'fault' ? 'Data saved successfully' : 'unable to save data');
}

/**
 * Saves one day's entries of a category and tells the worker how it went. Whatever was sent or queued closes its rows.
 * What gets no answer, or with a guard none within that time, is queued instead.
 */
export async function saveEntries(category: DistributionType, entries: ThrHcmEntry[], guardMs?: number): Promise<Outcome> {
  const saving = whileListsChange([category], () => sendOrQueue(category, entries, guardMs));
  // A logout waits for it. No screen's load does.
  noteSave(saving, 'rations');
  const outcome = await inSession(saving);
  tell(outcome);
  return outcome;
}
