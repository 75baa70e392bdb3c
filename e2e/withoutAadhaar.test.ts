import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { CAPTURED, expect, logOut, restart, showToCamera, signIn, test, welcome, workerTabs } from './support';
import type { Backend } from './support/backend';
import { choose, pickDay, type } from './support/forms';
import { addChild, addPlaces, chooseCategoryAndResidence, confirm, registered, verify } from './support/guidedForms';
import { button, openList, openProfile, openRow, press, see, shown, tab } from './support/screen';

const [WORKER, SUPERVISOR] = ['9000000001', '9000000004'];
const [RECEIPT, PAPER] = ['docs/app.png', 'backend/nonaadhaar/rationCard.jpg'];

async function start(page: Page, who: string) {
  await page.goto('/');
  await signIn(page, who);
}

/** What the phone puts into the object storage, in turn. */
function uploadsOf(page: Page) {
  const addresses: string[] = [];
  page.on('request', request => void (request.method() === 'PUT' && addresses.push(request.url())));
  return () => Promise.all(addresses.map(async address => (await page.request.get(address)).body()));
}

async function attach(page: Page, file: string) {
  await press(page, 'Upload');
  const choosing = page.waitForEvent('filechooser');
  await press(page, 'Gallery');
  await (await choosing).setFiles(file);
  await expect(button(page, 'Delete')).toBeVisible();
}

async function beginRegistration(page: Page, category: string) {
  await tab(page, 'More').click();
  await page.getByText('Register Beneficiary without Aadhaar').click();
  await page.getByRole('dialog').getByRole('button', { name: category }).click();
  await press(page, 'PROCEED');
}

async function declare(page: Page, answer: 'Yes' | 'No') {
  await page.getByRole('checkbox', { name: 'I hereby confirm' }).click();
  await page.getByRole('checkbox', { name: 'I declare' }).click();
  await page.getByRole('radio', { name: answer }).click();
}

async function captureFace(page: Page, then: 'Continue' | 'Save') {
  await press(page, 'CAPTURE FACE');
  await press(page, 'ACCEPT');
  await expect(button(page, then)).toBeEnabled(CAPTURED);
  await press(page, then);
}

/** From the declaration's PROCEED to her form. */
async function proveIdentity(page: Page, backend: Backend) {
  await press(page, 'PROCEED');
  await type(page, 'Mobile Number', '9123400001');
  await choose(page, 'Proof of Identity', 'Ration Card');
  await type(page, 'Proof of Identity Number', 'RC55667788');
  await attach(page, PAPER);
  await press(page, 'PROCEED');
  await press(page, 'REQUEST OTP');
  await expect(button(page, 'VERIFY')).toBeVisible();
  await verify(page, await backend.otp());
  await see(page, 'Mobile number Verified successfully');
  await press(page, 'PROCEED');
  await captureFace(page, 'Continue');
}

async function enterPerson(page: Page, name: string) {
  await type(page, 'Name', name);
  await pickDay(page, 'Date of Birth');
  await chooseCategoryAndResidence(page);
  await type(page, 'Address', 'Ward 4');
  await type(page, 'Pincode', '226001');
}

async function submitForm(page: Page, backend: Backend) {
  await press(page, 'SUBMIT');
  await confirm(page, backend);
  const sent = await registered(page, backend, 'CREATE_BENEFICIARY_NON_ADHAAR');
  await press(page, 'DONE');
  return sent;
}

const openStatus = (page: Page) => page.getByRole('button', { name: 'Registration Status' }).click();

/** From the supervisor's home. */
async function openRegistrations(page: Page) {
  await press(page, 'Pending Beneficiary Registrations');
  await page
    .getByRole('button', { name: /\(\d+\)$/ })
    .first()
    .click();
}

/** From the supervisor's lists. */
async function backToWorker(page: Page) {
  await press(page, 'Back');
  await press(page, 'Back');
  await press(page, 'Menu');
  await press(page, 'Logout');
  await press(page, 'Yes');
  await expect(welcome(page)).toBeVisible();
  await signIn(page, WORKER);
}

test('a mother of twins is registered on her papers, waits in no list, and is rejected', async ({ page, backend }) => {
  test.slow();
  const uploads = uploadsOf(page);
  await start(page, WORKER);
  await showToCamera(page, 'woman');
  await beginRegistration(page, 'Lactating');
  await page.getByRole('radio', { name: 'Twins' }).click();
  await press(page, 'PROCEED');
  await declare(page, 'Yes');
  await page.getByPlaceholder('Enter Aadhaar Enrollment Number').fill('12345678904321');
  await attach(page, RECEIPT);
  await proveIdentity(page, backend);

  await expect(page.getByText('The system will check for existing user')).toBeVisible();
  await addPlaces(page).first().click();
  await expect(page.getByText('Mother name is required')).toBeVisible();

  await type(page, 'Name', 'kiran  devi');
  await expect(page.getByText('1 existing beneficiary found with similar name')).toBeVisible();
  await page.getByRole('link', { name: 'View' }).click();
  await expect(page.getByText(/\d+ Years.*Husband/)).toBeVisible();
  await press(page, 'Close');

  await enterPerson(page, 'Bina Kumari');
  await pickDay(page, 'Delivery Date');
  await choose(page, 'Place of Delivery', 'Home');
  await addChild(page, 'Lav Kumar');
  await addChild(page, 'Kush Kumar');
  expect(await submitForm(page, backend)).toMatchObject({ dob: '2010-07-15', delivery_type: 'twins' });

  const [receipt, paper, vector, photo] = await uploads();
  expect([receipt.equals(readFileSync(RECEIPT)), paper.equals(readFileSync(PAPER))]).toEqual([true, true]);
  expect(vector.toString()).toMatch(/^s:\d+:\[.*\];$/);
  expect(photo.toString('hex', 0, 3)).toBe('ffd8ff');

  await openStatus(page);
  await expect(tab(page, 'PENDING')).toContainText('3');
  await page.getByRole('searchbox').fill('bina');
  for (const text of ['XXXXXXXXXX4321', 'XXXXXX7788', 'Kush Kumar']) await see(page, text);
  await press(page, 'Back');
  await logOut(page);

  await signIn(page, SUPERVISOR);
  await openRegistrations(page);
  await expect(button(page, 'View Profile')).toHaveCount(3);
  await button(page, 'View Profile').last().click();
  for (const text of ['XXXXXX7788', 'Twins', 'Kush Kumar']) await see(page, text);
  await button(page, 'View').last().click();
  await expect(page.getByRole('img', { name: 'Document Preview' }).first()).toBeVisible();
  await press(page, 'Close');
  await press(page, 'Reject');
  await page.getByRole('radio', { name: 'Invalid ID proof' }).click();
  await press(page, 'Submit');
  await press(page, 'DONE');
  await backToWorker(page);
  await openStatus(page);
  await tab(page, 'REJECTED').click();
  await see(page, 'Bina Kumari');
  await see(page, 'Invalid ID proof');

  await press(page, 'Back');
  await workerTabs(page).click();
  await page.getByRole('button', { name: 'Lactating Mothers: ' }).click();
  await expect(button(page, 'Menu').first()).toBeVisible();
  await expect(async () => {
    await page.getByRole('searchbox').clear();
    await page.getByRole('searchbox').fill('Bina');
    await expect(button(page, 'Menu')).toHaveCount(0, { timeout: 1000 });
  }).toPass();
});

