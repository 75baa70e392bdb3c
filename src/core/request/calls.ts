import { encrypt, filterResponse, ssencrypt, ssnewdecrypt } from '../config';
import type { FilteredResponse, RequestReply } from '../envelope';
import { currentLanguage, translate } from '../i18n';
import { networkFailure, RequestAPI, supervisionNetworkFailure, type Mode } from './requestApi';

interface CallOptions {
  mode?: Mode;
  /** The chosen language when not given. */
  lang?: string;
  /** Calls a post off; it then ends as one that got no answer. */
  signal?: AbortSignal;
}

/** The last resort of whoever tells of a failure. */
export const SOMETHING_WRONG = 'Something went wrong';

/**
 * In a reply that can't be opened the back end has said nothing, so its HTTP status is not passed on: a proxy's 404 is
 * no "not found". A captive portal's page, which comes as a success, means that there is no network.
 */
function opened<Data>(reply: RequestReply): FilteredResponse<Data> {
  try {
    return filterResponse(reply);
  } catch {
    if (reply.status < 300) return filterResponse(networkFailure());
    return { error: true, data: { message: SOMETHING_WRONG }, statusText: '', errors: null };
  }
}

function post<Data>(url: string, fields: object, { mode = '', lang = currentLanguage(), signal }: CallOptions) {
  return new Promise<FilteredResponse<Data>>(resolve => {
    RequestAPI.postRequest(url, mode, fields, { lang, signal }, reply => resolve(opened(reply)));
  });
}

/**
 * Posts a payload sealed and opens the reply; the outcome is told by `error`, never by a rejection. Like every request
 * it stays unanswered when nobody is signed in or a newer app is demanded: whatever must not hang sets a time limit.
 * Without a payload it sends an empty form.
 */
export function postSealed<Data = any>(url: string, payload: object | null, options: CallOptions = {}): Promise<FilteredResponse<Data>> {
  return post(url, payload ? { request_data: encrypt(JSON.stringify(payload)) } : {}, options);
}

/** The same for the few endpoints that take their fields without envelope. */
export function postPlain<Data = any>(url: string, fields: Record<string, unknown>, options: CallOptions = {}): Promise<FilteredResponse<Data>> {
  return post(url, fields, options);
}

export function getOpened<Data = any>(
  url: string,
  { mode = '', lang = currentLanguage() }: CallOptions = {},
): Promise<FilteredResponse<Data>> {
  return new Promise(resolve => {
    RequestAPI.getRequest(url, mode, {}, { lang }, reply => resolve(opened(reply)));
  });
}

export interface SupervisionReply<Data = any> {
  /** False only for a readable reply with status 200 that names no error. */
  failed: boolean;
  /** The HTTP status, 0 when the reply can't be opened. */
  status: number;
  /** Some refusals say so beside the envelope. */
  isError?: boolean;
  data?: Data;
  code?: number;
  message: string;
}

function openedSupervision<Data>({ status, body }: RequestReply): SupervisionReply<Data> {
  try {
    const { data, code, error, isError, message: inside } = JSON.parse(ssnewdecrypt(body.response_data));
    const failed = status !== 200 || Boolean(error || isError || body.isError);
    // One text or a list of them.
    const message = [error?.messages ?? body.message ?? (failed ? inside : '') ?? ''].flat().join('\n');
    return { failed, status, isError: body.isError, data, code, message: message || (failed ? SOMETHING_WRONG : '') };
  } catch {
    if (status < 300 && !body?.isError) return openedSupervision(supervisionNetworkFailure());
    return { failed: true, status: 0, isError: body?.isError, message: body?.message || SOMETHING_WRONG };
  }
}

export function postSupervision<Data = any>(
  url: string,
  payload: object,
  { lang = currentLanguage() }: CallOptions = {},
): Promise<SupervisionReply<Data>> {
  return new Promise(resolve => {
    const body = { request_data: ssencrypt(JSON.stringify(payload)) };
    RequestAPI.sspostRequest(url, '', body, { lang }, reply => resolve(openedSupervision(reply)));
  });
}

/** For a reply that is a file. Rejects with a text unless its status is 200. */
export function postSupervisionForBytes(url: string, payload: object): Promise<Uint8Array> {
  return new Promise((resolve, reject) => {
    const body = { request_data: ssencrypt(JSON.stringify(payload)) };
    const settle = (reply: RequestReply) =>
      reply.status === 200 ? resolve(new Uint8Array(reply.body)) : reject(new Error(reply.body?.message || SOMETHING_WRONG));
    RequestAPI.sspostRequest(url, '', body, { lang: currentLanguage() }, settle, 'buffer');
  });
}

/** The messages of a reply's `errors`, untranslated. */
export const errorMessages = ({ errors }: FilteredResponse): string[] =>
  Object.values<{ message?: string }>(errors ?? {}).flatMap(error => error?.message || []);

/** What an error toast says: the messages of the reply's errors, one per line, or else its message. Never empty. */
export function errorText(reply: FilteredResponse): string {
  const messages = errorMessages(reply);
  return (messages.length > 0 ? messages : [reply.data.message || SOMETHING_WRONG]).map(translate).join('\n');
}
