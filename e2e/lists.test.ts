import { expect, restart, signIn, test, workerTabs } from './support';

test('a list outlives an error and a silence of the back end, and a restart without network', async ({
  page,
  phone,
  backend,
}) => {
  const mothersServed = page.getByRole('button', { name: 'Pregnant Women' }).getByRole('img', { name: '0/8' });
  const openRations = async () => {
    await page.getByRole('tab', { name: 'Daily Tracking' }).click();
    await page.getByRole('button', { name: 'THR/HCM' }).click();
  };
  await page.goto('/');
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();
  await openRations();
  await expect(mothersServed).toBeVisible();

  for (const fault of [{ httpStatus: 500 }, { noAnswer: true }]) {
    await backend.rules({ key: 'GET_HCM_THR', times: 100, ...fault });
    const before = (await backend.log('GET_HCM_THR')).length;
    await page.getByRole('button', { name: 'Refresh' }).click();
    await expect.poll(async () => (await backend.log('GET_HCM_THR')).length).toBeGreaterThanOrEqual(before + 5);
    await expect(mothersServed).toBeVisible();
  }

  await phone.goOffline();
  await restart(page);
  await openRations();
  await expect(mothersServed).toBeVisible();
});
