/*
 * Runs the whole back end and talks to it over HTTP as the app does: signing in, calling
 * endpoints, and steering it through its `dev` addresses. The tests share one running server,
 * which is reset before each of them. They cover sessions, the limits of what a worker may name,
 * rules that stand in for answers, saved data, files and the clock.
 */
import { PATIENCE_MS, startBackend, type TestBackend } from './testing';

let backend: TestBackend;
// Starting takes longer than an ordinary test step, so the hook has a time limit of its own.
beforeAll(async () => void (backend = await startBackend()), PATIENCE_MS);
afterAll(() => backend.stop());
// Tests change data, rules and clock freely, and this keeps one from affecting the next.
beforeEach(() => backend.dev('reset', {}));

/**
 * Reads the middle part of the token without checking its signature.
 */
const claimsOf = (token: string) => JSON.parse(Buffer.from(token.split('.')[1], 'base64url').toString());

test('a worker signs in at the identity provider, and nobody does with a wrong MPIN', async () => {
  const { access_token } = await backend.signIn('9000000001');
  expect(claimsOf(access_token)).toMatchObject({
    iss: backend.config.KEYCLOAK_LOGIN_URL,
    phoneNumber: '9000000001',
    awc_id: '1001',
    realm_access: { roles: expect.arrayContaining(['AWW', 'offline_access']) },
  });
  expect(await backend.authorize('9000000001', '4321', 'x'.repeat(43))).toContain('Invalid mobile number or MPIN.');
});

test('an expired token is told from a forged one, and the refresh token brings a good one', async () => {
  const { access_token, refresh_token, id_token } = await backend.signIn('9000000001');
  const list = (token: string) => backend.call('GET_BENEFICIARY_LIST', { beneficiary_type: 'pregnant_woman' }, token);
  expect((await list(access_token)).status).toBe(200);
  // Overwriting the end spoils the signature while the claims stay the same. The answer is a bare
  // page, hence no reply to read.
  expect(await list(`${access_token.slice(0, -8)}AAAAAAAA`)).toEqual({ status: 401, reply: null });

  // Makes the tokens issued so far count as expired, so the test needn't wait.
  await backend.dev('state', { expireTokens: true });
  expect(await list(access_token)).toMatchObject({ status: 401, reply: { code: 40100 } });

  // The refresh token takes the place of the access token in the header. This endpoint works
  // without a session, or an expired one could not be renewed.
  const refreshed = await backend.call('TOKEN_REFRESH_V2', { token: access_token, id_token }, `Bearer ${refresh_token}`);
  expect((await list(refreshed.reply.data.token)).status).toBe(200);

  // The requests above carried tokens in headers and bodies, both of which are logged, so the log
  // must leave them out.
  const log = JSON.stringify(await backend.dev('log'));
  for (const secret of [access_token, refresh_token, id_token, backend.config.IDENTITY_CLIENT_SECRET]) {
    expect(log).not.toContain(secret);
  }
});

test('the provider knows a browser until the sign-out, which also ends the refresh token', async () => {
  // Passed to each sign-in, it lets the provider recognise the same browser again.
  const browser = new Map<string, string>();
  const { refresh_token, id_token } = await backend.signIn('9000000002', '1234', browser);
  // This is no valid MPIN, yet the sign-in succeeds, because a known browser isn't asked for one.
  await expect(backend.signIn('9000000002', 'not asked for', browser)).resolves.toHaveProperty('access_token');

  const issuer = backend.config.KEYCLOAK_LOGIN_URL;
  const form = new URLSearchParams({ client_id: 'app-tracker', token: refresh_token });
  // The sign-out takes two requests: this one ends the refresh token, the next the browser's
  // session.
  await fetch(`${issuer}/token/revocation`, { method: 'POST', body: form });
  await fetch(`${issuer}/session/end?id_token_hint=${id_token}`);

  const refreshed = await backend.call('TOKEN_REFRESH_V2', {}, `Bearer ${refresh_token}`);
  expect(refreshed).toMatchObject({ status: 401, reply: { error: { messages: expect.any(String) } } });
  // Now the provider asks for the MPIN again, and a wrong one fails.
  await expect(backend.signIn('9000000002', 'wrong', browser)).rejects.toThrow('refused');
});

// Each row holds the caller, the body and the expected status. The first sends the centre as text,
// which must match as well as a number. The second names another centre, and the third gives a
// centre's id where the worker's belongs.
test.each([
  ['9000000001', { awc_id: '1001', aww_id: 5001 }, 200],
  ['9000000001', { awc_id: 1002 }, 403],
  ['9000000001', { awc_id: 1001, aww_id: 1001 }, 403],
  ['9000000003', { awc_id: 1001 }, 200],
])('%s in the name of %j is answered %i', async (mobileNumber, body, status) => {
  const { access_token } = await backend.signIn(mobileNumber);
  expect((await backend.call('GET_AWCOPEN_STATUS', body, access_token)).status).toBe(status);
});

