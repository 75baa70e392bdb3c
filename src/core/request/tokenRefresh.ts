import { Api, ssencrypt, ssnewdecrypt } from '../config';
import { isPage } from '../envelope';
import { isSignedIn, readSession, updateSession, type UserSession } from '../session';
import { resetUser } from '../signOut';
import { http } from './http';

/** `unreachable`: nobody could be asked, so the session stays and the caller tells of the network. */
type RefreshOutcome = 'refreshed' | 'signedOut' | 'unreachable';

let running: Promise<RefreshOutcome> | undefined;

/** Trades the session's tokens for new ones. Callers that come while it runs share its outcome. */
export function refreshToken(): Promise<RefreshOutcome> {
  running ??= refresh()
    // No answer came, or the phone can't read its session just now.
    .catch(() => 'unreachable' as const)
    .finally(() => {
      running = undefined;
    });
  return running;
}

/** For a request that was refused with `usedToken`: another request may have fetched a new one since. */
export async function refreshUnlessNewer(usedToken: string): Promise<RefreshOutcome> {
  const session = await readSession().catch(() => null);
  return session && session.token !== usedToken ? 'refreshed' : refreshToken();
}

async function refresh(): Promise<RefreshOutcome> {
  const session = await readSession();
  if (!session) return 'signedOut';

  const reply = await http({
    url: Api.TOKEN_REFRESH_V2,
    method: 'POST',
    headers: { 'Content-Type': 'application/json', Authorization: `Bearer ${session.refreshToken}` },
    body: { request_data: ssencrypt(JSON.stringify({ token: session.token ?? '', id_token: session.idToken ?? '' })) },
    timeoutMs: 30_000,
  });
  if (reply.status >= 500 || (reply.status !== 401 && isPage(reply.body))) return 'unreachable';

  const tokens = reply.status < 300 ? tokensOf(reply.body) : null;
  if (tokens === 'unreadable') return 'unreachable';
  if (tokens) {
    // A session that ended meanwhile is left alone.
    return (await updateSession(session, tokens)) ? 'refreshed' : 'signedOut';
  }
  if (isSignedIn(session)) await resetUser();
  return 'signedOut';
}

/**
 * The new tokens; a kind that the reply lacks stays as it was. Null when there is no access token to go on with. What
 * can't be opened, such as a captive portal's page, is not the back end's word.
 */
function tokensOf(body: any): Partial<UserSession> | null | 'unreadable' {
  try {
    const { token, refreshToken, idToken } = JSON.parse(ssnewdecrypt(body.response_data)).data ?? {};
    if (!token) return null;
    return { token, ...(refreshToken && { refreshToken }), ...(idToken && { idToken }) };
  } catch {
    return 'unreadable';
  }
}
