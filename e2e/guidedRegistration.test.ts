import type { Page } from '@playwright/test';
import { CAPTURED, expect, showToCamera, signIn, test, workerTabs } from './support';
import type { Backend } from './support/backend';
import { button, onEkycPage, openMenuOf, openRow, press, see } from './support/screen';

const [NIRMALA, KUSUM] = ['100005000018', '100005000025'];
/** A pregnant woman of the centre. */
const MANJU = '100000705156';
const MOBILE = '9123400001';

/** Presses a button that acts only after a pause. */
async function pressAndWait(page: Page, name: string) {
  await press(page, name);
  await page.clock.fastForward(1000);
}

async function signInAtHome(page: Page) {
  await page.goto('/');
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();
}

async function startRegistration(page: Page, category: string) {
  await page.getByRole('button', { name: 'Register Beneficiary' }).click();
  await page.getByRole('dialog').getByRole('button', { name: category }).click();
  await press(page, 'PROCEED');
}

async function enterNumbers(page: Page, aadhaar: string) {
  await page.getByLabel('Aadhaar Number').fill(aadhaar);
  await page.getByLabel('Mobile Number').fill(MOBILE);
  await press(page, 'PROCEED');
}

async function choose(page: Page, label: string, option: string) {
  await page.getByRole('combobox', { name: label }).click();
  await page.getByRole('option', { name: option, exact: true }).click();
}

async function enterOtp(page: Page, code: string) {
  for (const [place, digit] of [...code].entries()) {
    const box = page.getByRole('textbox', { name: `${place + 1}`, exact: true });
    await box.clear();
    await box.fill(digit);
  }
  await press(page, 'VERIFY');
}

async function proveMobile(page: Page, backend: Backend) {
  await press(page, 'REQUEST OTP');
  await expect(button(page, 'VERIFY')).toBeVisible();
  await enterOtp(page, await backend.otp());
}

async function endEkyc(page: Page, choice: string) {
  await pressAndWait(page, 'PROCEED TO EKYC');
  await onEkycPage(page, choice).click();
}

/** From the passed checks to the two photos side by side. */
async function passEkycAndCapture(page: Page, { asksConsent = true, by = 'CAPTURE PHOTO' } = {}) {
  await endEkyc(page, 'Allow');
  await press(page, 'PROCEED TO FACE CAPTURE');
  await expect(page.getByRole('img', { name: 'eKYC PHOTO' })).toBeVisible();
  await pressAndWait(page, by);
  if (asksConsent) await pressAndWait(page, 'ACCEPT');
  await expect(page.getByRole('img', { name: 'Captured PHOTO' })).toBeVisible(CAPTURED);
  await page.clock.fastForward(5000);
}

/** The stranger before the camera is refused; the right person takes her place and passes. */
async function matchAtSecondTry(page: Page) {
  // For a moment a new picture lies over the old one.
  const captured = page.getByRole('img', { name: 'Captured PHOTO' }).last();
  await pressAndWait(page, 'VERIFY PHOTO');
  await see(page, 'The individuals in the photo appear to be different.');
  const stranger = await captured.getAttribute('src');
  await showToCamera(page, 'first');
  await pressAndWait(page, 'Try Again');
  await expect(captured).not.toHaveAttribute('src', stranger!, CAPTURED);
  await pressAndWait(page, 'VERIFY PHOTO');
  await see(page, 'Face Verification Successful');
}

