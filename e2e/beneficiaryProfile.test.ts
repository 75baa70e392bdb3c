import type { Page } from '@playwright/test';
import { CAPTURED, expect, restart, showToCamera, signIn, test, workerTabs } from './support';
import { button, declineMessage, onEkycPage, openProfile, openRow, press, pressBack, shown } from './support/screen';
import { passTime } from './support/time';

async function expectPhoto(page: Page, name: string) {
  const photo = page.getByRole('img', { name }).first();
  await expect.poll(() => photo.evaluate(image => (image as HTMLImageElement).naturalWidth)).toBeGreaterThan(0);
}

test.beforeEach(async ({ page }) => {
  await page.goto('/');
  await signIn(page, '9000000001');
  await workerTabs(page).click();
});

test("a child's names are corrected and its photo is taken, and all of it shows again without network", async ({
  page,
  backend,
  phone,
}) => {
  await openProfile(page, 'Children (3 - 6 years)', 'Arjun Yadav');
  await expect(page.getByText(/^[\d.]+ Kg$/)).toBeVisible();
  for (const [field, name] of [
    ['Name Of Child', 'Arjun Singh'],
    ['Name In Local Language', 'अर्जुन सिंह'],
  ]) {
    await press(page, `Edit ${field}`);
    await page.getByRole('textbox', { name: field }).fill(name);
    await backend.rules({ key: 'UPDATE_BENEFICIARY', loseAnswer: true });
    await press(page, 'SUBMIT');
    await press(page, 'DONE');
    await expect(shown(page, name).last()).toBeVisible();
  }

  await showToCamera(page, 'boy');
  await press(page, 'Take photo');
  await press(page, 'ACCEPT');
  await button(page, 'SAVE').click(CAPTURED);
  await expect(button(page, 'Take photo')).toHaveCount(0);
  await expectPhoto(page, "Child's photo");
  await press(page, 'Back');
  await expect(page.getByText('अर्जुन सिंह')).toBeVisible();

  await phone.goOffline();
  await restart(page);
  await workerTabs(page).click();
  await openProfile(page, 'Children (3 - 6 years)', 'Arjun Singh');
  await expectPhoto(page, "Child's photo");
  await expectPhoto(page, 'Face photo');
  await expect(page.getByRole('button', { name: /^Edit/ })).toHaveCount(0);
  await expect(page.getByRole('progressbar')).toHaveCount(0);
});

test('a new mobile number counts only with its code', async ({ page, backend }) => {
  const submit = async (number: string) => {
    await page.getByRole('textbox', { name: 'Mobile number' }).fill(number);
    await press(page, 'SUBMIT');
    await page.clock.fastForward(2000);
  };
  const enter = async (otp: string) => {
    for (const [place, digit] of [...otp].entries()) await page.getByLabel(`9123456780 ${place + 1}`).fill(digit);
    await press(page, 'SUBMIT');
  };

  await openProfile(page, 'Lactating Mothers', 'Sushila Devi');
  await expectPhoto(page, "Nominee's photo");
  // She has no growth details, and that isn't told as a failure.
  await expect.poll(() => backend.log('GET_BENEFICIARY_GROWTH_DETAILS_NEW')).toHaveLength(1);
  await press(page, 'Edit Mobile');
  await expect(page.getByText('No measurement was found.')).toHaveCount(0);
  await submit('5123456780');
  await expect(page.getByText('Please enter a valid Mobile Number')).toBeVisible();
  await backend.rules({ key: 'MOBILE_UPDATE_SEND_OTP', status_code: 422, code: 40055 });
  await submit('9123456780');
  await expect(page.getByText('Mobile number limit reached')).toBeVisible();
  await press(page, 'OKAY');
  await press(page, 'Edit Mobile');
  await submit('9123456780');
  await expect(page.getByRole('link', { name: 'Resend OTP' })).toBeDisabled();

  await enter('0000');
  await page.getByRole('alertdialog', { name: 'Incorrect otp entered' }).getByRole('button').click();
  await expect(button(page, 'SUBMIT')).toBeEnabled();
  await backend.rules({ key: 'MOBILE_UPDATE_VERIFY_OTP', loseAnswer: true });
  await enter(await backend.otp());
  await press(page, 'DONE');
  await expect(page.getByText('9123456780', { exact: true })).toBeVisible();
  expect(await backend.log('MOBILE_UPDATE_SEND_OTP')).toHaveLength(2);
  const changes = (await backend.log('MOBILE_UPDATE_VERIFY_OTP')).map(({ body }) => [body.old_mobile, body.mobile_number]);
  expect(changes).toEqual([0, 1].map(() => ['9876510010', '9123456780']));
});

