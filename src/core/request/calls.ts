import { encrypt, filterResponse, ssencrypt, ssnewdecrypt } from '../config';
import type { FilteredResponse, RequestReply } from '../envelope';
import { currentLanguage, translate } from '../i18n';
import { RequestAPI, type Mode } from './requestApi';

interface CallOptions {
  mode?: Mode;
  /** The chosen language when not given. */
  lang?: string;
}

/** A reply that can't be opened (a proxy's error page, a broken body) counts as refused, under its HTTP status. */
function opened<Data>(reply: RequestReply): FilteredResponse<Data> {
  try {
    return filterResponse(reply);
  } catch {
    return {
      error: true,
      unreadable: true,
      data: { status_code: reply.status, message: '' },
      statusText: '',
      errors: null,
    };
  }
}

/**
 * Posts a payload sealed and opens the reply; the outcome is told by `error`, never by a rejection. Like every request
 * it stays unanswered when nobody is signed in or a newer app is demanded: whatever must not hang sets a time limit.
 * Without a payload it sends an empty form.
 */
export function postSealed<Data = any>(
  url: string,
  payload: object | null,
  { mode = '', lang = currentLanguage() }: CallOptions = {},
): Promise<FilteredResponse<Data>> {
  return new Promise(resolve => {
    const body = payload ? { request_data: encrypt(JSON.stringify(payload)) } : {};
    RequestAPI.postRequest(url, mode, body, { lang }, reply => resolve(opened(reply)));
  });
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
  /** The HTTP status; callers go on only with 200. */
  status: number;
  data?: Data;
  code?: number;
  message: string;
}

export function postSupervision<Data = any>(
  url: string,
  payload: object,
  { lang = currentLanguage() }: CallOptions = {},
): Promise<SupervisionReply<Data>> {
  return new Promise(resolve => {
    const body = { request_data: ssencrypt(JSON.stringify(payload)) };
    RequestAPI.sspostRequest(url, '', body, { lang }, ({ status, body: reply }) => {
      try {
        const { data, code, error } = JSON.parse(ssnewdecrypt(reply.response_data));
        // One text or a list of them.
        resolve({ status, data, code, message: [error?.messages ?? reply.message ?? ''].flat().join('\n') });
      } catch {
        resolve({ status, message: reply?.message ?? '' });
      }
    });
  });
}

/** What an error toast says: the messages of the reply's errors, one per line, or else its message. */
export function errorText({ data, errors }: FilteredResponse): string {
  const messages = Object.values<{ message?: string }>(errors ?? {}).flatMap(error => error?.message ?? []);
  return (messages.length > 0 ? messages : [data.message ?? '']).map(translate).join('\n');
}
