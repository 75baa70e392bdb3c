import { md5Encrypt, NetworkErrorCode, type FilteredResponse } from '../envelope';
import { sessionValue } from '../store/sharedValue';
import { withLimit } from '../timing';
import { faultText, isOutage, isSupervisionOutage, isUnanswered } from './answers';
import { NO_ANSWER, postSealed, postSupervision, type CallOptions, type SupervisionReply } from './calls';

/** How long the worker waits for a look-up that follows a lost answer. */
const LOOK_UP_MS = 10_000;

/** A look-up before the next try may take as long as the slowest answer. */
const LATER_LOOK_UP_MS = 90_000;

/** Looks for the record with the values that are being sent. It gives that record, or true, when the back end holds it. */
type LookUp<Found = unknown> = () => Promise<Found>;

/** A promise where something must be counted before the save goes out. Without a look-up nobody can tell after a lost answer. */
type GivenLookUp<Found> = LookUp<Found> | Promise<LookUp<Found>> | undefined;

interface Request {
  url: string;
  payload: object;
}

/** For a record that the worker may send again with other values: she corrects what has arrived, and adds no second one. */
export interface Correctable<Found> {
  /**
   * Names the record, whatever its values, so that they arrive in the order in which she sent them. Where nothing of the
   * record itself does: the `useId` of its form.
   */
  record?: string;
  /** What turns the record that has arrived into the one that is being sent; undefined where nothing can. It needs a look-up. */
  correct?: (arrived: NonNullable<Found>) => Request | undefined;
  /**
   * When the worker began to enter it (`Date.now()`), for what adds up with each arrival. She may not know of what was
   * saved since, so that counts as if it were still under way.
   */
  enteredSince?: number;
  /** What the worker has entered, where the look-up can't tell which of the record's saves has arrived. */
  entered?: object;
}

interface Try {
  record: string;
  key: string;
  lookUp: Promise<LookUp | undefined>;
  /** When it was accepted, where another form of the same record may be open that was begun before. */
  endedAt?: number;
  /** She has been told that it has arrived, so it holds back no other. */
  isTold?: boolean;
}

/** A save that is under way, or was accepted at its `endedAt`. */
interface Sent extends Try {
  reply: Promise<unknown>;
}

const sent = sessionValue<readonly Sent[]>([]);
/** Those whose answers were lost: nobody knows whether they have arrived. */
const inDoubt = sessionValue<readonly Try[]>([]);

/** What the worker has pressed to save. It may upload a photo, or ask for the newest record, before it sends anything. */
const begun = sessionValue<readonly Promise<unknown>[]>([]);

export function noteSave(work: Promise<unknown>): void {
  begun.set([...begun.get(), work]);
  const end = () => begun.set(begun.get().filter(one => one !== work));
  work.then(end, end);
}

const repliesAwaited = () => sent.get().flatMap(({ endedAt, reply }) => (endedAt === undefined ? [reply] : []));
const endOf = (saves: Promise<unknown>[]) => (saves.length > 0 ? Promise.allSettled(saves) : undefined);

const correction = sessionValue<Promise<unknown>>(Promise.resolve());

/** For a save that first asks for the newest record: it does so once those before it have arrived. */
export function correctInTurn<Outcome>(correct: () => Promise<Outcome>): Promise<Outcome> {
  const own = Promise.allSettled([correction.get()])
    .then(() => endOf(repliesAwaited()))
    .then(correct);
  correction.set(own);
  return own;
}

/** Resolves when the saves that have begun have ended; undefined while there are none. No save may wait for it, as it is one. */
export const savesUnderWay = (): Promise<unknown> | undefined => endOf([...begun.get(), ...repliesAwaited()]);

/** A second press sends the same record, whatever the time has become. */
const TIMES = ['time', 'created_at', 'updated_at', 'update_b_uniqueid'];
const keyOf = ({ url, payload }: Request) =>
  url + md5Encrypt(JSON.stringify(payload, (name, value) => (TIMES.includes(name) ? undefined : value)));

const isSameRecord = (one: Try) => (other: Try) => one.record === other.record || one.key === other.key;

const textOf = (value: unknown) => String(value ?? '');

/** Whether the record has all of these values. Servers send a number as a number or as its text, and nothing as null or "". */
export const holds = (record: object | null | undefined, values: object): boolean =>
  Boolean(record) && Object.entries(values).every(([name, value]) => textOf((record as Record<string, unknown>)[name]) === textOf(value));

const SAVED_BEFORE = 'What you sent before has been saved already. Please check it before you add more.';

/**
 * A back end that refuses to show the record has none. Rejects when it doesn't answer, and when the look-up has no end, as
 * after an officer's change of charge.
 */
async function lookAgain(doubt: Try): Promise<unknown> {
  const lookUp = await doubt.lookUp;
  if (!lookUp) return undefined;
  const looking = lookUp().then(
    found => ({ found }),
    error => {
      if (isUnanswered(error)) throw error;
      return { found: undefined };
    },
  );
  const answer = await withLimit(looking, LATER_LOOK_UP_MS);
  if (!answer) throw new Error(NO_ANSWER.message);
  return answer.found;
}

interface Save<Reply, Found> extends Request, Correctable<Found> {
  lookUp: GivenLookUp<Found>;
  send: (url: string, payload: object) => Promise<Reply>;
  outcomeOf: (reply: Reply) => 'accepted' | 'refused' | 'lost';
  success: (found: unknown) => Reply;
  failure: (message: string, status: number) => Reply;
}