test('"Complete Now" leads through eKYC and face until nothing is missing, and a face is recaptured', async ({ page, backend }) => {
  async function proveFace() {
    await press(page, 'ACCEPT');
    await press(page, 'CAPTURE FACE');
    await button(page, 'VERIFY PHOTO').click(CAPTURED);
    await press(page, 'DONE');
  }

  await showToCamera(page, 'woman');
  await openProfile(page, 'Pregnant Women', 'Usha Devi');
  await press(page, 'Complete Now');
  await passTime(page, 5000);
  await press(page, 'PROCEED');
  await onEkycPage(page, 'Allow').click();
  await press(page, 'PROCEED TO PHOTO CAPTURE');
  await proveFace();
  await expect(page.getByText('Face Verified')).toBeVisible();
  await expect(button(page, 'Complete Now')).toHaveCount(0);
  await expect(button(page, 'Recapture')).toBeDisabled();
  await expectPhoto(page, 'Profile photo');

  await press(page, 'Back');
  await openRow(page, 'Manju Devi');
  await press(page, 'Recapture');
  await proveFace();
  await expect(button(page, 'Recapture')).toBeDisabled();
  expect(await backend.log('RECAPTURE_SAVE_PHOTO')).toHaveLength(1);
});

test('without network "Complete Now" takes her face, which the server compares once it has it, at its own pace', async ({
  page,
  backend,
  phone,
}) => {
  await showToCamera(page, 'youngWoman');
  await page.getByRole('button', { name: 'Pregnant Women: 9' }).click();
  await phone.goOffline();
  await openRow(page, 'Sarita Devi');
  await press(page, 'Complete Now');
  await press(page, 'ACCEPT');
  await press(page, 'CAPTURE FACE');
  await button(page, 'SAVE').click(CAPTURED);
  await expect(page.getByText('Offline data saving in progress.')).toBeVisible();
  await press(page, 'OK');
  await expect(shown(page, 'Complete Face Verification for continuous THR distribution.')).toBeVisible();

  await backend.control('face-match', { pending: 'always' });
  await phone.goOnline();
  // A full sync runs at each return to the app.
  const comeBack = () => page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await expect.poll(() => comeBack().then(() => backend.log('THR_UPLOAD_IMAGE_V1'))).toMatchObject([{ status: 200 }]);
  await press(page, 'Back');
  await openRow(page, 'Sarita Devi');
  await expect.poll(async () => (await backend.log('VERIFY_REDIS_STATUS')).length).toBeGreaterThan(0);
  await backend.control('face-match', { pending: 'no' });
  await press(page, 'Complete Now');
  await expect(page.getByText('Face Verified')).toBeVisible();
  await passTime(page, 5000);
  await expect(button(page, 'Complete Now')).toHaveCount(0);
  await expect(button(page, 'ACCEPT')).toHaveCount(0);
});

