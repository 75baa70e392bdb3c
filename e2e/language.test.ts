import { expect, test, welcome } from './support';

test('somebody who chooses Hindi reads Hindi, also after a restart without network', async ({ page, backend, phone }) => {
  const hindi = page.getByText('आगे बढ़ने के लिए, उपयोगकर्ता का प्रकार चुनें');
  await page.goto('/');
  await page.getByRole('button', { name: 'English' }).click();
  await page.getByRole('radio', { name: 'हिंदी' }).click();
  await expect(welcome(page)).toBeVisible();
  await page.getByRole('button', { name: 'CONFIRM' }).click();
  await expect(hindi).toBeVisible();

  // The last of the languages that the phone keeps for itself.
  const isKept = async () => (await backend.log('LANG_TRANSLATIONS')).some(entry => entry.headers['accept-language'] === 'sat');
  await expect.poll(isKept).toBe(true);
  await phone.goOffline();
  await page.reload();
  await expect(hindi).toBeVisible();
});
