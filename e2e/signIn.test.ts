/*
 * Covers signing in from the welcome page: once for good, after a captive portal, with two roles
 * and with none that counts. The setup just opens the page, since each test signs in by itself.
 * Restarting shows what the phone has kept, and the back end's log shows which requests an attempt
 * has caused.
 */
import type { Route } from '@playwright/test';
import { expect, logIn, restart, signIn, test, welcome, workerTabs } from './support';

test.beforeEach(({ page }) => page.goto('/'));

test('a worker signs in once; the next start needs no sign-in', async ({ page, backend }) => {
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();

  // The log may be empty at first, hence the ?. while polling; the loopback address can come in
  // either form.
  await expect.poll(async () => (await backend.log('LAST_LOGIN'))[0]?.body.ip).toMatch(/^(127\.0\.0\.1|::1)$/);

  await restart(page);
  await expect(workerTabs(page)).toBeVisible();
  expect(await backend.log('identity/token')).toHaveLength(1);
});

test('a captive portal is told as no network, and the next press signs in', async ({ page }) => {
  // fulfill answers with status 200 by default, so only the content gives the portal away.
  const portal = (route: Route) => route.fulfill({ contentType: 'text/html', body: '<html>Sign in to the wireless network</html>' });
  await page.getByRole('button', { name: 'Anganwadi Worker' }).click();
  await page.route(/openid-configuration/, portal);
  await page.getByRole('button', { name: 'LOGIN' }).click();
  await expect(page.getByText('Network is not reachable.')).toBeVisible();
  // The same function must be passed here, or the route would stay.
  await page.unroute(/openid-configuration/, portal);
  await logIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();
});

test('who has two roles chooses one first, at every start until it is chosen', async ({ page, backend }) => {
  const roleChoice = page.getByRole('heading', { name: 'Select your role' });
  await signIn(page, '9000000003');
  await expect(roleChoice).toBeVisible();
  await expect
    .poll(async () => (await backend.log('SS_SECRETKEY_GENERATION_V3'))[0]?.body)
    .toMatchObject({ device_type: 'Desktop', build_number: '0' });

  await restart(page);
  await expect(roleChoice).toBeVisible();
  await expect(workerTabs(page)).toBeHidden();
});

for (const [who, mobileNumber] of [
  ['without a role in the programme', '9000000005'],
  ['with nothing but the default roles', '9000000006'],
]) {
  test(`somebody ${who} is denied, and nothing of the attempt stays`, async ({ page, backend }) => {
    await signIn(page, mobileNumber);
    await expect(page.getByText('Access Denied')).toBeVisible();
    await expect(page.getByRole('button', { name: 'LOGIN' })).toBeEnabled();

    // The texts of the other languages are fetched all the while, whoever is there.
    const askedFor = (await backend.log()).filter(
      ({ key, user }) => user === mobileNumber && key !== 'LANG_TRANSLATIONS' && !key.startsWith('identity/'),
    );
    // Apart from translations and the identity calls, a denied number may have asked the back end
    // for nothing.
    expect(askedFor).toEqual([]);
    await restart(page);
    await expect(welcome(page)).toBeVisible();
  });
}
