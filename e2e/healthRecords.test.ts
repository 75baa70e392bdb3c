import type { Page } from '@playwright/test';
import { expect, signIn, test, workerTabs } from './support';
import { openProfile, openRow } from './support/screen';

const shown = (page: Page, text: string | RegExp) => page.getByText(text, { exact: true }).filter({ visible: true });
const press = (page: Page, text: string) => shown(page, text).last().click();
const see = (page: Page, text: string | RegExp) => expect(shown(page, text).first()).toBeVisible();
const NUMBER = /^\d\d(-\d{4}){3}$/;

async function consentAnd(page: Page, button: string) {
  await page.getByRole('checkbox').click();
  await page.getByRole('button', { name: button, exact: true }).click();
}

async function enterOtp(page: Page, otp: string) {
  await page.getByLabel('Enter OTP 1').filter({ visible: true }).pressSequentially(otp);
  await press(page, 'VERIFY OTP');
}

/** From her profile to the page that shows her new number. */
async function createByDetails(page: Page, between = async () => {}) {
  await press(page, 'Create/Retrieve');
  await between();
  await press(page, 'Create/Retrieve ABHA using Aadhaar instantaneously');
  await press(page, 'Aadhaar Demographic Auth');
  await consentAnd(page, 'VERIFY');
  await see(page, 'DONE');
}

test.beforeEach(async ({ page }) => {
  await page.goto('/');
  await signIn(page, '9000000001');
  await workerTabs(page).click();
});

test('a woman verifies her mobile number, gets an account by Aadhaar OTP, and her care profile is linked', async ({ page, backend }) => {
  await openProfile(page, 'Pregnant Women', 'Shanti Devi');
  await press(page, 'Create/Retrieve');
  await see(page, 'Please verify mobile number before proceeding');
  await press(page, 'Verify now');
  await press(page, 'REQUEST OTP');
  await see(page, 'Resend OTP');
  await enterOtp(page, await backend.otp());
  await see(page, 'Mobile Verification Complete.');
  await page.clock.fastForward(4000);

  await openRow(page, 'Shanti Devi');
  await press(page, 'Create/Retrieve');
  await press(page, 'Create/Retrieve ABHA using Aadhaar instantaneously');
  await press(page, 'Aadhaar OTP');
  await press(page, 'REQUEST OTP');
  await see(page, 'Please Tick the check box to confirm beneficiary consent taken');
  await consentAnd(page, 'REQUEST OTP');
  await enterOtp(page, '000000');
  await see(page, 'Invalid OTP.');
  await page.getByRole('button', { name: 'Back' }).click();
  await press(page, 'REQUEST OTP');
  await see(page, 'Resend OTP');
  await enterOtp(page, await backend.otp());
  await see(page, '91-5200-4100-1001');
  await press(page, 'DONE');

  await openRow(page, 'Shanti Devi');
  await see(page, '91-XXXX-XXXX-1001');
  await page.clock.fastForward(4000);
  await page.getByRole('button', { name: 'Link Now' }).click();
  await see(page, 'ABHA Address *');
  await consentAnd(page, 'VERIFY');
  await press(page, 'DONE');
  await expect(page.getByRole('button', { name: 'Verify Mobile' })).toBeVisible();
  await expect.poll(() => backend.log('SAVE_LINK_CARE_PROFILE')).toMatchObject([{ status: 200 }]);
});

test("an existing number is linked by her details, though not somebody else's", async ({ page }) => {
  await openProfile(page, 'Pregnant Women', 'Radha Devi');
  await press(page, 'Create/Retrieve');
  await press(page, 'ABHA Already Created?');
  await see(page, 'Mobile OTP');
  await press(page, 'ABHA Demographic Auth');
  await page.getByLabel('ABHA Number *').fill('91444455556666');
  await consentAnd(page, 'VERIFY');
  await see(page, /The name does not match/);

  await page.getByLabel('ABHA Number *').fill('91111122223333');
  await press(page, 'VERIFY');
  await press(page, 'DONE');
  await openRow(page, 'Radha Devi');
  await see(page, '91-XXXX-XXXX-3333');
});

