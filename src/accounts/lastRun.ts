import { removeSession } from '../core/session';
import { resetUser, signOutWasCutShort } from '../core/signOut';
import { appStore } from '../core/store/appStore';

/**
 * The app may have been closed while somebody signed in or out. Half a sign-out would leave the next worker the last
 * one's day; half a sign-in would send records for somebody whom no screen shows.
 */
export async function settleLastRun(): Promise<void> {
  if (await signOutWasCutShort()) await resetUser();
  else if (!appStore.getState().auth.isLogin) await removeSession();
}
