import { expect, signIn, test, welcome, workerTabs } from './support';

const update = 'Velora Zovorad Update';

test('an app older than the remote settings allow closes and signs out', async ({ page, backend }) => {
  await page.goto('/');
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();

  await backend.state({ remoteConfig: { minimum_supported_version: '7.10', force_update: true } });
  await page.reload();
  await expect(page.getByRole('heading', { name: update })).toBeVisible();
  await expect(page.getByRole('button', { name: 'UPDATE' })).toBeVisible();
  await expect(welcome(page)).toBeAttached();
  expect(await backend.log('LOGOUT')).toMatchObject([{ user: '9000000001' }]);
});

test('an app that a back end calls too old closes', async ({ page, backend }) => {
  await backend.rules({ key: 'LAST_LOGIN', status_code: 422, code: 30068 });
  await page.goto('/');
  await signIn(page, '9000000001');
  await expect(page.getByRole('heading', { name: update })).toBeVisible();
});
