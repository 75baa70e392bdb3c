/*
 * Takes a pregnant woman's registration through the browser and compares what the list of records
 * to sync shows with what the back end logged. Both tests share submitRegistration, which stops
 * before the code is confirmed, so that the first can still prepare the moment at which the line
 * drops. From there confirm and openTracker lead to the tracker, where the badge tells how many
 * records still wait.
 */
import type { Page } from '@playwright/test';
import { expect, signIn, test } from './support';
import type { Backend } from './support/backend';
import { confirm } from './support/guidedForms';
import { enterPregnantWoman } from './support/guidedRoad';
import { press, tab } from './support/screen';

/**
 * The count is part of the label, so badge(page, 0) looks for a badge that reads zero, not for a
 * missing one.
 */
const badge = (page: Page, count: number) => page.getByLabel(`Pending Records: ${count}`);
const openRecords = (page: Page) => page.getByRole('button', { name: 'Records to sync' }).click();

/** Up to the worker's own code, which is the last step that needs a network. */
async function submitRegistration(page: Page, backend: Backend) {
  await page.goto('/');
  await signIn(page, '9000000001');
  await enterPregnantWoman(page, backend);
  await press(page, 'SUBMIT');
}

async function openTracker(page: Page) {
  await press(page, 'DONE');
  await tab(page, 'Daily Tracking').click();
}

test('a registration saved offline is posted once, though everything asks for it to be sent', async ({ page, backend, phone }) => {
  await submitRegistration(page, backend);
  // The line drops as soon as the code has been accepted.
  await page.route('**/registration/otp/verify', async route => {
    // The acceptance has to reach the page before the line drops; the other way round it could be
    // lost.
    const response = await route.fetch();
    await route.fulfill({ response });
    await phone.goOffline();
  });
  await confirm(page, backend);
  await openTracker(page);
  await expect(badge(page, 1)).toBeVisible();

  // Set before the phone is online, since the post may start at once. Three seconds keep it open
  // while Start and the screen event ask for it again.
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
  // The list must be fetched after the post. CREATE, CREATE, LIST would still end in the right
  // pair, so the next line counts the posts over the whole log.
  await expect.poll(async () => (await asked()).slice(-2)).toEqual(['CREATE_BENEFICIARY', 'GET_BENEFICIARY_LIST']);
  expect((await asked()).filter(key => key === 'CREATE_BENEFICIARY')).toHaveLength(1);
});

test('a refused registration tells why, and the worker can give it up', async ({ page, backend }) => {
  await backend.rules({
    key: 'CREATE_BENEFICIARY',
    status_code: 422,
    errors: { name: { message: 'Name is too short' }, dob: { message: 'Date of birth is missing' } },
  });
  await submitRegistration(page, backend);
  await confirm(page, backend);
  await openTracker(page);

  await openRecords(page);
  await expect(page.getByText('Beneficiary - Nirmala Kumari')).toBeVisible();
  await expect(page.getByText('Name is too short\nDate of birth is missing')).toBeVisible();
  await page.getByRole('button', { name: 'Remove' }).click();
  await page.getByRole('button', { name: 'Yes' }).click();
  await expect(page.getByText('Beneficiary - Nirmala Kumari')).toBeHidden();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(badge(page, 0)).toBeVisible();
});