test('an existing number is linked by mobile OTP, after a resend', async ({ page, backend }) => {
  await openProfile(page, 'Lactating Mothers', 'Geeta Devi');
  await press(page, 'Create/Retrieve');
  await press(page, 'ABHA Already Created?');
  await press(page, 'Mobile OTP');
  await page.getByRole('textbox', { name: 'ABHA Number' }).fill('91444455556666');
  await consentAnd(page, 'REQUEST OTP');
  await expect(page.getByRole('timer')).toBeVisible();
  await page.clock.runFor(360_000);
  await page.getByRole('link', { name: 'Resend OTP' }).click();
  await expect(page.getByRole('timer')).toBeVisible();
  await enterOtp(page, await backend.otp());
  await press(page, 'DONE');

  await openRow(page, 'Geeta Devi');
  await see(page, '91-XXXX-XXXX-6666');
  await press(page, 'View RCH Profile');
  await see(page, 'Public facility');
});

test('two children on their mother’s Aadhaar get accounts of their own', async ({ page }) => {
  const numbers = new Set<string | null>();
  for (const [category, name] of [['Children (0 - 6 months)', 'Ananya Yadav'], ['Children (3 - 6 years)', 'Arjun Yadav']]) {
    await openProfile(page, category, name);
    await createByDetails(page, async () => {
      await see(page, 'RECOMMENDED');
      await press(page, 'Continue');
      await see(page, 'Alert');
      await press(page, 'PROCEED');
    });
    // The mother's lies beneath, on the screen before.
    for (const number of await page.getByText(NUMBER).allTextContents()) numbers.add(number);
    await press(page, 'DONE');
    await expect(page.getByRole('searchbox')).toBeVisible();
    await page.getByRole('button', { name: 'Back' }).click();
  }
  expect(numbers.size).toBe(3);
});

test('a first consent is requested and granted, and leads to a document and back', async ({ page, backend }) => {
  const choose = async (field: string, day: string) => {
    await page.getByRole('button', { name: field }).click();
    await page.getByRole('button', { name: `${day} July 2026`, exact: true }).click();
    await press(page, 'OK');
  };
  await openProfile(page, 'Lactating Mothers', 'Poonam Devi');
  await press(page, 'View Consents');
  await see(page, 'There are no consent requests for any health records at the moment.');
  await press(page, 'SEND NEW CONSENT REQUEST');
  await press(page, 'REQUEST CONSENT');
  await see(page, 'Please fill required fields');
  await page.getByRole('combobox', { name: 'Purpose of Request' }).click();
  await press(page, 'Care Management');
  await choose('Health Information From', '1');
  await choose('Health Information To', '14');
  await choose('Consent Expiry', '30');
  await page.getByRole('combobox', { name: 'Health Information Type' }).click();
  await press(page, 'Select All');
  await press(page, 'Done');
  await see(page, '+6');
  await press(page, 'REQUEST CONSENT');
  await press(page, 'OKAY');
  await see(page, /^Requested On 15\/07\/2026/);

  await backend.state({ now: '2026-07-15T10:05:00+05:30' });
  await page.goBack();
  await press(page, 'View Consents');
  await press(page, 'View Health Records');
  await press(page, 'View All');
  await see(page, 'outpatient visit');
  await press(page, 'View');
  await page.getByRole('link', { name: 'Prescription' }).click();
  await expect(page.getByRole('img', { name: 'Page 1 / 1' })).toBeVisible();

  for (const text of ['Attachments', 'laboratory visit', 'View All', 'Consents', 'View Consents']) {
    await page.goBack();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await see(page, text);
  }
});

test('the registry shows her visits, and says so where it has nothing', async ({ page }) => {
  await openProfile(page, 'Pregnant Women', 'Neelam Devi');
  await press(page, 'View RCH Profile');
  await see(page, '91-2047-1836-0032');
  await press(page, 'ANC 2');
  await see(page, 'Sunita Chauhan');
  await press(page, 'ANC 3');
  await expect(shown(page, 'Sunita Chauhan')).toHaveCount(0);
  await page.goBack();
  await page.getByRole('button', { name: 'Back' }).click();

  await openRow(page, 'Lakshmi Devi');
  await createByDetails(page);
  await press(page, 'DONE');
  await openRow(page, 'Lakshmi Devi');
  await see(page, /^91-XXXX/);
  await press(page, 'View RCH Profile');
  await see(page, 'Beneficiary RCH Profile Not Available');
});
