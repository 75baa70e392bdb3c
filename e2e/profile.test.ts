/*
 * Follows a worker through her own profile: correcting it, completing eKYC in an embedded page,
 * and meeting failed loads. Before each test she is signed in and brought to the profile by way of
 * the More tab, so the tests start from there. Faults are set as back-end rules just before the
 * step that meets them, and the back end's log shows what was really sent.
 */
import type { Page } from '@playwright/test';
import { expect, signIn, test, workerTabs } from './support';

test.beforeEach(async ({ page }) => {
  await page.goto('/');
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();
  await page.getByRole('tab', { name: 'More' }).click();
  await openProfile(page);
});

async function openProfile(page: Page) {
  await page.getByRole('link', { name: 'View Profile' }).click();
  await expect(page.getByRole('heading', { name: 'Sunita Devi' })).toBeVisible();
}

test('a worker corrects the own profile, and finds it corrected', async ({ page, backend }) => {
  await page.getByRole('button', { name: 'Menu' }).click();
  // The rule must stand before the form opens, since opening it is what asks for the profile.
  await backend.rules({ key: 'AWW_VIEW_PROFILE', httpStatus: 502 });
  await page.getByRole('button', { name: 'Update Profile' }).click();
  // Until the sheet has gone it keeps the keyboard's focus.
  await expect(page.getByRole('button', { name: 'Update Profile' })).toHaveCount(0);
  // These are eleven digits, one short of the twelve that the form demands further down.
  await page.getByLabel('Aadhaar Number').fill('10001003500');
  // Before the profile has come, the form's empty fields would overwrite it.
  await expect(page.getByRole('button', { name: 'SUBMIT' })).toBeDisabled();
  await page.getByRole('button', { name: 'Try again' }).click();
  await page.getByLabel('Email').fill('Sunita@Example.in');
  await page.getByRole('button', { name: 'SUBMIT' }).click();
  await expect(page.getByText('Must be exactly 12 digits')).toBeVisible();
  // The form itself has to stop the short number, so no update may have reached the back end.
  expect(await backend.log('AWW_UPDATE_PROFILE')).toHaveLength(0);

  await page.getByLabel('Aadhaar Number').fill('100010035008');
  await page.getByRole('button', { name: 'SUBMIT' }).click();
  await expect(page.getByText(/Account successfully updated/)).toBeVisible();
  // Waiting until the message has gone keeps it from lying over the page in the next steps.
  await expect(page.getByText(/Account successfully updated/)).toBeHidden();

  await openProfile(page);
  // Of 100010035008 the first eight digits are masked and the last four stay readable.
  await expect(page.getByText('XXXXXXXX5008')).toBeVisible();
  // The address was typed with capitals and comes back in lower case.
  await expect(page.getByText('sunita@example.in')).toBeVisible();
});

test("the worker's eKYC is cancelled, fails, and is completed", async ({ page }) => {
  // A frame locator is looked up afresh at each use, so this one serves all three openings of the
  // eKYC page.
  const ekyc = page.frameLocator('iframe');
  const start = page.getByRole('button', { name: 'COMPLETE eKYC' });

  await start.click();
  await ekyc.getByRole('button', { name: 'Deny' }).click();
  await expect(start).toBeVisible();

  await start.click();
  await ekyc.getByRole('button', { name: 'Aadhar not matched' }).click();
  await expect(page.getByText('An error occured while processing your request')).toBeVisible();
  await page.getByRole('button', { name: 'TRY AGAIN' }).click();

  await start.click();
  await ekyc.getByRole('button', { name: 'Allow' }).click();
  await page.getByRole('button', { name: 'GO TO MY PROFILE' }).click();
  await expect(page.getByText('Complete', { exact: true })).toBeVisible();
  await expect(page.getByText('15/07/2026')).toBeVisible();
});

test("a proxy's error page is neither a blank profile nor a missing helper", async ({ page, backend }) => {
  // Two failing answers are lined up, one for the first load and one for the first retry. The
  // second retry meets no rule and succeeds.
  await backend.rules({ key: 'AWH_VIEW_PROFILE', httpStatus: 502 }, { key: 'AWH_VIEW_PROFILE', httpStatus: 404 });
  const tryAgain = page.getByRole('button', { name: 'TRY AGAIN' });
  await page.getByRole('button', { name: 'Back' }).click();
  await page.getByRole('button', { name: 'Update AWH Profile' }).click();
  for (const times of [1, 2]) {
    // The message of the first failure may still be on the screen, so the count in the log has to
    // show that the next request was made before its result is judged.
    await expect.poll(() => backend.log('AWH_VIEW_PROFILE')).toHaveLength(times);
    await expect(page.getByText('Something went wrong').first()).toBeVisible();
    await tryAgain.click();
  }
  await expect(page.getByRole('button', { name: 'Menu' })).toBeVisible();
});