test('a pregnant woman comes from the action centre into her list, and her number is not taken twice', async ({ page, backend }) => {
  await signInAtHome(page);
  await showToCamera(page, 'first');
  await startRegistration(page, 'Pregnant Women');
  await enterNumbers(page, NIRMALA);
  await press(page, 'REQUEST OTP');
  await enterOtp(page, '0000');
  await see(page, 'Incorrect OTP');
  await enterOtp(page, await backend.otp());
  await see(page, 'XXXX-XXXX-0018');
  await passEkycAndCapture(page);
  await pressAndWait(page, 'VERIFY PHOTO');
  await press(page, 'CONTINUE REGISTRATION');

  await choose(page, 'Category', 'SC');
  await choose(page, 'Residence Type', 'Permanent');
  await page.getByRole('button', { name: 'Last Menstrual Period' }).click();
  await press(page, 'OK');
  await page.getByRole('radiogroup', { name: 'first pregnancy' }).getByRole('radio', { name: 'Yes' }).click();
  await press(page, 'SUBMIT');
  await expect(page.getByRole('textbox', { name: '1', exact: true })).toBeEditable();
  await enterOtp(page, await backend.otp());
  await see(page, 'OTP verified');
  await page.clock.fastForward(3000);
  await see(page, 'Registered successfully');

  // The phone's back button leads home, not into the form. The next header that shows sends the queue.
  await page.goBack();
  await workerTabs(page).click();
  await expect.poll(() => backend.log('CREATE_BENEFICIARY')).toMatchObject([{ status: 200 }]);
  await page.getByRole('button', { name: 'Pregnant Women: ' }).click();
  await openRow(page, 'Nirmala Kumari');

  await page.goBack();
  await press(page, 'NEW REGISTRATION');
  await press(page, 'PROCEED');
  await enterNumbers(page, NIRMALA);
  await see(page, 'The Aadhaar number provided is already linked to maximum existing beneficiaries.');
  await expect(page.getByText('The mobile number provided')).toHaveCount(0);
  await press(page, 'OK');
  await expect(page.getByRole('button', { name: 'Pregnant Women: 10' })).toBeVisible();
  await expect(page.getByTestId('route:EkycFrsImpInstruction')).toHaveCount(0);
});

test("a newborn on an unregistered mother's Aadhaar ends in her form, past a failed eKYC and a stranger's face", async ({ page, backend }) => {
  await signInAtHome(page);
  await showToCamera(page, 'second');
  await startRegistration(page, 'Children 0 months - 6 months');
  await expect(page.getByRole('radio', { name: "Mother's Proof of Identity" })).toBeChecked();
  await press(page, 'PROCEED');
  await enterNumbers(page, NIRMALA);
  await proveMobile(page, backend);
  await see(page, 'Mother profile does not exist.');

  await endEkyc(page, 'AGE OUT OF RANGE');
  await see(page, 'Invalid age or gender');
  await press(page, 'OKAY');
  await passEkycAndCapture(page);
  await matchAtSecondTry(page);
  await press(page, 'CONTINUE REGISTRATION');
  await expect(page.getByTestId('route:LactatingWomanNew')).toBeVisible();
  expect((await backend.log('GET_EKYC_URL')).map(({ body }) => body.parent_relation)).toEqual(['MOTHER', 'MOTHER']);
  expect(await backend.log('GET_TRANSACTION_Id')).toHaveLength(1);
});

test('back from the face match to the pre-step and on with another number, the form shows the second person', async ({ page, backend }) => {
  await signInAtHome(page);
  await showToCamera(page, 'first');
  await startRegistration(page, 'Lactating Mothers');
  await page.getByRole('radio', { name: 'Twins' }).click();
  await press(page, 'PROCEED');
  await enterNumbers(page, NIRMALA);
  await proveMobile(page, backend);
  await passEkycAndCapture(page);

  for (const earlier of ['Face Capturing Guide', 'Beneficiary is eligible for registration', 'Aadhaar & Mobile', 'Single Birth']) {
    await page.goBack();
    await see(page, earlier);
  }
  await expect(page.getByRole('radio', { name: 'Twins' })).toBeChecked();
  await press(page, 'PROCEED');

  // Entering the field hides its fault, but doesn't let the number pass.
  await page.getByLabel('Mobile Number').fill(MOBILE);
  await page.getByLabel('Aadhaar Number').fill('100005000019');
  await page.getByLabel('Mobile Number').click();
  await page.getByLabel('Aadhaar Number').click();
  await press(page, 'PROCEED');
  await see(page, 'Please enter a valid 12-digit Aadhaar number');

  await enterNumbers(page, KUSUM);
  await proveMobile(page, backend);
  await passEkycAndCapture(page);
  await pressAndWait(page, 'VERIFY PHOTO');
  await press(page, 'CONTINUE REGISTRATION');
  await expect(page.getByTestId('route:LactatingWomanNew')).toContainText('Kusum Kumari');
  expect(await backend.log('GET_TRANSACTION_Id')).toHaveLength(2);
});

