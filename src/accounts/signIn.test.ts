import { joinFeature } from '../core/feature';
import { readSession } from '../core/session';
import { resetUser } from '../core/signOut';
import accounts from './feature';
import { signIn } from './signIn';

jest.mock('../platform/openSqlite', () => jest.requireActual('../storage/sqliteForTests'));
jest.mock('../storage/login', () => ({ login: async () => '' }));
jest.mock('../platform/identityProvider', () => ({ authorize: jest.fn() }));
const authorize: jest.Mock = jest.requireMock('../platform/identityProvider').authorize;

const claims = { phoneNumber: '9000000002', awc_id: '1002', realm_access: { roles: ['AWW'] } };

test('a sign-out that begins while the sign-in page is open takes nothing of the new session', async () => {
  joinFeature(accounts);
  authorize.mockImplementation(async () => {
    // The last worker's token is refused, late.
    void resetUser();
    return { accessToken: `.${btoa(JSON.stringify(claims))}.`, idToken: 'i', refreshToken: 'r' };
  });
  await signIn();
  await new Promise(resolve => setTimeout(resolve, 50));
  expect(await readSession()).toMatchObject({ mobile_number: 9000000002, awc_id: 1002 });
});