/**
 * Sends a save that mustn't arrive twice. It joins an equal one that is under way, and shares its reply. One of the same
 * record with other values it lets arrive first.
 */
function sendOnce<Reply, Found>(save: Save<Reply, Found>): Promise<Reply> {
  const { record, lookUp, enteredSince, entered, correct, outcomeOf } = save;
  const key = keyOf(entered ? { url: save.url, payload: { record, entered } } : save);
  const own: Try = { key, record: record ?? key, lookUp: Promise.resolve(lookUp) };
  // Nobody may come to ask for it.
  own.lookUp.catch(() => undefined);

  const isSame = isSameRecord(own);
  const isUnknown = ({ endedAt }: Sent) => endedAt === undefined || (enteredSince !== undefined && endedAt > enteredSince);
  const earlier = sent.get().filter(one => isSame(one) && isUnknown(one));
  const latest = earlier.at(-1);
  if (latest?.key === key) return latest.reply as Promise<Reply>;

  const reply = (async () => {
    const replies = await Promise.all(earlier.map(one => one.reply as Promise<Reply>));
    const arrived = earlier.findLast((_, place) => outcomeOf(replies[place]) === 'accepted');
    // It is looked up like a lost one, since there may be something to correct.
    if (arrived && correct) inDoubt.set([...inDoubt.get().filter(one => one !== arrived), arrived]);
    return settle(save, own);
  })();
  const entry: Sent = Object.assign(own, { reply });
  sent.set([...sent.get(), entry]);
  const end = (isKept: boolean) => {
    const others = sent.get().filter(one => one !== entry && !(isKept && one.endedAt && isSame(one)));
    if (isKept) entry.endedAt = Date.now();
    sent.set(isKept ? [entry, ...others] : others);
  };
  // Before the caller hears of it.
  reply.then(
    answer => end(enteredSince !== undefined && outcomeOf(answer) === 'accepted'),
    () => end(false),
  );
  return reply;
}

/**
 * When the answer is lost, the record is looked up: at once, and around the next try, since a refusal may tell that the
 * first one has arrived, or that it never has. As long as the look-up gets no answer either, it isn't sent again.
 */
async function settle<Reply, Found>(save: Save<Reply, Found>, own: Try): Promise<Reply> {
  const { correct, enteredSince = 0 } = save;
  const isSame = isSameRecord(own);
  // What had been accepted before she began is another one, though it may be equal.
  const isAnother = ({ key, endedAt, isTold }: Try) => (endedAt && endedAt <= enteredSince) || (isTold && key !== own.key);
  const tries = inDoubt.get().filter(one => isSame(one) && !isAnother(one));
  // The first look-up of all knows how things stood before.
  const current = tries.find(({ key }) => key === own.key) ?? own;
  // Whoever looks for this save later goes by that one, too: the newest count may have failed.
  own.lookUp = current.lookUp;
  const others = tries.filter(one => one !== current);
  const tellsOwn = !save.entered || others.length === 0;
  const leaveInDoubt = (...left: Try[]) => inDoubt.set([...inDoubt.get().filter(one => !isSame(one)), ...left]);

  let request: Request | undefined = save;
  let lookUp: LookUp | undefined;
  try {
    lookUp = await current.lookUp;
    const found = tries.length > 0 && tellsOwn && (await lookAgain(current));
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
    // She knows of them now: the next press adds to them. One that she was entering again already must still find itself.
    leaveInDoubt(...others.map(one => ({ ...one, endedAt: Date.now(), isTold: true })));
    sent.set(sent.get().filter(one => one.endedAt === undefined || !isSame(one)));
    return save.failure(SAVED_BEFORE, 409);
  }

  const reply = await save.send(request.url, request.payload);
  const outcome = save.outcomeOf(reply);
  const isOpen = lookUp && (outcome === 'lost' || (outcome === 'refused' && tries.length > 0));
  const found = isOpen && tellsOwn && (await withLimit(lookUp!(), LOOK_UP_MS).catch(() => false));
  leaveInDoubt(...(isOpen && !found ? [...others, current] : []));
  return found ? save.success(found) : reply;
}

const replyOf = (error: boolean, data: FilteredResponse['data']): FilteredResponse => ({ error, data, statusText: '', errors: null });

interface SaveOptions<Data, Found> extends CallOptions, Correctable<Found> {
  /** For a service that also refuses in a reply that is a success. */
  isAccepted?: (answer: FilteredResponse<Data>) => boolean;
}

/**
 * `postSealed` for whatever saves something. The look-up compares all that the worker can change, or a corrected second
 * try would pass for saved. A save that was found counts as accepted, and its reply brings what the look-up gave.
 */
export async function postSave<Data = any, Found = unknown>(
  url: string,
  payload: object,
  lookUp?: GivenLookUp<Found>,
  { record, correct, enteredSince, entered, isAccepted = ({ error }) => !error, ...options }: SaveOptions<Data, Found> = {},
): Promise<FilteredResponse<Data>> {
  return sendOnce<FilteredResponse<Data>, Found>({
    ...{ url, payload, lookUp, record, correct, enteredSince, entered },
    send: (...request) => postSealed<Data>(...request, options),
    outcomeOf: answer => (isOutage(answer) ? 'lost' : isAccepted(answer) ? 'accepted' : 'refused'),
    success: found => replyOf(false, { status_code: 200, data: found === true ? undefined : found }),
    failure: (message, status_code) => replyOf(true, { status_code, message }),
  });
}

/** The same for the supervision back end. */
export async function postSupervisionSave<Found>(
  url: string,
  payload: object,
  lookUp?: GivenLookUp<Found>,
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
