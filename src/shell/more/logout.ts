import { signOut } from '../../accounts';
import { singleDispatch } from '../../core/store/contextStore';
import { syncAllApis } from '../../storage/sync/fullSync';
import { getUnsyncDataCount } from '../../storage/sync/unsentRecords';
import { somethingWaits } from '../../storage/sync/waiting';

/** Signs the worker out, unless that would lose a record that waits; then what waits is sent, as the refusal says. */
export async function logOut(): Promise<'signedOut' | 'recordsWait'> {
  await getUnsyncDataCount().catch(() => undefined);
  if (await somethingWaits()) {
    void syncAllApis();
    return 'recordsWait';
  }
  await signOut();
  singleDispatch.setKeycloakLogout('logout');
  return 'signedOut';
}