test("a profile's capture and a registration leave each other's faces alone, whichever is interrupted", async ({ page, backend }) => {
  test.slow();
  async function captureNow() {
    await openRow(page, 'Basanti Devi');
    await shown(page, 'Capture Now').click();
    await expect(button(page, 'CAPTURE FACE')).toBeVisible();
  }
  await start(page, WORKER);
  await openList(page, 'Pregnant Women');
  await captureNow();
  await restart(page);

  await showToCamera(page, 'schoolgirl');
  await beginRegistration(page, 'Adolescent');
  await declare(page, 'No');
  await proveIdentity(page, backend);

  await backend.push({ data: { screen: 'BeneficiaryList', screenName: 'PregnantWomen' }, opened: true });
  await captureNow();
  await press(page, 'CAPTURE FACE');
  await press(page, 'ACCEPT');
  await expect(button(page, 'Save')).toBeEnabled(CAPTURED);
  await press(page, 'Back');
  await expect(button(page, 'Save')).toHaveCount(0);
  await expect(tab(page, 'More')).toHaveCount(0);
  await press(page, 'GO BACK');
  await backend.rules({ key: 'NON_AADHAAR_PHOTO_SAVE', loseAnswer: true });
  await captureFace(page, 'Save');
  await see(page, 'Face Captured Successfully');
  await press(page, 'DONE');
  await openRow(page, 'Basanti Devi');
  await see(page, /^Face Captured$/);
  await press(page, 'Back');
  await press(page, 'Back');
  await press(page, 'Go Back');

  await enterPerson(page, 'Chanda Kumari');
  await type(page, "Mother's Name", 'Bindu Devi');
  expect(await submitForm(page, backend)).toMatchObject({ is_profile_self_photo: 'Y', aadhaar_enrollment_number: '' });
  expect(await backend.log('NON_AADHAAR_PHOTO_SAVE')).toMatchObject([{ body: { beneficiary_id: '70061' } }]);
});

test('the supervisor reads the papers, accepts one and rejects the other; the worker learns of both', async ({ page, backend }) => {
  await start(page, SUPERVISOR);
  await openRegistrations(page);
  await button(page, 'View Profile').first().click();
  await see(page, 'XXXXXXXXXX1234');
  await button(page, 'View').first().click();
  await expect(page.getByRole('img', { name: 'Page 1 / 1' })).toBeVisible();
  await press(page, 'Close');
  await press(page, 'Accept');
  await expect(button(page, 'Submit')).toBeDisabled();
  await page.getByRole('checkbox').click();
  await press(page, 'Submit');
  await see(page, 'Success!');
  // The older list still has her.
  await backend.rules({ key: 'SS_NON_UID_PENDINGLIST', delayMs: 3000 });
  await press(page, 'DONE');
  await expect(page.getByTestId('at work')).toBeVisible();
  await expect(button(page, 'View Profile')).toHaveCount(0);

  await expect(tab(page, 'ACCEPTED')).toContainText('3');
  await press(page, 'View Profile');
  await press(page, 'View');
  await expect(page.getByRole('img', { name: 'Document Preview' }).first()).toBeVisible();
  await press(page, 'Close');
  await press(page, 'Accept');
  await see(page, '1 matches of Komal Pasi found');
  await press(page, 'Go Back');
  await press(page, 'Reject');
  await page.getByRole('radio', { name: 'Beneficiary already registered' }).click();
  await backend.rules({ key: 'SS_UID_REGISTRATION_UPDATE_STATUS', httpStatus: 200, status_code: 500, message: 'Try again later.' });
  await press(page, 'Submit');
  await see(page, 'Try again later.');
  await press(page, 'Submit');
  await see(page, 'Registration request rejected!');
  await press(page, 'DONE');
  await see(page, 'No data available');

  await backToWorker(page);
  await openStatus(page);
  await tab(page, 'REJECTED').click();
  await see(page, 'Beneficiary already registered');
  await press(page, 'Back');
  await workerTabs(page).click();
  await openProfile(page, 'Lactating Mothers', 'Champa Devi');
  await see(page, 'THR continues for 90 days');
});
