/*
 * Tests that a chosen language reaches the whole app and outlives a restart, and that translations
 * which could not be fetched at the start are fetched later. The backend's log of translation
 * requests, told apart by their accept-language header, shows which languages have been asked for
 * and answered.
 */
import { expect, logIn, restart, signIn, test, welcome } from './support';

test('somebody who chooses Hindi reads Hindi, also after a restart without network', async ({ page, backend, phone }) => {
  const hindi = page.getByText('आगे बढ़ने के लिए, उपयोगकर्ता का प्रकार चुनें');
  await page.goto('/');
  await page.getByRole('button', { name: 'English' }).click();
  await page.getByRole('radio', { name: 'हिंदी' }).click();
  // Picking the radio alone changes nothing yet; Hindi is expected after CONFIRM.
  await expect(welcome(page)).toBeVisible();
  await page.getByRole('button', { name: 'CONFIRM' }).click();
  await expect(hindi).toBeVisible();

  // The last of the languages that the phone keeps for itself.
  const isKept = async () => (await backend.log('LANG_TRANSLATIONS')).some(entry => entry.headers['accept-language'] === 'sat');
  // The network may go only once the last language has been asked for, or the reload would have to
  // do without texts still being fetched.
  await expect.poll(isKept).toBe(true);
  await phone.goOffline();
  await page.reload();
  await expect(hindi).toBeVisible();
});

test('a worker changes the language from the More menu, and the whole app follows', async ({ page }) => {
  await page.goto('/');
  await signIn(page, '9000000001');
  await page.getByRole('tab', { name: 'More' }).click();
  await page.getByRole('button', { name: 'Select Language' }).click();
  await page.getByRole('radio', { name: 'हिंदी' }).click();
  await page.getByRole('button', { name: 'CONFIRM' }).click();
  await expect(page.getByRole('button', { name: 'लॉग आउट' })).toBeVisible();

  await restart(page);
  await expect(page.getByRole('tab', { name: 'लाभार्थी' })).toBeVisible();
});

test('languages that the start could not get are fetched after the sign-in', async ({ page, backend }) => {
  const answered = async () => (await backend.log('LANG_TRANSLATIONS')).filter(({ status }) => status === 200);
  // A count of 1000 covers repeated attempts too, until the empty rules call lifts it.
  await backend.rules({ key: 'LANG_TRANSLATIONS', times: 1000, noAnswer: true });
  await page.goto('/');
  await page.getByRole('button', { name: 'Anganwadi Worker' }).click();
  // At least one request must have gone out first, otherwise the check for no answers would pass
  // without proving anything.
  await expect.poll(() => backend.log('LANG_TRANSLATIONS')).not.toEqual([]);
  expect(await answered()).toEqual([]);

  await backend.rules();
  await logIn(page, '9000000001');
  await expect.poll(async () => (await answered()).map(({ headers }) => headers['accept-language'])).toContain('sat');
});
