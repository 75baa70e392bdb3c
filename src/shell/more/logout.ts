import { recordsWait, signOut } from '../../accounts';
import { singleDispatch } from '../../core/store/contextStore';

/** Signs the worker out, unless that would lose a record that waits. */
export async function logOut(): Promise<'signedOut' | 'recordsWait'> {
  if (await recordsWait()) return 'recordsWait';
  await signOut({ leavesRefused: true });
  singleDispatch.setKeycloakLogout('logout');
  return 'signedOut';
}
