import { decrypt, encrypt, ssencrypt, ssnewdecrypt } from '../config';
import { NetworkErrorCode, type RequestReply } from '../envelope';
import { isSignedIn, readSession, type UserSession } from '../session';
import { resetUser } from '../signOut';
import { singleDispatch } from '../store/contextStore';
import { getHeaders, ssgetHeaders } from './headers';
import { http, type HttpReply, type HttpRequest } from './http';
import { refreshToken, refreshUnlessNewer } from './tokenRefresh';

export type Callback = (reply: RequestReply) => void;
/** What is sent, beside the address and the headers. */
type Content = Pick<HttpRequest, 'method' | 'query' | 'body' | 'signal'>;
interface Options {
  lang?: string;
  /** Calls a post to a main back end off; it then reports as one that got no answer. */
  signal?: AbortSignal;
}

/** "openapi" lets a request go out when nobody is signed in. */
export type Mode = '' | 'openapi';

const NETWORK_FAILURE = { code: 30024, message: 'Network is not reachable.', status_code: NetworkErrorCode };
const ACCESS_TOKEN_EXPIRED = 40100;
const APP_TOO_OLD = 30068;

const handleResponse = ({ status, body }: HttpReply): RequestReply => ({
  status,
  body,
  errors: (typeof body === 'object' && body?.errors) || {},
});

export const networkFailure = (): RequestReply => ({
  status: NetworkErrorCode,
  body: { response_data: encrypt(JSON.stringify(NETWORK_FAILURE)) },
  errors: {},
});

/** Both kinds of supervision caller can read it: those that show the body's message and those that open the data. */
export const supervisionNetworkFailure = (): RequestReply => ({
  status: NetworkErrorCode,
  body: {
    message: NETWORK_FAILURE.message,
    response_data: ssencrypt(
      JSON.stringify({
        error: { messages: [NETWORK_FAILURE.message] },
        code: NETWORK_FAILURE.code,
        status_code: NetworkErrorCode,
      }),
    ),
  },
  errors: {},
});

/** The code inside a reply's envelope, or undefined where there is none to read. */
function codeOf({ body }: HttpReply, open = decrypt): number | undefined {
  try {
    return Number(JSON.parse(open(body.response_data)).code);
  } catch {
    return undefined;
  }
}

const storedSession = () => readSession().catch(() => null);

/** What stands for the token while nobody is signed in. */
const NO_TOKEN = { GET: 'openapi', POST: '' };

/** One request to a main back end, sent again once when its access token had expired. */
async function sendToMain(url: string, content: Content, session: UserSession | null, lang?: string): Promise<HttpReply> {
  const tokenOf = (sender: UserSession | null) => sender?.token ?? NO_TOKEN[content.method];
  const sendFor = (sender: UserSession | null) =>
    http({ url, headers: getHeaders(tokenOf(sender), lang), timeoutMs: 30_000, ...content });

  const reply = await sendFor(session);
  if (reply.status !== 401) return reply;
  // A refusal concerns only the session that was refused: the next one neither repeats the request nor ends by it.
  if (!session || !(await isSignedIn(session))) return reply;

  if (reply.body?.response_data) {
    if (codeOf(reply) !== ACCESS_TOKEN_EXPIRED) return reply;
    const outcome = await refreshUnlessNewer(session.token);
    if (outcome === 'unreachable') throw new Error(NETWORK_FAILURE.message);
    if (outcome === 'signedOut' || !(await isSignedIn(session))) return reply;
    const second = await sendFor(await storedSession());
    if (second.status === 401 && (await isSignedIn(session))) await resetUser();
    return second;
  }
  await resetUser();
  return reply;
}

async function makeRequest(
  url: string,
  mode: Mode,
  content: Content,
  options: Options | undefined,
  callback: Callback,
): Promise<void> {
  const session = await storedSession();
  if (!session && mode !== 'openapi') return;
  let reply: HttpReply;
  try {
    reply = await sendToMain(url, content, session, options?.lang);
  } catch {
    callback(networkFailure());
    return;
  }
  if (reply.status === 422 && codeOf(reply) === APP_TOO_OLD) {
    // The update modal takes over; the caller hears nothing.
    singleDispatch.setForceUpdate(true);
    return;
  }
  try {
    callback(handleResponse(reply));
  } catch {
    // Callers decode first thing: a good reply that doesn't open is told as a failure of the network.
    if (reply.status < 300) callback(networkFailure());
  }
}

function formOf(body: object): FormData {
  if (body instanceof FormData) return body;
  const form = new FormData();
  Object.entries(body).forEach(([name, value]) => form.append(name, value));
  return form;
}

async function ssmakeRequest(
  url: string,
  mode: string,
  content: Content,
  options: Options | undefined,
  callback: Callback,
  kind?: 'buffer',
): Promise<void> {
  const session = await storedSession();
  const headers = ssgetHeaders(session?.token ?? mode, options?.lang);
  let reply: HttpReply | undefined;
  try {
    const bytes = kind === 'buffer';
    reply = await http({ url, headers, bytes, timeoutMs: bytes ? 100_000 : 30_000, ...content });
  } catch {
    // No answer: told below.
  }
  try {
    callback(reply ? handleResponse(reply) : supervisionNetworkFailure());
  } finally {
    if (reply && reply.status >= 300 && codeOf(reply, ssnewdecrypt) === 401) await refreshToken();
  }
}

/** A callback's own failure never comes back to the request layer's caller. */
const quietly = (work: Promise<void>) => void work.catch(() => undefined);

/**
 * The app's one way to its back ends. Every operation returns at once and reports to its callback, once, as a
 * `requestReply`. It stays silent when nobody is signed in and the mode isn't "openapi", and when the back end
 * demands a newer app.
 */
export const RequestAPI = {
  getRequest(url: string, mode: Mode, query: Record<string, unknown> | null, options: Options | undefined, callback: Callback) {
    quietly(makeRequest(url, mode, { method: 'GET', query: query ?? {} }, options, callback));
  },
  postRequest(url: string, mode: Mode, body: object, options: Options, callback: Callback) {
    quietly(makeRequest(url, mode, { method: 'POST', body: formOf(body), signal: options.signal }, options, callback));
  },
  /** Of the supervision back end. Its mode is the token that is sent when nobody is signed in. */
  sspostRequest(url: string, mode: string, body: object, options: Options, callback: Callback, kind?: 'buffer') {
    quietly(ssmakeRequest(url, mode, { method: 'POST', body }, options, callback, kind));
  },
  refreshToken,
};
