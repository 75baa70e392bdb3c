import { encrypt, filterResponse, ssencrypt, ssnewdecrypt } from '../config';
import { isPage, NetworkErrorCode, type DecodedReply, type FilteredResponse } from '../envelope';
import { currentLanguage, translate } from '../i18n';
import type { HttpReply } from './http';
import type { InBackground } from './line';
import { askMain, askSupervisionServer, type Mode } from './requestApi';

export interface CallOptions {
  mode?: Mode;
  /** The chosen language when not given. */
  lang?: string;
  /** Calls a post off; it then ends as one that got no answer. */
  signal?: AbortSignal;
  /** For what is fetched before anybody asks for it: it leaves room for what the worker waits for. */
  inBackground?: InBackground;
  /** For the few replies whose HTTP status says how it went: a status inside may be missing, and counts where there is one. */
  toldByHttp?: boolean;
  /** For a reply that marks a stored record: it is heard also after the worker has signed out. Rejects when it can't go out. */
  outlivesSession?: boolean;
}

/** The last resort of whoever tells of a failure. */
export const SOMETHING_WRONG = 'Something went wrong';

export const NO_ANSWER = { code: 30024, message: 'Network is not reachable.', status_code: NetworkErrorCode };

const failure = (data: FilteredResponse['data']): FilteredResponse => ({ error: true, data, statusText: '', errors: null });

export const isSuccess = (status: unknown) => Number(status) >= 200 && Number(status) < 300;

/** Some services tell their outcome by `code` alone, which begins with the status. */
export const statusIn = ({ status_code, code }: DecodedReply) => status_code ?? (code == null ? undefined : Number(code) / 100);

/**
 * In a reply that can't be opened the back end has said nothing, so its HTTP status is not passed on: a proxy's 404 is
 * no "not found". A captive portal's page, which comes as a success, means that there is no network.
 */
function opened<Data>(reply: HttpReply | undefined, { toldByHttp }: CallOptions = {}): FilteredResponse<Data> {
  if (!reply) return failure(NO_ANSWER);
  try {
    const content = filterResponse(reply);
    if (!toldByHttp) return content;
    return { ...content, error: !isSuccess(reply.status) || !isSuccess(statusIn(content.data) ?? reply.status) };
  } catch {
    return failure(reply.status < 300 ? NO_ANSWER : { message: SOMETHING_WRONG });
  }
}

function formOf(fields: object): FormData {
  const form = new FormData();
  Object.entries(fields).forEach(([name, value]) => form.append(name, value));
  return form;
}

async function post<Data>(url: string, fields: object, options: CallOptions): Promise<FilteredResponse<Data>> {
  const { signal, inBackground, lang = currentLanguage(), mode, outlivesSession } = options;
  const content = { url, method: 'POST', body: formOf(fields), signal, inBackground } as const;
  return opened(await askMain(content, { lang, mode, outlivesSession }), options);
}

/**
 * Posts a payload sealed and opens the reply; the outcome is told by `error`, never by a rejection. Like every request
 * it stays unanswered when nobody is signed in, the asker has signed out since, or a newer app is demanded: whatever
 * must not hang sets a time limit. Without a payload it sends an empty form.
 */
export function postSealed<Data = any>(url: string, payload: object | null, options: CallOptions = {}): Promise<FilteredResponse<Data>> {
  return post(url, payload ? { request_data: encrypt(JSON.stringify(payload)) } : {}, options);
}

/** The same for the few endpoints that take their fields without envelope. */
export function postPlain<Data = any>(
  url: string,
  fields: Record<string, unknown>,
  options: CallOptions = {},
): Promise<FilteredResponse<Data>> {
  return post(url, fields, options);
}

export async function getOpened<Data = any>(url: string, options: CallOptions = {}): Promise<FilteredResponse<Data>> {
  const { inBackground, lang = currentLanguage(), ...sender } = options;
  return opened(await askMain({ url, method: 'GET', inBackground }, { lang, ...sender }));
}

export interface SupervisionReply<Data = any> {
  failed: boolean;
  /** The HTTP status, 0 when somebody else than the server has refused. */
  status: number;
  /** Some refusals say so beside the envelope. */
  isError?: boolean;
  data?: Data;
  code?: number;
  message: string;
}

/** What the server has put into a reply: sealed, bare or nothing. Undefined for a page. */
function contentOf(body: any): Record<string, any> | undefined {
  if (typeof body === 'string') return isPage(body) ? undefined : {};
  if (!body?.response_data) return body ?? {};
  try {
    return JSON.parse(ssnewdecrypt(body.response_data));
  } catch {
    return body.isError ? {} : undefined;
  }
}

/** Refused is what has a status of a failure, outside or inside, or names an error. What a success brings isn't judged. */
function judged<Data>(reply: HttpReply | undefined): SupervisionReply<Data> {
  const { status, body } = reply ?? {};
  const content = contentOf(body);
  if (!reply || (!content && isSuccess(status)))
    return { failed: true, status: NetworkErrorCode, code: NO_ANSWER.code, message: NO_ANSWER.message };
  if (!content) return { failed: true, status: 0, message: body?.message || SOMETHING_WRONG };

  const { data, code, error, status_code } = content;
  const isError = content.isError || body?.isError;
  const failed = !isSuccess(status) || Boolean(error || isError) || (status_code != null && !isSuccess(status_code));
  // One text or a list of them.
  const message = [error?.messages ?? body?.message ?? (failed ? content.message : '') ?? ''].flat().join('\n');
  return { failed, status: reply.status, isError, data, code, message: message || (failed ? SOMETHING_WRONG : '') };
}

const sealedForSupervision = (payload: object) => ({ request_data: ssencrypt(JSON.stringify(payload)) });

export async function postSupervision<Data = any>(
  url: string,
  payload: object,
  { lang = currentLanguage(), outlivesSession }: Pick<CallOptions, 'lang' | 'outlivesSession'> = {},
): Promise<SupervisionReply<Data>> {
  return judged(await askSupervisionServer({ url, method: 'POST', body: sealedForSupervision(payload) }, { lang, outlivesSession }));
}

/** For a reply that is a file. Rejects with a text unless its status is 200. */
export async function postSupervisionForBytes(url: string, payload: object): Promise<Uint8Array> {
  const content = { url, method: 'POST', body: sealedForSupervision(payload), bytes: true, timeoutMs: 100_000 } as const;
  const reply = await askSupervisionServer(content, { lang: currentLanguage() });
  if (reply?.status === 200) return new Uint8Array(reply.body);
  throw new Error(reply ? SOMETHING_WRONG : NO_ANSWER.message);
}

/** The messages of a reply's `errors`, untranslated. */
export const errorMessages = ({ errors }: FilteredResponse): string[] =>
  Object.values<{ message?: string }>(errors ?? {}).flatMap(error => error?.message || []);

/** What an error toast says: the messages of the reply's errors, one per line, or else its message. Never empty. */
export function errorText(reply: FilteredResponse): string {
  const messages = errorMessages(reply);
  return (messages.length > 0 ? messages : [reply.data.message || SOMETHING_WRONG]).map(translate).join('\n');
}
