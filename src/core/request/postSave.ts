import { md5Encrypt, NetworkErrorCode, type FilteredResponse } from '../envelope';
import { withLimit } from '../timing';
import { faultText, isOutage, isSupervisionOutage, isUnanswered } from './answers';
import { NO_ANSWER, postSealed, postSupervision, type CallOptions, type SupervisionReply } from './calls';
import { begin, savesBefore, setStage, type LookUp, type Save } from './journal';
import type { ComparingWay, Request, Way } from './ways';

/** How long the worker waits for a look-up that follows a lost answer. */
const LOOK_UP_MS = 10_000;

/** A look-up before the next try may take as long as the slowest answer. */
const LATER_LOOK_UP_MS = 90_000;

/** A promise where something must be counted or noted before the save goes out. Without a look-up nobody can tell after a lost answer. */
type GivenLookUp<Found> = LookUp<Found> | Promise<LookUp<Found> | undefined>;

/** What finds a save whose answer was lost, and what another one of the same record means. */
export type Again<Found, Options = unknown> =
  [lookUp?: undefined, options?: Options & Way] | [lookUp: GivenLookUp<Found>, options?: Options & ComparingWay<Found>];

/** A second press sends the same record, whatever the time has become. */
const TIMES = ['time', 'created_at', 'updated_at', 'update_b_uniqueid'];
const keyOf = ({ url, payload }: Request) =>
  url + md5Encrypt(JSON.stringify(payload, (name, value) => (TIMES.includes(name) ? undefined : value)));

const textOf = (value: unknown) => String(value ?? '');

/** Whether the record has all of these values. Servers send a number as a number or as its text, and nothing as null or "". */
export const holds = (record: object | null | undefined, values: object): boolean =>
  Boolean(record) && Object.entries(values).every(([name, value]) => textOf((record as Record<string, unknown>)[name]) === textOf(value));

const SAVED_BEFORE = 'What you sent before has been saved already. Please check it before you add more.';

/**
 * A back end that refuses to show the record has none. Rejects when it doesn't answer, and when the look-up has no end, as
 * after an officer's change of charge.
 */
async function lookAgain(save: Save): Promise<unknown> {
  const lookUp = await save.lookUp;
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

interface Sending<Reply, Found> extends Request, ComparingWay<Found> {
  lookUp: GivenLookUp<Found> | undefined;
  about?: string;
  send: (url: string, payload: object) => Promise<Reply>;
  outcomeOf: (reply: Reply) => 'accepted' | 'refused' | 'lost';
  success: (found: unknown) => Reply;
  failure: (message: string, status: number) => Reply;
}

/**
 * Sends a save that mustn't arrive twice. It joins an equal one that is under way, and shares its reply. One of the same
 * record with other values it lets arrive first.
 */
function sendOnce<Reply, Found>(sending: Sending<Reply, Found>): Promise<Reply> {
  const { url, about, way: { record, openedAt, entered } = {} } = sending;
  const key = keyOf(entered ? { url, payload: { record, entered } } : sending);
  const own = { record: record ?? key, key, about, since: openedAt ?? Date.now(), addsUp: typeof openedAt === 'number' };
  const lookUp = Promise.resolve(sending.lookUp);
  // Nobody may come to ask for it.
  lookUp.catch(() => undefined);

  const before = savesBefore(own);
  const latest = before.at(-1);
  if (latest?.key === key && ['under way', 'accepted'].includes(latest.stage)) return latest.reply as Promise<Reply>;

  const reply = Promise.allSettled(before.map(one => one.reply)).then(() => sendAfter(before, save, sending));
  const { known } = before.findLast(one => one.key === key) ?? { known: { at: Infinity } };
  const save: Save = { ...own, stage: 'under way', known, lookUp, reply };
  begin(save);
  return reply;
}

/**
 * All that were sent before have ended. When the answer is lost, the record is looked up: at once, and around the next try,
 * since a refusal may tell that the first one has arrived, or that it never has. As long as the look-up gets no answer
 * either, it isn't sent again.
 */
async function sendAfter<Reply, Found>(before: Save[], save: Save, sending: Sending<Reply, Found>): Promise<Reply> {
  const { correct, entered } = sending.way ?? {};
  // What was accepted matters only to a save that can correct it, and is then looked up like a lost one.
  const open = before.filter(({ stage }) => stage !== 'over' && (correct || stage !== 'accepted'));
  setStage('in doubt', ...open.filter(({ stage }) => stage === 'accepted'));
  const same = open.findLast(({ key }) => key === save.key);
  const others = open.filter(({ key }) => key !== save.key);
  // The look-up of a save that has `entered` doesn't say which of them it has found.
  const tellsOwn = !entered || others.length === 0;
  const accept = (reply: Reply) => {
    setStage('over', ...open);
    setStage('accepted', save);
    return reply;
  };

  let request: Request | undefined = sending;
  try {
    // The first look-up of all knows how things stood before.
    if (same) save.lookUp = same.lookUp;
    await save.lookUp;
    const found = open.length > 0 && tellsOwn && (await lookAgain(save));
    if (found) return accept(sending.success(found));
    for (const other of correct ? others : []) {
      const arrived = await lookAgain(other);
      if (arrived) request = correct!(arrived as Found);
    }
  } catch (error) {
    return sending.failure(faultText(error), NetworkErrorCode);
  }
  if (!request) {
    // She knows of them now: the next press adds to them. One that she was entering again already must still find itself.
    setStage('told', ...others);
    return sending.failure(SAVED_BEFORE, 409);
  }

  const reply = await sending.send(request.url, request.payload);
  const outcome = sending.outcomeOf(reply);
  if (outcome === 'accepted') return accept(reply);
  const lookUp = await save.lookUp;
  // Refused at its first try it can't have arrived.
  if (!lookUp || (outcome === 'refused' && open.length === 0)) return reply;
  const found = tellsOwn && (await withLimit(lookUp(), LOOK_UP_MS).catch(() => false));
  if (found) return accept(sending.success(found));
  setStage('in doubt', save);
  return reply;
}

const replyOf = (error: boolean, data: FilteredResponse['data']): FilteredResponse => ({ error, data, statusText: '', errors: null });

export interface SaveOptions<Data> extends CallOptions {
  /** Who or what it changes, such as a beneficiary's id. A correction of somebody else then doesn't wait for it. */
  about?: string;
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
  ...[lookUp, given = {}]: Again<Found, SaveOptions<Data>>
): Promise<FilteredResponse<Data>> {
  const { about, way, isAccepted = ({ error }) => !error, ...options } = given;
  return sendOnce<FilteredResponse<Data>, Found>({
    ...{ url, payload, lookUp, about, way },
    send: (...request) => postSealed<Data>(...request, options),
    outcomeOf: answer => (isOutage(answer) ? 'lost' : isAccepted(answer) ? 'accepted' : 'refused'),
    success: found => replyOf(false, { status_code: 200, data: found === true ? undefined : found }),
    failure: (message, status_code) => replyOf(true, { status_code, message }),
  });
}

/** The same for the supervision back end. */
export async function postSupervisionSave<Found>(url: string, payload: object, ...[lookUp, way]: Again<Found>): Promise<SupervisionReply> {
  return sendOnce<SupervisionReply, Found>({
    ...{ url, payload, lookUp, ...way },
    send: (...request) => postSupervision(...request),
    outcomeOf: reply => (isSupervisionOutage(reply) ? 'lost' : reply.failed ? 'refused' : 'accepted'),
    success: () => ({ failed: false, status: 200, message: '' }),
    failure: (message, status) => ({ failed: true, status, message }),
  });
}