test('a rule answers as often as it says, then the endpoint itself does', async () => {
  const { access_token } = await backend.signIn('9000000001');
  // Each rule serves one request, in the order given, so the fourth request reaches the endpoint.
  await backend.dev('rules', [
    { key: 'GET_AWCOPEN_STATUS', status_code: 422, code: 30068, message: 'Too old.' },
    { key: 'GET_AWCOPEN_STATUS', httpStatus: 502 },
    { key: 'GET_AWCOPEN_STATUS', noAnswer: true },
  ]);
  const ask = () => backend.call('GET_AWCOPEN_STATUS', {}, access_token);
  expect(await ask()).toMatchObject({ status: 422, reply: { status_code: 422, code: 30068, message: 'Too old.' } });
  // A rule with only an HTTP status sends a page without envelope.
  expect(await ask()).toEqual({ status: 502, reply: null });
  // The connection is cut, so the call itself fails instead of returning a status.
  await expect(ask()).rejects.toThrow();
  expect((await ask()).status).toBe(200);
});

test('what is saved shows up in the next list, until the reset', async () => {
  let { access_token } = await backend.signIn('9000000001');
  const now = (await backend.dev('state')).now;
  // Born today by the back end's own clock, the child fits the group of 0 to 6 months whenever the
  // test runs.
  const child = { name: 'Test Kumar', beneficiary_type: 'children_0m_6m', dob: now.slice(0, 10), mobile: '9876500000' };
  const names = async () => {
    const { reply } = await backend.call('GET_BENEFICIARY_LIST', { beneficiary_type: 'children_0m_6m' }, access_token);
    return reply.data.map(({ name }: { name: string }) => name);
  };
  // With this date of birth the child is far too old for the group, and the refusal names the
  // field at fault.
  const refused = await backend.call('CREATE_BENEFICIARY', { ...child, dob: '2001-01-01' }, access_token);
  expect(refused).toMatchObject({ status: 422, reply: { errors: { dob: { message: expect.any(String) } } } });

  await backend.call('CREATE_BENEFICIARY', child, access_token);
  expect(await names()).toContain('Test Kumar');
  await backend.dev('reset', {});
  // `names` reads the variable, not a copy, so it uses the new token from here on.
  ({ access_token } = await backend.signIn('9000000001'));
  expect(await names()).not.toContain('Test Kumar');
});

test('a presigned address takes a file and gives it back, and no other address does', async () => {
  const { access_token } = await backend.signIn('9000000001');
  const request = { activity_name: 'yoga_sports', file_type: 'png' };
  const { presigned_url, key } = (await backend.call('GET_PRESIGNED_URL', request, access_token)).reply.data;
  // The content needn't be a real picture. The test only compares the bytes that come back.
  await fetch(presigned_url, { method: 'PUT', body: 'picture', headers: { 'Content-Type': 'image/png' } });
  const stored = await backend.call('PRESIGNED_DOWNLOAD_BASE64', { media_path: key }, access_token);
  expect(Buffer.from(stored.reply.data.base64_data, 'base64').toString()).toBe('picture');
  // The address was issued for one key, so the same address with another file name is refused.
  expect((await fetch(presigned_url.replace(key, 'other.png'))).status).toBe(403);
});

test('a family that is sent again because the answer was lost is there once', async () => {
  const { access_token } = await backend.signIn('9000000001');
  // The handler runs and saves the family, and only then is the connection cut.
  await backend.dev('rules', [{ key: 'FAMILY_SAVE', loseAnswer: true }]);
  const save = () => backend.call('FAMILY_SAVE', [{ parent_id: '1', name: 'Ram', family_id: 'f', mmid: 'f' }], access_token);
  await expect(save()).rejects.toThrow();
  const { reply } = await save();
  const families = await backend.call('FAMILY_LIST', {}, access_token);
  // An array must match in length too, so a second Ram would fail. The id shows that the repeated
  // request was answered with the family in the list.
  expect(families.reply.data.filter(({ name }: any) => name === 'Ram')).toMatchObject([{ id: reply.data[0].id }]);
});

test("the time that the app is told is this computer's wherever it stands, and India's once it is set", async () => {
  const told = async (): Promise<string> =>
    (await (await fetch(`${backend.config.TIME_SERVICE_URL}?timeZone=Asia/Kolkata`)).json()).dateTime;
  // A minute of leeway allows for the time that the request takes.
  expect(Math.abs(new Date(await told()).getTime() - Date.now())).toBeLessThan(60_000);
  await backend.dev('state', { now: '2026-07-14T20:00:00Z' });
  // India is 5:30 hours ahead of UTC, so 20:00 on the 14th is 01:30 on the 15th.
  expect(await told()).toMatch(/^2026-07-15T01:30/);
});
