import { removeSession } from '../core/session';
import { resetUser, signOutWasCutShort } from '../core/signOut';
import { appStore } from '../core/store/appStore';
import { singleDispatch } from '../core/store/contextStore';
import { persistor } from '../core/store/persistence';
import { keyValueStore } from '../platform/keyValueStore';
import { enterRole, WORKER } from './signIn';

/**
 * The app may have been closed while somebody signed in or out. Half a sign-out would leave the next worker the last
 * one's day; half a sign-in would send records for somebody whom no screen shows.
 */
export async function settleLastRun(): Promise<void> {
  if (await signOutWasCutShort()) await resetUser();
  else if (!appStore.getState().auth.isLogin) await removeSession();
}

/** Where earlier versions kept the charge to which an officer had switched. */
const SWITCHED_ROLE = 'currentUserRole';

/** The role in which the last run worked. */
export async function restoreRole(): Promise<void> {
  const roleNow = () => appStore.getState().auth.userdefaulteScreen;
  const isOfficer = roleNow() !== '' && roleNow() !== WORKER;
  const switched = isOfficer && (await keyValueStore.getItem(SWITCHED_ROLE).catch(() => null));
  // The app may have been closed on the way to her centre's screens, which counts for nothing.
  if (switched && switched !== WORKER) enterRole(switched);
  singleDispatch.setCurrentUserRole(roleNow());
  if (switched) void persistor.flush().then(() => keyValueStore.removeItem(SWITCHED_ROLE));
}
