/*
 * Runs three browser tests against a scripted backend: proving a mobile number and an Aadhaar
 * number, refusing a wrong Aadhaar number, and recording whose Aadhaar verified a child. Each test
 * starts signed in as the same worker, then reaches its screen by a button or through
 * backend.open. Rules set on the backend make a chosen call fail or lose its answer, and its log
 * shows what the app sent. A rule has to be set just before the press that it is meant for.
 */
import { expect, signIn, test, workerTabs } from './support';
import { button, shown } from './support/screen';

test.beforeEach(async ({ page }) => {
  await page.goto('/');
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();
});

test('a mobile number is verified, then the Aadhaar, and she leaves both lists', async ({ page, backend }) => {
  await page.getByRole('button', { name: 'Verify Mobile' }).click();
  // Waiting for this row first shows that the list has loaded, so the search works on real rows.
  await expect(shown(page, 'काजल मौर्य')).toBeVisible();
  await page.getByRole('searchbox').fill('shivani n');
  await button(page, 'Verify Now').click();
  await button(page, 'REQUEST OTP').click();

  await page.getByLabel('Enter OTP 1').pressSequentially('0000');
  await button(page, 'VERIFY OTP').click();
  await expect(page.getByText('Invalid OTP.')).toBeVisible();
  await expect(button(page, 'VERIFY OTP')).toBeDisabled();

  // Focus is set once, in the fourth box, and Backspace is pressed four times. The boxes are empty
  // afterwards only if each press also moves the focus one box back.
  await page.getByLabel('Enter OTP 4').focus();
  for (let box = 0; box < 4; box++) await page.keyboard.press('Backspace');
  await page.getByLabel('Enter OTP 1').pressSequentially(await backend.otp());
  // Even with its answer lost, one press of VERIFY OTP must lead on to the Aadhaar step.
  await backend.rules({ key: 'MOBILE_VERIFY_VERIFY_OTP_NEW', loseAnswer: true });
  await button(page, 'VERIFY OTP').click();
  await page.getByRole('link', { name: 'Verify Now' }).click();

  await backend.rules({ key: 'VERIFY_AADHAR_V1', loseAnswer: true });
  await button(page, 'VERIFY AADHAAR').click();
  await expect(page.getByText('Aadhaar verified')).toBeVisible();
  await page.getByRole('dialog').getByRole('button', { name: 'Back' }).click();

  await page.getByRole('button', { name: 'Verify Mobile' }).click();
  await expect(shown(page, 'काजल मौर्य')).toBeVisible();
  await page.getByRole('searchbox').fill('shivani n');
  await expect(button(page, 'Verify Now')).toHaveCount(0);

  await backend.open('UnverifiedAadhaarBeneficiaries');
  // A count of zero also passes on a list that has not loaded, so another person's row is awaited
  // before her absence is checked.
  await expect(shown(page, 'विवेक पासी')).toBeVisible();
  await expect(shown(page, 'शिवानी निषाद')).toHaveCount(0);
});

test('a wrong Aadhaar number is refused, and its row asks for a correction', async ({ page, backend }) => {
  await backend.open('UnverifiedAadhaarBeneficiaries');
  await shown(page, 'विवेक पासी').click();
  await button(page, 'VERIFY AADHAAR').click();
  await expect(page.getByText('The Aadhaar number is not valid.')).toBeVisible();
  await page.getByRole('dialog').getByRole('button', { name: 'Back' }).click();
  await expect(shown(page, 'विवेक पासी').locator('..')).toContainText('Update Aadhaar details');
});

test('the worker says whose Aadhaar verified a child, and is praised only for an empty list', async ({ page, backend }) => {
  await backend.open('FatherGuardianList');
  await expect(page.getByText('Chandrakanta Kum...')).toBeVisible();
  await button(page, 'Update').first().click();
  await page.getByRole('radio', { name: 'Guardian' }).click();
  await button(page, 'SUBMIT').click();
  await expect(page.getByText('This field is required.')).toBeVisible();
  // Choosing Guardian raises a second question, and SUBMIT is refused until it is answered. This
  // No arrives in the log as parent_alive 0.
  await page.getByRole('radio', { name: 'No' }).click();
  await backend.rules({ key: 'SAVE_CHILD_PARENT', loseAnswer: true });
  await button(page, 'SUBMIT').click();
  // A trial click fails when something lies over the message.
  await page.getByText('successfully updated').click({ trial: true });
  await page.clock.fastForward(3000);
  await expect(button(page, 'Update')).toHaveCount(1);

  await button(page, 'Update').click();
  // The save succeeds but the list after it fails. A failed list has no rows either, and it must
  // not be taken for a finished one.
  await backend.rules({ key: 'GET_CHILD_PARENT_LIST', status_code: 500, message: 'The list is resting.' });
  await button(page, 'SUBMIT').click();
  await expect(page.getByText('successfully updated')).toBeVisible();
  await page.clock.fastForward(3000);
  await expect(page.getByText('The list is resting.').first()).toBeVisible();
  await expect(page.getByText('Well Done!')).toHaveCount(0);
  // The second child was submitted without touching a radio, so FATHER and 1 are what the form
  // sends by itself.
  expect((await backend.log('SAVE_CHILD_PARENT')).map(({ body }) => [body.parent_flag, body.parent_alive])).toEqual([
    ['GUARDIAN', 0],
    ['FATHER', 1],
  ]);

  await button(page, 'Back').click();
  await backend.open('FatherGuardianList');
  await expect(page.getByText('Well Done!')).toBeVisible();
});
