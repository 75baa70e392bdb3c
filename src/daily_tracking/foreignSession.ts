import { appConfig } from '../core/config';
import { readSession } from '../core/session';
import { appStore } from '../core/store/appStore';
import { contextState, singleDispatch } from '../core/store/contextStore';

/**
 * A session of another identity realm (the programme moved to a new one) can't record a day. It signs out without a
 * wipe: what the worker recorded stays for the new session.
 */
export async function signOutForeignSession(): Promise<void> {
  const session = await readSession().catch(() => contextState().userData);
  if (session?.iss === appConfig.KEYCLOAK_LOGIN_URL) return;
  singleDispatch.setUserRole([]);
  singleDispatch.setUserData(null);
  appStore.dispatch({ type: 'authLogin/appLogout' });
}
