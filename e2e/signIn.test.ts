import { expect, restart, signIn, test, welcome, workerTabs } from './support';

test.beforeEach(({ page }) => page.goto('/'));

test('a worker signs in once; the next start needs no sign-in', async ({ page, backend }) => {
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();

  await expect.poll(async () => (await backend.log('LAST_LOGIN'))[0]?.body.ip).toMatch(/^(127\.0\.0\.1|::1)$/);

  await restart(page);
  await expect(workerTabs(page)).toBeVisible();
  expect(await backend.log('identity/token')).toHaveLength(1);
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
    expect(askedFor).toEqual([]);
    await restart(page);
    await expect(welcome(page)).toBeVisible();
  });
}
