import { expect, logOut, restart, signIn, test, welcome, workerTabs } from './support';

test.beforeEach(async ({ page, backend }) => {
  // The centre's lists don't reach the phone yet, so that the next start asks for them again, all at once.
  await backend.rules({ key: 'GET_BENEFICIARY_LIST', times: 100, httpStatus: 500 });
  await page.goto('/');
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();
  await expect.poll(async () => (await backend.log('GET_BENEFICIARY_LIST')).length).toBeGreaterThanOrEqual(6);
  await backend.rules();
});

test('requests that meet an expired token together share one refresh, and each is sent once more', async ({
  page,
  backend,
}) => {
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
  await expect.poll(async () => (await backend.log('TOKEN_REFRESH_V2')).length).toBeGreaterThan(0);
  await expect(signedIn).toBeVisible();

  await phone.goOffline();
  await restart(page);
  await expect(signedIn).toBeVisible();
});

test('a refused refresh signs out', async ({ page, backend }) => {
  await restart(page, () => backend.state({ expireTokens: true, refresh: 'refuse' }));
  await expect(welcome(page)).toBeVisible();
});

test('another worker signs in after a logout, and finds nothing of the first', async ({ page, backend }) => {
  const counts = page.getByRole('button', { name: /: \d+$/ });
  await workerTabs(page).click();
  await expect(counts).toHaveCount(6);
  await logOut(page);

  // Whatever shows now has lain on the phone.
  await backend.rules({ key: 'GET_BENEFICIARY_LIST', times: 100, httpStatus: 502 });
  const before = (await backend.log()).length;
  await signIn(page, '9000000002');
  await expect(page.getByText('Meena Kumari')).toBeVisible();
  await workerTabs(page).click();
  await expect(page.getByText('Could not be loaded')).toBeVisible();
  await expect(counts).toHaveCount(0);
  const askedFor = (await backend.log()).slice(before).map(entry => entry.user ?? '9000000002');
  expect([...new Set(askedFor)]).toEqual(['9000000002']);
});
