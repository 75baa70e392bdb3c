import { decrypt, ssnewdecrypt } from '../config';
import { isPage } from '../envelope';
import { isSignedIn, readSession, type UserSession } from '../session';
import { resetUser } from '../signOut';
import { singleDispatch } from '../store/contextStore';
import { getHeaders, ssgetHeaders } from './headers';
import { http, type HttpReply, type HttpRequest } from './http';
import { refreshUnlessNewer } from './tokenRefresh';

/** "openapi" lets a request go out when nobody is signed in. */
export type Mode = '' | 'openapi';

type Content = Pick<HttpRequest, 'url' | 'method' | 'query' | 'body' | 'signal' | 'inBackground'>;

interface Sender {
  mode?: Mode;
  lang?: string;
  /**
   * Its reply marks a stored record, and is heard also after the worker has signed out. Such a request always ends: it
   * rejects where another is never answered.
   */
  outlivesSession?: boolean;
}

const ACCESS_TOKEN_EXPIRED = 40100;
const APP_TOO_OLD = 30068;

/** The code inside a reply's envelope, or undefined where there is none to read. */
function codeOf({ body }: HttpReply, open = decrypt): number | undefined {
  try {
    return Number(JSON.parse(open(body.response_data)).code);
  } catch {
    return undefined;
  }
}

/** Null when nobody is signed in, undefined while the phone can't tell: then no request can go out. */
const storedSession = () => readSession().catch(() => undefined);

/** Nothing after the caller's `await` runs. Whatever must not hang sets a time limit. */
function unheard({ outlivesSession }: Sender): Promise<never> {
  return outlivesSession ? Promise.reject(new Error('There is nobody to send for')) : new Promise(() => undefined);
}

/**
 * A reply belongs to whoever asked: once she has signed out, no line of hers may write into the next one's session.
 * What anybody may ask for without a session concerns the next one as well.
 */
const mayHear = (session: UserSession | null | undefined, { mode, outlivesSession }: Sender): boolean =>
  !session || mode === 'openapi' || outlivesSession || isSignedIn(session);

/** What stands for the token while nobody is signed in. */
const NO_TOKEN = { GET: 'openapi', POST: '' };

/**
 * For a request that was refused because its access token had expired: such a refusal has done nothing, so it goes out once
 * more with a new one. It concerns only the session that was refused; the next one never repeats its requests.
 */
async function sentWithNewToken(
  refusal: HttpReply,
  session: UserSession,
  sendWith: (token: string) => Promise<HttpReply | undefined>,
): Promise<HttpReply | undefined> {
  const outcome = await refreshUnlessNewer(session.token);
  if (outcome === 'unreachable') return undefined;
  const renewed = await storedSession();
  if (outcome === 'signedOut' || !isSignedIn(session)) return refusal;
  return renewed ? sendWith(renewed.token) : undefined;
}

/** One request to a main back end, sent again once when its access token had expired. */
async function sendToMain(content: Content, session: UserSession | null | undefined, lang?: string): Promise<HttpReply | undefined> {
  const sendWith = (token: string) => http({ headers: getHeaders(token, lang), timeoutMs: 30_000, ...content }).catch(() => undefined);

  const reply = await sendWith(session?.token ?? NO_TOKEN[content.method]);
  if (reply?.status !== 401) return reply;
  // The next session doesn't end by what the last one was refused.
  if (!session || !isSignedIn(session)) return reply;

  if (reply.body?.response_data) {
    if (codeOf(reply) !== ACCESS_TOKEN_EXPIRED) return reply;
    const second = await sentWithNewToken(reply, session, sendWith);
    if (second?.status === 401 && isSignedIn(session)) await resetUser();
    return second;
  }
  await resetUser();
  return reply;
}

/**
 * Asks a main back end; undefined when no answer came. It never ends when nobody is signed in and the mode isn't
 * "openapi", when the asker has signed out meanwhile, and when the back end demands a newer app.
 */
export async function askMain(content: Content, sender: Sender = {}): Promise<HttpReply | undefined> {
  const session = await storedSession();
  if (!session && sender.mode !== 'openapi') return session === null ? unheard(sender) : undefined;
  const reply = await sendToMain(content, session, sender.lang);
  if (!mayHear(session, sender)) return unheard(sender);
  if (reply?.status === 422 && codeOf(reply) === APP_TOO_OLD) {
    // The update modal takes over.
    singleDispatch.setForceUpdate(true);
    return unheard(sender);
  }
  return reply;
}

/** The code says it, or the status of a refusal without an envelope. A page comes from a proxy. */
const hasExpired = (reply: HttpReply): boolean =>
  reply.status >= 300 && (codeOf(reply, ssnewdecrypt) ?? (isPage(reply.body) ? undefined : reply.status)) === 401;

/** Asks the supervision back end; undefined when no answer came. It never ends when the asker has signed out meanwhile. */
export async function askSupervisionServer(content: Omit<HttpRequest, 'headers'>, sender: Sender = {}): Promise<HttpReply | undefined> {
  const session = await storedSession();
  if (session === undefined) return undefined;
  const sendWith = (token: string) =>
    http({ headers: ssgetHeaders(token, sender.lang), timeoutMs: 30_000, ...content }).catch(() => undefined);

  const first = await sendWith(session?.token ?? '');
  const reply = first && session && hasExpired(first) ? await sentWithNewToken(first, session, sendWith) : first;
  return mayHear(session, sender) ? reply : unheard(sender);
}
