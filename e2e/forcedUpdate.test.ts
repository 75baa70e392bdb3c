/*
 * Checks how the app gives way once it is too old: the update heading appears, whether the remote
 * settings ask for it or the back end refuses a request with status 422 and code 30068. Settings
 * are changed after the sign-in and take effect with a restart, while a rule waits for the request
 * with its key. The first and last tests belong together: with nothing left to send the worker is
 * signed out, but with an unsent record she stays signed in until a new enough app has sent it.
 */
import { expect, restart, signIn, test, welcome, workerTabs } from './support';
import { press } from './support/screen';

const update = 'Velora Zovorad Update';
const tooOld = { remoteConfig: { minimum_supported_version: '7.10', force_update: true } };

test.beforeEach(({ page }) => page.goto('/'));

test('an app older than the remote settings allow closes and signs out', async ({ page, backend }) => {
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();

  await backend.state(tooOld);
  await restart(page);
  await expect(page.getByRole('heading', { name: update })).toBeVisible();
  await expect(page.getByRole('button', { name: 'UPDATE' })).toBeVisible();
  await expect(welcome(page)).toBeAttached();
  // The request may follow the screen, so the log is polled. An array in toMatchObject must also
  // match in length, so a second LOGOUT would not pass.
  await expect.poll(() => backend.log('LOGOUT')).toMatchObject([{ user: '9000000001' }]);
});

test('an app that a back end calls too old closes', async ({ page, backend }) => {
  // Has to be in place before the sign-in, which leads to the LAST_LOGIN request.
  await backend.rules({ key: 'LAST_LOGIN', status_code: 422, code: 30068 });
  await signIn(page, '9000000001');
  await expect(page.getByRole('heading', { name: update })).toBeVisible();
});

test('the spinner of an opened message gives way to the update', async ({ page, backend }) => {
  await signIn(page, '9000000001');
  await expect.poll(() => backend.log('LAST_LOGIN')).toHaveLength(1);
  await backend.rules({ key: 'RESOURCES', status_code: 422, code: 30068 });
  await backend.push({ notification: { title: 'New topics' }, data: { screen: 'Introduction' } });
  await page.getByRole('button', { name: 'New topics' }).click();
  await expect(page.getByRole('heading', { name: update })).toBeVisible();
  await expect(page.getByRole('progressbar')).toHaveCount(0);
});

test('a record that waits survives the update, and the new app sends it', async ({ page, context, backend }) => {
  // Counts entries answered with 200, so attempts that got no answer are not taken for delivered
  // ones.
  const arrived = async () => (await backend.log('SET_AWC_OPEN_STATUS')).filter(entry => entry.status === 200).length;
  // The high count lets repeated attempts, also those after the restart, go unanswered. One answer
  // would deliver the record before the update came.
  await backend.rules({ key: 'SET_AWC_OPEN_STATUS', times: 100, noAnswer: true });
  // The worker of a centre that isn't open yet, standing at its door.
  await context.setGeolocation({ latitude: 22.8352, longitude: 74.2551 });
  await signIn(page, '9000000002');
  await press(page, 'Open');
  await press(page, 'OK');
  await expect(page.getByRole('button', { name: 'Attendance/Morning Snacks' })).toBeVisible();

  await backend.state(tooOld);
  await restart(page);
  await expect(page.getByRole('heading', { name: update })).toBeVisible();
  // Longer than a sign-out would take.
  await page.waitForTimeout(9000);
  // In the first test the welcome screen is the sign of a sign-out. Its absence after the wait
  // means that the session has been kept.
  await expect(welcome(page)).not.toBeAttached();
  expect(await arrived()).toBe(0);

  // Both obstacles are lifted before the restart: the unanswered requests and the old settings.
  // The count then going from 0 to 1 shows that the stored record outlived two restarts.
  await backend.rules();
  await backend.state({ remoteConfig: {} });
  await restart(page);
  await expect.poll(arrived).toBe(1);
});
