import { bytesToHex, randomBytes } from '@noble/hashes/utils.js';
import { appConfig } from '../core/config';
import { emitAppEvent } from '../core/events';
import { translate } from '../core/i18n';
import { SOMETHING_WRONG } from '../core/request';
import { isSignedIn, keepToEnd, readSession, STANDING_SIGN_IN, writeSession, type UserSession } from '../core/session';
import { resetUser, signOutFinished } from '../core/signOut';
import { appStore } from '../core/store/appStore';
import { singleDispatch } from '../core/store/contextStore';
import { forgetSessionValues } from '../core/store/sharedValue';
import { endToast, showError, showToast } from '../core/toast';
import { authorize, USER_CANCELLED, type IdentityTokens } from '../platform/identityProvider';
import { keyValueStore } from '../platform/keyValueStore';
import { login } from '../storage/login';
import { claimPhone } from '../storage/ownership';
import { identityClient, keycloakLogout, keycloakRevokeToken, takeBrowser } from './identity';
import { accessOf, buildSession } from './session';
import { loginSuccess } from './slices';

/** The role of a centre's own worker. */
export const WORKER = 'AWW';

/** One attempt to sign in. Nothing of it stays on the phone unless it ends in `loginSuccess`. */
export async function signIn(): Promise<void> {
  takeBrowser();
  // What still stands there would outlast the provider's page, and greet whoever comes in.
  endToast();
  await signOutFinished();
  const isFree = await keycloakRevokeToken();
  const tokens = await authorized({ asksAgain: !isFree });
  if (!tokens) return;
  // A late refusal of the last worker's may have begun one meanwhile.
  await signOutFinished();

  try {
    // From here on she is signed in at the provider, however this ends.
    await keepToEnd(tokens);
    const session = { ...buildSession(tokens, appConfig), signInId: bytesToHex(randomBytes(8)) };
    const access = accessOf(session);
    await writeSession(session);
    if (access.denied) await denyAccess();
    else await enter(session, access.workingRoles);
  } catch {
    await resetUser();
    showError(SOMETHING_WRONG);
  }
}

async function authorized(how: { asksAgain: boolean }): Promise<IdentityTokens | undefined> {
  try {
    // Once its page is open, the provider may sign her in without this phone ever hearing of it.
    if (!how.asksAgain) await keyValueStore.removeItem(STANDING_SIGN_IN);
    return await authorize(identityClient, how);
  } catch (error) {
    const message = error instanceof Error ? error.message : '';
    if (message !== USER_CANCELLED) showError(message);
    return undefined;
  }
}

async function denyAccess(): Promise<void> {
  showToast({ type: 'error', title: translate('Access Denied'), ms: 6000 });
  await signOut();
}

/** Signs out at the identity provider, which reads the session before anything else, and on this phone. */
export async function signOut(how?: Parameters<typeof resetUser>[0]): Promise<void> {
  void keycloakLogout();
  await resetUser(how);
}

async function enter(session: UserSession, workingRoles: string[]): Promise<void> {
  // Something of the last worker's may have ended after her sign-out.
  forgetSessionValues();
  emitAppEvent('signedIn', undefined);
  singleDispatch.setUserData(session);
  singleDispatch.setUserRole(workingRoles);
  await startWork(workingRoles);
}

/** Opens the screens of the only role there is, or the choice between several. */
export async function startWork(workingRoles: string[]): Promise<void> {
  if (workingRoles.length === 1) return beginWork(workingRoles[0]);
  enterRole('');
}

/**
 * Opens the screens of a role. Only who works as a worker takes the phone for her centre, and leaves nothing on it of
 * another: a supervisor may be a worker too, elsewhere, and has borrowed it.
 */
export async function beginWork(role: string): Promise<void> {
  const session = await readSession();
  if (session && role === WORKER) await claimPhone(session.awc_id);
  // "Logout" can be pressed while the phone writes.
  await signOutFinished();
  if (!session || !isSignedIn(session)) return;
  if (role === WORKER) void login({ ...session, selectedUserRole: session.default_role }).catch(() => undefined);
  enterRole(role);
}

/** Opens the screens of a role, also at the next start; "" stands for the choice between several. */
export function enterRole(role: string): void {
  singleDispatch.setCurrentUserRole(role);
  appStore.dispatch(loginSuccess({ userdefaulteScreen: role }));
}
