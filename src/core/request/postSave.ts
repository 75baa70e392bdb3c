import { md5Encrypt, NetworkErrorCode, type FilteredResponse } from '../envelope';
import { sessionValue } from '../store/sharedValue';
import { withLimit } from '../timing';
import { faultText, isOutage, isSupervisionOutage, isUnanswered } from './answers';
import { postSealed, postSupervision, type CallOptions, type SupervisionReply } from './calls';

/** How long the worker waits for a look-up that follows a lost answer. */
const LOOK_UP_MS = 10_000;

/** Looks for the record with the values that are being sent. It gives that record, or true, when the back end holds it. */
type LookUp<Found = unknown> = () => Promise<Found>;

interface Request {
  url: string;
  payload: object;
}

/** For a record that the worker may send again with other values: she corrects what has arrived, and adds no second one. */
export interface Correctable<Found> {
  /** Names the record, whatever its values. Where nothing of the record itself does: the `useId` of its form. */
  record?: string;
  /** What turns the record that has arrived into the one that is being sent; undefined where nothing can. */
  correct?: (arrived: NonNullable<Found>) => Request | undefined;
}

/** A save whose answer was lost: nobody knows whether it has arrived. */
interface Doubt {
  record: string;
  key: string;
  lookUp: LookUp;
}

const inDoubt = sessionValue<readonly Doubt[]>([]);

/** A second press sends the same record, whatever the time has become. */
const TIMES = ['time', 'created_at', 'updated_at'];
const keyOf = ({ url, payload }: Request) =>
  url + md5Encrypt(JSON.stringify(payload, (name, value) => (TIMES.includes(name) ? undefined : value)));

const textOf = (value: unknown) => String(value ?? '');

/** Whether the record has all of these values. Servers send a number as a number or as its text, and nothing as null or "". */
export const holds = (record: object | null | undefined, values: object): boolean =>
  Boolean(record) && Object.entries(values).every(([name, value]) => textOf((record as Record<string, unknown>)[name]) === textOf(value));

const SAVED_BEFORE = 'What you sent before has been saved already. Please check it before you add more.';

/** A back end that refuses to show the record has none. Rejects when it doesn't answer. */
const lookAgain = ({ lookUp }: Doubt) =>
  lookUp().catch(error => {
    if (isUnanswered(error)) throw error;
    return undefined;
  });

interface Save<Reply, Found> extends Request, Correctable<Found> {
  lookUp: LookUp<Found>;
  send: (url: string, payload: object) => Promise<Reply>;
  outcomeOf: (reply: Reply) => 'accepted' | 'refused' | 'lost';
  success: (found: unknown) => Reply;
  failure: (message: string, status: number) => Reply;
}

/**
 * Sends a save that mustn't arrive twice. When its answer is lost, the record is looked up: at once, and around the next
 * try, since a refusal may tell that the first one has arrived, or that it never has. As long as the look-up gets no answer
 * either, it isn't sent again.
 */
async function sendOnce<Reply, Found>(save: Save<Reply, Found>): Promise<Reply> {
  const key = keyOf(save);
  const { record = key, correct } = save;
  const isTry = (doubt: Doubt) => doubt.record === record || doubt.key === key;
  const tries = inDoubt.get().filter(isTry);
  // The first look-up of all knows how things stood before.
  const current = tries.find(doubt => doubt.key === key) ?? { record, key, lookUp: save.lookUp };
  const others = tries.filter(doubt => doubt !== current);
  const leaveInDoubt = (...doubts: Doubt[]) => inDoubt.set([...inDoubt.get().filter(doubt => !isTry(doubt)), ...doubts]);

  let request: Request | undefined = save;
  try {
    const found = tries.length > 0 && (await lookAgain(current));
    if (found) {
      leaveInDoubt();
      return save.success(found);
    }
    for (const other of correct ? others : []) {
      const arrived = await lookAgain(other);
      if (arrived) request = correct!(arrived as NonNullable<Found>);
    }
  } catch (error) {
    return save.failure(faultText(error), NetworkErrorCode);
  }
  if (!request) {
    leaveInDoubt();
    return save.failure(SAVED_BEFORE, 409);
  }

  const reply = await save.send(request.url, request.payload);
  const outcome = save.outcomeOf(reply);
  const isOpen = outcome === 'lost' || (outcome === 'refused' && tries.length > 0);
  const found = isOpen && (await withLimit(current.lookUp(), LOOK_UP_MS).catch(() => false));
  leaveInDoubt(...(isOpen && !found ? [...others, current] : []));
  return found ? save.success(found) : reply;
}

const replyOf = (error: boolean, data: FilteredResponse['data']): FilteredResponse => ({ error, data, statusText: '', errors: null });

/**
 * `postSealed` for a save that mustn't arrive twice. The look-up compares all that the worker can change, or a corrected
 * second try would pass for saved. A save that was found counts as accepted, and its reply brings what the look-up gave.
 */
export async function postSave<Data = any, Found = unknown>(
  url: string,
  payload: object,
  lookUp: LookUp<Found>,
  { record, correct, ...options }: CallOptions & Correctable<Found> = {},
): Promise<FilteredResponse<Data>> {
  return sendOnce<FilteredResponse<Data>, Found>({
    ...{ url, payload, lookUp, record, correct },
    send: (...request) => postSealed<Data>(...request, options),
    outcomeOf: answer => (isOutage(answer) ? 'lost' : answer.error ? 'refused' : 'accepted'),
    success: found => replyOf(false, { status_code: 200, data: found === true ? undefined : found }),
    failure: (message, status_code) => replyOf(true, { status_code, message }),
  });
}

/** The same for the supervision back end. */
export async function postSupervisionSave<Found>(
  url: string,
  payload: object,
  lookUp: LookUp<Found>,
  correctable?: Correctable<Found>,
): Promise<SupervisionReply> {
  return sendOnce<SupervisionReply, Found>({
    ...{ url, payload, lookUp, ...correctable },
    send: (...request) => postSupervision(...request),
    outcomeOf: reply => (isSupervisionOutage(reply) ? 'lost' : reply.failed ? 'refused' : 'accepted'),
    success: () => ({ failed: false, status: 200, message: '' }),
    failure: (message, status) => ({ failed: true, status, message }),
  });
}
