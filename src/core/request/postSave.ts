import { md5Encrypt, type FilteredResponse } from '../envelope';
import { sessionValue } from '../store/sharedValue';
import { withLimit } from '../timing';
import { isOutage } from './answers';
import { postSealed, postSupervision, type CallOptions, type SupervisionReply } from './calls';

/** How long the worker waits for a look-up. */
const LOOK_UP_MS = 10_000;

/** Looks whether the back end holds the record with the values that are being sent. */
type IsStored = () => Promise<boolean>;

/** The saves whose answer was lost: nobody knows whether they have arrived. */
const inDoubt = sessionValue<readonly string[]>([]);

/** A second press sends the same record, whatever the time has become. */
const TIMES = ['time', 'created_at', 'updated_at'];
const keyOf = (url: string, payload: object) =>
  url + md5Encrypt(JSON.stringify(payload, (name, value) => (TIMES.includes(name) ? undefined : value)));

const textOf = (value: unknown) => String(value ?? '');

/** Whether the record has all of these values. Servers send a number as a number or as its text, and nothing as null or "". */
export const holds = (record: object | null | undefined, values: object): boolean =>
  Boolean(record) && Object.entries(values).every(([name, value]) => textOf((record as Record<string, unknown>)[name]) === textOf(value));

/**
 * Sends a save that mustn't arrive twice. When its answer is lost, the record is looked up: at once, and around the next
 * try of the same save, since a refusal may tell that the first one has arrived, or that it never has. Undefined when it
 * was found.
 */
async function sendOnce<Reply>(
  key: string,
  isStored: IsStored,
  send: () => Promise<Reply>,
  outcomeOf: (reply: Reply) => 'accepted' | 'refused' | 'lost',
): Promise<Reply | undefined> {
  const wasLost = inDoubt.get().includes(key);
  const mark = (isInDoubt: boolean) => inDoubt.set([...inDoubt.get().filter(other => other !== key), ...(isInDoubt ? [key] : [])]);
  const hasArrived = async () => {
    const isThere = (await withLimit(isStored(), LOOK_UP_MS).catch(() => false)) === true;
    mark(!isThere);
    return isThere;
  };

  if (wasLost && (await hasArrived())) return undefined;
  const reply = await send();
  const outcome = outcomeOf(reply);
  if (outcome === 'lost' || (outcome === 'refused' && wasLost)) return (await hasArrived()) ? undefined : reply;
  mark(false);
  return reply;
}

const FOUND: FilteredResponse = { error: false, data: { status_code: 200 }, statusText: '', errors: null };

/**
 * `postSealed` for a save that mustn't arrive twice. `isStored` compares all that the worker can change, or a corrected
 * second try would pass for saved. A save that was found counts as accepted; its reply has no data.
 */
export async function postSave<Data = any>(
  url: string,
  payload: object,
  isStored: IsStored,
  options?: CallOptions,
): Promise<FilteredResponse<Data>> {
  const outcomeOf = (reply: FilteredResponse) => (isOutage(reply) ? 'lost' : reply.error ? 'refused' : 'accepted');
  return (await sendOnce(keyOf(url, payload), isStored, () => postSealed<Data>(url, payload, options), outcomeOf)) ?? FOUND;
}

/** The same for the supervision back end. */
export async function postSupervisionSave<Data = any>(url: string, payload: object, isStored: IsStored): Promise<SupervisionReply<Data>> {
  const outcomeOf = ({ failed, status }: SupervisionReply) => (!failed ? 'accepted' : status >= 200 && status < 500 ? 'refused' : 'lost');
  const reply = await sendOnce(keyOf(url, payload), isStored, () => postSupervision<Data>(url, payload), outcomeOf);
  return reply ?? { failed: false, status: 200, message: '' };
}
