import type { Page } from '@playwright/test';
import { expect, signIn, test } from './support';
import { registrationDesk } from './support/registrations';

/** The worker of a centre that isn't open yet: the day's tracker comes first, with the way to what waits. */
const WORKER = '9000000002';
const asha = { name: 'Asha Devi', beneficiary_type: 'pregnant_woman', mobile: '9876543210', dob: '2001-03-08' };
const badge = (page: Page, count: number) => page.getByLabel(`Pending Records: ${count}`);
const openRecords = (page: Page) => page.getByRole('button', { name: 'Records to sync' }).click();

test('a registration made offline is posted once, though everything asks for it to be sent', async ({ page, backend, phone }) => {
  const register = await registrationDesk(page);
  await page.goto('/');
  await signIn(page, WORKER);
  await expect(badge(page, 0)).toBeVisible();
  await phone.goOffline();
  await register(asha, 'PregnantWoman');
  await expect(badge(page, 1)).toBeVisible();

  await backend.rules({ key: 'CREATE_BENEFICIARY', delayMs: 3000 });
  await phone.goOnline();
  await openRecords(page);
  await expect(page.getByText('1 Activities')).toBeVisible();
  await page.getByRole('button', { name: 'Start' }).click();
  // The phone's screen goes off and on.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await expect(page.getByText('No Pending Records Found').filter({ visible: true })).toBeVisible();

  const asked = async () =>
    (await backend.log())
      .filter(({ body }) => body?.beneficiary_type === 'pregnant_woman')
      .map(({ key }) => key)
      .filter(key => ['CREATE_BENEFICIARY', 'GET_BENEFICIARY_LIST'].includes(key));
  await expect.poll(async () => (await asked()).slice(-2)).toEqual(['CREATE_BENEFICIARY', 'GET_BENEFICIARY_LIST']);
  expect((await asked()).filter(key => key === 'CREATE_BENEFICIARY')).toHaveLength(1);
});

test('a refused registration tells why, and the worker can give it up', async ({ page, backend }) => {
  const register = await registrationDesk(page);
  await backend.rules({
    key: 'CREATE_BENEFICIARY',
    status_code: 422,
    errors: { name: { message: 'Name is too short' }, dob: { message: 'Date of birth is missing' } },
  });
  await page.goto('/');
  await signIn(page, WORKER);
  await expect(badge(page, 0)).toBeVisible();
  await register(asha, 'PregnantWoman');

  await openRecords(page);
  await expect(page.getByText('Beneficiary - Asha Devi')).toBeVisible();
  await expect(page.getByText('Name is too short\nDate of birth is missing')).toBeVisible();
  await page.getByRole('button', { name: 'Remove' }).click();
  await page.getByRole('button', { name: 'Yes' }).click();
  await expect(page.getByText('Beneficiary - Asha Devi')).toBeHidden();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(badge(page, 0)).toBeVisible();
});