test("a phone with little memory films a child's registered mother, and the child's photo joins the transaction", async ({ page, backend }) => {
  await page.addInitScript(`Object.defineProperty(navigator, 'deviceMemory', { value: 1 })`);
  await signInAtHome(page);
  await showToCamera(page, 'first');
  await startRegistration(page, 'Children 3 years - 6 years');
  await press(page, 'PROCEED');
  await enterNumbers(page, MANJU);
  await proveMobile(page, backend);
  await see(page, 'Mother profile already exists.');
  await see(page, 'Manju Devi');
  await passEkycAndCapture(page, { by: 'RECORD VIDEO' });
  await pressAndWait(page, 'VERIFY PHOTO');
  await press(page, 'CONTINUE REGISTRATION');
  await expect(page.getByTestId('route:Childrend_3y_6y_New')).toContainText('Manju Devi');

  // Only a message opens this screen.
  await backend.open('VerifyBeneChild3To6YearPhoto');
  await expect(button(page, 'SAVE')).toBeDisabled();
  await pressAndWait(page, 'CAPTURE AGAIN');
  await button(page, 'SAVE').click(CAPTURED);
  await expect(page.getByTestId('route:VerifyBeneChild3To6YearPhoto')).toHaveCount(0);
  const [conversion] = await backend.log('CONVERT_FRS_VIDEO_TO_IMAGE');
  expect(await backend.log('CHILD_PHOTO_SAVE')).toMatchObject([
    { status: 200, body: { transaction_id: conversion.body.transaction_id, beneficiary_id: '' } },
  ]);
});

test("a nominee is added from the row's menu, past a failed match and a refused save, and shows on the profile", async ({ page, backend }) => {
  await signInAtHome(page);
  await showToCamera(page, 'second');
  await workerTabs(page).click();
  await page.getByRole('button', { name: /^Pregnant Women/ }).click();
  await openMenuOf(page, 'Sarita');
  await backend.rules({ key: 'NOMINEE_GET_TRANSACTION_Id', delayMs: 700 });
  await press(page, 'Add Nominee for THR');
  await pressAndWait(page, 'PROCEED');
  await proveMobile(page, backend);
  await see(page, 'Nominee Consent');
  await press(page, 'ACCEPT');

  await page.getByLabel('Aadhaar Number').fill('100006004821');
  await choose(page, 'Relationship with beneficiary', 'Sister');
  await press(page, 'PROCEED');
  await see(page, 'Nominee Aadhaar already used');
  await page.goBack();
  await page.getByLabel('Aadhaar Number').fill(NIRMALA);
  await press(page, 'PROCEED');
  await see(page, 'XXXXXXXX0018');
  await passEkycAndCapture(page, { asksConsent: false });
  await matchAtSecondTry(page);

  await backend.rules({ key: 'NOMINEE_SAVE_DETAIL', status_code: 500, message: 'The service is resting.' });
  await press(page, 'Done');
  await see(page, 'The service is resting.');
  // Nothing is saved, and the page beneath doesn't say otherwise.
  await page.goBack();
  await see(page, 'Compare the captured photo');
  await pressAndWait(page, 'VERIFY PHOTO');
  await pressAndWait(page, 'Done');
  await expect(page.getByTestId(/^route:Nominee/)).toHaveCount(0);

  const fetches = (await backend.log('GET_BENEFICIARY_LIST')).length;
  await pressAndWait(page, 'Refresh');
  await expect.poll(async () => (await backend.log('GET_BENEFICIARY_LIST')).length).toBeGreaterThan(fetches);
  await openRow(page, 'Sarita Devi');
  await see(page, 'Nirmala Kumari');
  await see(page, 'XXXX-XXXX-0018');
});
