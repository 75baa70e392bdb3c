/*
 * Puts a signed-in phone before an expired token, a server that is silent or refuses, and a logout
 * that the identity provider misses, and checks who is signed in afterwards. The setup leaves the
 * centre's lists unloaded, so that a restart sends several requests at once. The tests then set
 * the back end's state or rules, restart or log out, and read the outcome from the screen and the
 * request log, in places only from the entries after a remembered length.
 */
import { expect, logIn, logOut, restart, signIn, test, welcome, workerTabs } from './support';

test.beforeEach(async ({ page, backend }) => {
  // The centre's lists don't reach the phone yet, so that the next start asks for them again, all at once.
  await backend.rules({ key: 'GET_BENEFICIARY_LIST', times: 100, httpStatus: 500 });
  await page.goto('/');
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();
  // Six requests must be in the log before the rules are cleared; a list asked for later could
  // load, and the next start would have fewer to fetch.
  await expect.poll(async () => (await backend.log('GET_BENEFICIARY_LIST')).length).toBeGreaterThanOrEqual(6);
  await backend.rules();
});

test('requests that meet an expired token together share one refresh, and each is sent once more', async ({ page, backend }) => {
  let before = 0;
  await restart(page, async () => {
    await backend.state({ expireTokens: true });
    before = (await backend.log()).length;
  });

  await expect
    .poll(async () => {
      const log = (await backend.log()).slice(before);
      const refused = log.filter(entry => entry.status === 401);
      const nameOf = ({ key, body }: (typeof log)[number]) => key + JSON.stringify(body);
      // Each refused request must be in the log twice, once with 401 and once repeated. If A and B
      // are refused, the counts 2 and 2 shrink to [2]; a third sending of B would give [2, 3].
      return {
        refreshes: log.filter(entry => entry.key === 'TOKEN_REFRESH_V2').length,
        together: refused.length > 1,
        timesSent: [...new Set(refused.map(one => log.filter(entry => nameOf(entry) === nameOf(one)).length))],
      };
    })
    .toEqual({ refreshes: 1, together: true, timesSent: [2] });
  await expect(workerTabs(page)).toBeVisible();
});

test('an expired token signs nobody out while no server can be reached', async ({ page, backend, phone }) => {
  // Without an answer about the centre's day, the start leads to the day's tracker.
  const signedIn = workerTabs(page).or(page.getByRole('heading', { name: 'AWC Daily Zovorad' }));
  await restart(page, () => backend.state({ expireTokens: true, refresh: 'drop' }));
  // Waits for a try to refresh, because the tabs could show before the token is used and would
  // then prove nothing.
  await expect.poll(async () => (await backend.log('TOKEN_REFRESH_V2')).length).toBeGreaterThan(0);
  await expect(signedIn).toBeVisible();

  await phone.goOffline();
  await restart(page);
  await expect(signedIn).toBeVisible();
});

test('a refused refresh signs out; the next worker signs in as herself, and is asked again when that fails at the end', async ({
  page,
  backend,
}) => {
  // Unlike a dropped refresh, a refusal is an answer, and it ends the session.
  await restart(page, () => backend.state({ expireTokens: true, refresh: 'refuse' }));
  await expect(welcome(page)).toBeVisible();
  await backend.rules({ key: 'identity/token', httpStatus: 502 });
  await signIn(page, '9000000002');
  await expect(page.getByRole('button', { name: 'LOGIN' })).toBeEnabled();
  await logIn(page, '9000000002');
  await expect(page.getByText('Meena Kumari')).toBeVisible();
});

test('another worker signs in after a logout of which the identity provider never heard, and finds nothing of the first', async ({
  page,
  backend,
}) => {
  const counts = page.getByRole('button', { name: /: \d+$/ });
  await workerTabs(page).click();
  // Six counts of the first worker are on the screen here, so their absence at the end means
  // something.
  await expect(counts).toHaveCount(6);
  await backend.rules(
    { key: 'identity/logout', noAnswer: true },
    { key: 'identity/revoke', noAnswer: true },
    // A captive portal's page.
    { key: 'identity/revoke', httpStatus: 200 },
  );
  await logOut(page);
  await expect.poll(() => backend.log('identity/revoke')).toHaveLength(1);

  // Until the provider has heard of it, she is asked for her MPIN, and nobody else gets in.
  await page.getByRole('button', { name: 'Anganwadi Worker' }).click();
  const opened = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'LOGIN' }).click();
  const signInPage = await opened;
  await signInPage.getByLabel('Mobile number').fill('9000000002');
  await signInPage.getByLabel('MPIN').fill('1234');
  await signInPage.getByRole('button', { name: 'Sign in' }).click();
  await expect(signInPage.getByRole('alert')).toContainText('Somebody else is signed in');
  await signInPage.close();
  await expect(page.getByRole('progressbar')).toBeHidden();

  // Whatever shows now has lain on the phone. The provider hears of the logout on a slow line.
  await backend.rules({ key: 'GET_BENEFICIARY_LIST', times: 100, httpStatus: 502 }, { key: 'identity/revoke', delayMs: 2000 });
  const before = (await backend.log()).length;
  // Listening starts before logIn, and logIn isn't awaited yet, so the page's clock can jump 25
  // seconds while the revocation still waits for its answer.
  const asked = page.waitForRequest(/revocation/);
  const signedIn = logIn(page, '9000000002');
  await asked;
  await page.clock.fastForward(25_000);
  await signedIn;
  await expect(page.getByText('Meena Kumari')).toBeVisible();
  await workerTabs(page).click();
  await expect(page.getByText('Could not be loaded')).toBeVisible();
  await expect(counts).toHaveCount(0);
  // Requests without a user pass as the second worker's, so just an entry under another number
  // adds to the set and fails the check.
  const askedFor = (await backend.log()).slice(before).map(entry => entry.user ?? '9000000002');
  expect([...new Set(askedFor)]).toEqual(['9000000002']);
});