test("a mother's enrolment number goes with its receipt, also after refusals, and counts for her child", async ({ page, backend }) => {
  const number = page.getByRole('textbox', { name: 'Aadhaar Enrollment Number' });
  const enter = async () => {
    await press(page, 'Add');
    await number.fill('12345678904321');
    await expect(button(page, 'Save')).toBeDisabled();
    await press(page, 'Upload');
    const choosing = page.waitForEvent('filechooser');
    await press(page, 'Gallery');
    await (await choosing).setFiles('docs/app.png');
  };
  await openProfile(page, 'Lactating Mothers', 'Anju Devi');
  await expect(page.getByText('THR continues for 20 days')).toBeVisible();
  await enter();
  await declineMessage(page, backend);
  await backend.rules({ key: 'NO_AADHAAR_UPLOAD_PRESIGNED', delayMs: 2000, message: 'No room.' });
  await press(page, 'Save');
  await pressBack(page);
  await expect(number).toHaveCount(0);
  await press(page, 'Back');
  await expect(page.getByText('Anju Devi: No room.')).toBeVisible();

  await openRow(page, 'Anju Devi');
  await enter();
  const key = 'BENEFICIARY_ENROLLMENT_UPDATE';
  await backend.rules({ key, status_code: 500, message: 'Try again later.' }, { key, loseAnswer: true });
  await press(page, 'Save');
  await expect(page.getByText('Try again later.')).toBeVisible();
  await press(page, 'Save');
  await expect(page.getByText('now eligible to receive THR for 90 days')).toBeVisible();
  await expect(number).toHaveCount(0);
  await press(page, 'Save');

  await expect(page.getByRole('searchbox')).toBeVisible();
  await press(page, 'Back');
  await openProfile(page, 'Children (0 - 6 months)', 'Priya Verma');
  await expect(page.getByText('XXXXX-XXXXX-4321')).toBeVisible();
  await expect(page.getByText('THR continues for 80 days')).toBeVisible();
  // She may have begun a registration meanwhile, whose draft isn't this number's.
  expect(await page.evaluate(() => (window as any).app('registrationDraft').read())).toEqual({});
});

test('a child gets its APAAR ID and is admitted to school', async ({ page, backend }) => {
  const id = page.getByRole('textbox', { name: 'Authentication ID No' });
  await openProfile(page, 'Children (3 - 6 years)', 'Rohan Verma');
  await press(page, 'Menu');
  await press(page, 'Create/Retrieve APAAR ID');
  await page.getByRole('combobox').click();
  await page.getByRole('option', { name: 'Mother' }).click();
  await id.fill('234567890214');
  await expect(page.getByText('Please Enter valid Authentication ID')).toBeVisible();
  await id.fill('234567890124');
  await expect(button(page, 'SUBMIT')).toBeDisabled();
  await page.getByRole('checkbox').click();
  await backend.rules({ key: 'Save_ApaarID', loseAnswer: true });
  await press(page, 'SUBMIT');

  const apaarId = /\d{12}/.exec(await page.getByText('Note down child APAAR ID').innerText())![0];
  await press(page, 'Change');
  await page.getByRole('radio', { name: 'Yes' }).click();
  await press(page, 'UPDATE');
  await press(page, 'DONE');
  await expect(page.getByText('Authentication ID No')).toHaveCount(0);
  await openRow(page, 'Rohan Verma');
  await expect(page.getByText(apaarId)).toBeVisible();
  await expect(page.getByText('School', { exact: true })).toBeVisible();
  const [{ body }] = await backend.log('Save_ApaarID');
  expect(body.consent_artifact.provider).toMatchObject({ name: 'Anju Devi', guardian_relation: 'Mother', consent_date: '15/07/2026' });
});

test("an orphan's follow-up is read from the profile, and a missing one is told", async ({ page, backend }) => {
  await backend.push({ data: { screen: 'BeneficiaryList', screenName: 'Orphan' }, opened: true });
  for (const [name, text] of [
    ['Chhavi Rawat', '02:05 pm'],
    ['Bablu Gautam', 'No comments yet'],
  ]) {
    await openRow(page, name);
    await expect(page.getByText('Contact Person Name')).toBeVisible();
    await press(page, 'Menu');
    await press(page, "View DCPO's Comments");
    await expect(page.getByText(text)).toBeVisible();
    await press(page, 'Back');
    await press(page, 'Back');
  }
});
