import { contextState } from '../core/store/contextStore';
import { keyValueStore } from '../platform/keyValueStore';
import { isRestored, restoreLastRun } from './restore';

jest.mock('../platform/openSqlite', () => jest.requireActual('../storage/sqliteForTests'));
jest.mock('../platform/network', () => ({ isConnectedNow: async () => true }));

test('a sign-out that was cut short is finished before the first screen', async () => {
  await keyValueStore.setItem('signOutUnderWay', 'true');
  await keyValueStore.setItem('user_session', '{"awc_id":12}');
  const userOfFirstScreen = new Promise(resolve => isRestored.subscribe(() => resolve(contextState().userData)));
  await restoreLastRun();
  expect(await userOfFirstScreen).toBeNull();
});

test('the first screen knows who works, and all roles that she has', async () => {
  const session = { awc_id: 12, realm_access: { roles: ['SECTOR_LEVEL_USER', 'AWW'] } };
  await keyValueStore.setItem('user_session', JSON.stringify(session));
  await restoreLastRun();
  expect(contextState()).toMatchObject({ userData: session, userRole: session.realm_access.roles });
});
