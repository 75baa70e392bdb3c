import { joinFeature } from '../core/feature';
import { readSession, writeSession, type UserSession } from '../core/session';
import { resetUser } from '../core/signOut';
import { appStore } from '../core/store/appStore';
import { addToastHost, toastOfHost } from '../core/toast';
import { mayBeSentBy } from '../storage/centre';
import { dbase } from '../storage/mainDatabase';
import { claimPhone } from '../storage/ownership';
import accounts from './feature';
import { keycloakLogout } from './identity';
import { beginWork, signIn } from './signIn';
import { aWhile } from '../platform/waitForTests';

jest.mock('../platform/openSqlite', () => jest.requireActual('../storage/sqliteForTests'));
jest.mock('../storage/login', () => ({ login: async () => '' }));
jest.mock('../platform/identityProvider', () => ({ authorize: jest.fn(), endSession: jest.fn() }));
const { authorize, endSession } = jest.requireMock('../platform/identityProvider');

const claims = { phoneNumber: '9000000002', awc_id: '1002', realm_access: { roles: ['AWW'] } };
const tokens = { accessToken: `.${btoa(JSON.stringify(claims))}.`, idToken: 'i', refreshToken: 'r' };

test('a sign-out that begins while the sign-in page is open takes nothing of the new session', async () => {
  joinFeature(accounts);
  authorize.mockImplementation(async () => {
    // The last worker's token is refused, late.
    void resetUser();
    return tokens;
  });
  await signIn();
  await aWhile(50);
  expect(await readSession()).toMatchObject({ mobile_number: 9000000002, awc_id: 1002 });
});

test('a logout’s page that comes late leaves the browser to the next sign-in', async () => {
  await writeSession({ idToken: 'i' } as UserSession);
  await keycloakLogout();
  const [, , isWanted] = endSession.mock.lastCall;
  expect(isWanted()).toBe(true);
  authorize.mockRejectedValue(new Error('User cancelled flow'));
  await signIn();
  expect(isWanted()).toBe(false);
});

test('a phone that can’t be cleared of the last centre’s records signs nobody in, and says so', async () => {
  await resetUser();
  const host = () => undefined;
  addToastHost(host);
  authorize.mockResolvedValue(tokens);
  jest.spyOn(dbase, 'transaction').mockRejectedValueOnce(new Error('disk I/O error'));
  await signIn();
  expect(await readSession()).toBeNull();
  expect(toastOfHost(host)).toMatchObject({ type: 'error', text: 'Something went wrong' });
  await signIn();
  expect(toastOfHost(host)).toBeNull();
});

test('who logs out while her role is being opened is signed out', async () => {
  await resetUser();
  await writeSession({ awc_id: 1002 } as UserSession);
  jest.spyOn(dbase, 'transaction').mockImplementationOnce(async () => {
    await resetUser();
    return [];
  });
  await beginWork('AWW');
  expect(appStore.getState().auth.isLogin).toBe(false);
});

test('a supervisor who is a worker elsewhere leaves the records on a borrowed phone, and sends none', async () => {
  await resetUser();
  await claimPhone(1001);
  const session = { awc_id: 1002 } as UserSession;
  await writeSession(session);
  const owner = async () => [await mayBeSentBy(session), await mayBeSentBy({ awc_id: 1001 } as UserSession)];

  await beginWork('SECTOR_LEVEL_USER');
  expect(await owner()).toEqual([false, true]);
  await beginWork('AWW');
  expect(await owner()).toEqual([true, false]);
});
