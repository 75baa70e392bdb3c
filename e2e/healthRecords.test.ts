/*
 * Browser tests that take a signed-in worker through giving women and children an ABHA number,
 * linking one that exists, asking for consents and reading the registry profile. Before each test
 * the worker signs in and opens the tab from which openProfile and openRow find a person. The
 * helpers below act on the page alone, while the backend fixture supplies the OTPs, makes answers
 * fail or get lost, and logs the requests, so that a test can check what the screen doesn't show.
 * Steps within a test build on the state left by earlier ones, so their order matters.
 */
import type { Page } from '@playwright/test';
import { expect, signIn, test, workerTabs } from './support';
import { button, openProfile, openRow, press } from './support/screen';
import { holdBack } from './support/slowLine';

/**
 * Earlier screens stay in the page beneath the current one, so hidden matches are filtered out. A
 * string must match the whole text; for a regular expression Playwright ignores `exact`, and the
 * pattern has to anchor itself.
 */
const exactly = (page: Page, text: string | RegExp) => page.getByText(text, { exact: true }).filter({ visible: true });
/**
 * Takes the last visible match, where `see` takes the first; without either, Playwright would
 * throw as soon as two elements matched.
 */
const tap = (page: Page, text: string) => exactly(page, text).last().click();
const see = (page: Page, text: string | RegExp) => expect(exactly(page, text).first()).toBeVisible();
/**
 * Matches a full number such as 91-5200-4100-1001 but not the masked 91-XXXX-XXXX-1001, as X is no
 * digit.
 */
const NUMBER = /^\d\d(-\d{4}){3}$/;

/**
 * The click toggles the box, so call this once per form: a second call would take the consent away
 * again. Later tries on the same form use a plain `tap`.
 */
async function consentAnd(page: Page, name: string) {
  await page.getByRole('checkbox').click();
  await press(page, name);
}

async function enterOtp(page: Page, otp: string) {
  // Types key by key, so that the focus can move on from the first box between digits; `fill`
  // would put the whole code into that one box.
  await page.getByLabel('Enter OTP 1').filter({ visible: true }).pressSequentially(otp);
  await tap(page, 'VERIFY OTP');
}

/** From her profile to the page that shows her new number. */
async function createByDetails(page: Page, between = async () => {}) {
  await tap(page, 'Create/Retrieve');
  // Runs after the first tap and before a method is chosen, which is where a child's notices have
  // to be passed. By default it does nothing.
  await between();
  await tap(page, 'Create/Retrieve ABHA using Aadhaar instantaneously');
  await tap(page, 'Aadhaar Demographic Auth');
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
  await tap(page, 'Create/Retrieve');
  await see(page, 'Please verify mobile number before proceeding');
  await tap(page, 'Verify now');
  await tap(page, 'REQUEST OTP');
  // Waiting for this text first keeps backend.otp() from being asked before the request for a code
  // has gone through.
  await see(page, 'Resend OTP');
  await enterOtp(page, await backend.otp());
  await see(page, 'Mobile Verification Complete.');
  await page.clock.fastForward(4000);

  await openRow(page, 'Shanti Devi');
  await tap(page, 'Create/Retrieve');
  await tap(page, 'Create/Retrieve ABHA using Aadhaar instantaneously');
  await tap(page, 'Aadhaar OTP');
  // Asked without the box ticked, the form answers with a reminder instead of a code; consentAnd
  // then ticks the box and asks again.
  await tap(page, 'REQUEST OTP');
  await see(page, 'Please Tick the check box to confirm beneficiary consent taken');
  await consentAnd(page, 'REQUEST OTP');
  await enterOtp(page, '000000');
  await see(page, 'Invalid OTP.');
  await page.getByRole('button', { name: 'Back' }).click();
  await tap(page, 'REQUEST OTP');
  await see(page, 'Resend OTP');
  await enterOtp(page, await backend.otp());
  await see(page, '91-5200-4100-1001');
  await tap(page, 'DONE');

  await openRow(page, 'Shanti Devi');
  // The profile masks all but the ends: 91-5200-4100-1001 from the step before appears as
  // 91-XXXX-XXXX-1001.
  await see(page, '91-XXXX-XXXX-1001');
  await page.clock.fastForward(4000);
  await press(page, 'Link Now');
  await see(page, 'ABHA Address *');
  await consentAnd(page, 'VERIFY');
  await tap(page, 'DONE');
  await expect(page.getByRole('button', { name: 'Verify Mobile' })).toBeVisible();
  // An array given to toMatchObject must also match in length, so this passes only with exactly
  // one logged save, and that one answered with 200.
  await expect.poll(() => backend.log('SAVE_LINK_CARE_PROFILE')).toMatchObject([{ status: 200 }]);
});

test("an existing number is linked by her details, though not somebody else's", async ({ page }) => {
  await openProfile(page, 'Pregnant Women', 'Radha Devi');
  await tap(page, 'Create/Retrieve');
  await tap(page, 'ABHA Already Created?');
  await see(page, 'Mobile OTP');
  await tap(page, 'ABHA Demographic Auth');
  await page.getByLabel('ABHA Number *').fill('91444455556666');
  await consentAnd(page, 'VERIFY');
  await see(page, /The name does not match/);

  // `fill` replaces the refused number, and the consent given before still stands, so VERIFY is
  // tapped without touching the checkbox.
  await page.getByLabel('ABHA Number *').fill('91111122223333');
  await tap(page, 'VERIFY');
  await tap(page, 'DONE');
  await openRow(page, 'Radha Devi');
  await see(page, '91-XXXX-XXXX-3333');
});

test('an existing number is linked by mobile OTP, after a resend', async ({ page, backend }) => {
  await openProfile(page, 'Lactating Mothers', 'Geeta Devi');
  await tap(page, 'Create/Retrieve');
  await tap(page, 'ABHA Already Created?');
  await tap(page, 'Mobile OTP');
  await page.getByRole('textbox', { name: 'ABHA Number' }).fill('91444455556666');
  await consentAnd(page, 'REQUEST OTP');
  await expect(page.getByRole('timer')).toBeVisible();
  // Six minutes pass with every timer tick fired, which a countdown needs; fastForward would fire
  // each due timer at most once.
  await page.clock.runFor(360_000);
  await page.getByRole('link', { name: 'Resend OTP' }).click();
  // The timer showing again tells that the resend has taken effect, so the code read next belongs
  // to the new request.
  await expect(page.getByRole('timer')).toBeVisible();
  await enterOtp(page, await backend.otp());
  await tap(page, 'DONE');

  await openRow(page, 'Geeta Devi');
  await see(page, '91-XXXX-XXXX-6666');
  await tap(page, 'View RCH Profile');
  await see(page, 'Public facility');
});

test('two children on their mother’s Aadhaar get accounts of their own', async ({ page }) => {
  const numbers = new Set<string | null>();
  for (const [category, name] of [
    ['Children (0 - 6 months)', 'Ananya Yadav'],
    ['Children (3 - 6 years)', 'Arjun Yadav'],
  ]) {
    await openProfile(page, category, name);
    await createByDetails(page, async () => {
      await see(page, 'RECOMMENDED');
      await tap(page, 'Continue');
      await see(page, 'Alert');
      await tap(page, 'PROCEED');
    });
    // The mother's lies beneath, on the screen before.
    for (const number of await page.getByText(NUMBER).allTextContents()) numbers.add(number);
    await tap(page, 'DONE');
    // Back is pressed only once the list with its search box is there, so that the next round's
    // openProfile starts from the same place as the first.
    await expect(page.getByRole('searchbox')).toBeVisible();
    await page.getByRole('button', { name: 'Back' }).click();
  }
  // The mother's number is read in both rounds but counts once in the set, so 3 means hers and one
  // for each child. Had a child been given her number, or both children the same one, the size
  // would be smaller.
  expect(numbers.size).toBe(3);
});

test('a child whose own Aadhaar is recorded on the way gets its account on that number', async ({ page, backend }) => {
  // Spelt like the field in the request body, so that the shorthand in the last check works.
  const aadhar_number = '100005000018';
  await openProfile(page, 'Children (3 - 6 years)', 'Arjun Yadav');
  await tap(page, 'Create/Retrieve');
  await tap(page, 'Update Aadhaar');
  await page.getByRole('textbox', { name: "Child's Aadhaar Number" }).fill(aadhar_number);
  // Differs from the recorded name, Arjun Yadav, so the last check can tell that the name typed
  // here is the one sent.
  await page.getByRole('textbox', { name: "Child's Full Name" }).fill('Arjun Kumar');
  await press(page, 'Date of birth (as per Aadhaar)');
  await press(page, 'OK');
  await press(page, 'VERIFY AADHAAR');

  // The save has her record fetched as well.
  await expect.poll(() => backend.log('BENEFICIARY_DETAILS')).toHaveLength(1);
  // Set only after the first fetch has been logged; any earlier, the rule could hit that fetch
  // instead of the one Continue makes. The second Continue then gets through.
  await backend.rules({ key: 'BENEFICIARY_DETAILS', loseAnswer: true });
  await tap(page, 'Continue');
  await see(page, 'Network is not reachable.');
  await tap(page, 'Continue');
  await tap(page, 'PROCEED');
  await tap(page, 'Create/Retrieve ABHA using Aadhaar instantaneously');
  await see(page, 'Aadhaar OTP');
  await tap(page, 'Aadhaar Demographic Auth');
  await consentAnd(page, 'VERIFY');
  await see(page, 'DONE');
  await expect
    .poll(() => backend.log('BENEFICIARY_ABHA'))
    .toMatchObject([{ status: 200, body: { aadhar_number, aadhar_flag: 'S', name: 'Arjun Kumar' } }]);
});

test('her consents are not denied while the profile still asks for them', async ({ page }) => {
  // The route has to be in place before the profile opens, or the consent list could be answered
  // at once. Until `answer` is called the button must stay disabled rather than act as if there
  // were no consents.
  const answer = await holdBack(page, '**/m3/consent/list');
  await openProfile(page, 'Pregnant Women', 'Neelam Devi');
  await expect(button(page, 'View Consents')).toBeDisabled();
  answer();
  await press(page, 'View Consents');
  for (const status of ['Requested', 'Granted', 'Denied', 'Revoked', 'Expired']) await see(page, new RegExp(`^${status} On`));
});

test('a first consent is requested and granted, and leads to a document and back', async ({ page, backend }) => {
  // `exact` matters for the day: as a mere part of a name, "1 July 2026" would also match "11 July
  // 2026" and "21 July 2026".
  const choose = async (field: string, day: string) => {
    await page.getByRole('button', { name: field }).click();
    await page.getByRole('button', { name: `${day} July 2026`, exact: true }).click();
    await tap(page, 'OK');
  };
  await openProfile(page, 'Lactating Mothers', 'Poonam Devi');
  await press(page, 'View Consents');
  await see(page, 'There are no consent requests for any health records at the moment.');
  await tap(page, 'SEND NEW CONSENT REQUEST');
  await tap(page, 'REQUEST CONSENT');
  await see(page, 'Please fill required fields');
  await page.getByRole('combobox', { name: 'Purpose of Request' }).click();
  await tap(page, 'Care Management');
  await choose('Health Information From', '1');
  await choose('Health Information To', '14');
  await choose('Consent Expiry', '30');
  await page.getByRole('combobox', { name: 'Health Information Type' }).click();
  await tap(page, 'Select All');
  await tap(page, 'Done');
  await see(page, '+6');
  // The back end gets the request but its answer is lost. The consent must still appear in the
  // list, and the log must hold one submission, not a repeated one.
  await backend.rules({ key: 'M3_SUBMIT_FORM', loseAnswer: true });
  await tap(page, 'REQUEST CONSENT');
  await tap(page, 'OKAY');
  await see(page, /^Requested On 15\/07\/2026/);
  expect(await backend.log('M3_SUBMIT_FORM')).toHaveLength(1);

  // Moves the back end's time on to 10:05; the consents are then left and opened afresh, and now
  // offer the health records.
  await backend.state({ now: '2026-07-15T10:05:00+05:30' });
  await page.goBack();
  await press(page, 'View Consents');
  await tap(page, 'View Health Records');
  await tap(page, 'View All');
  await see(page, 'outpatient visit');
  await tap(page, 'View');
  await page.getByRole('link', { name: 'Prescription' }).click();
  await expect(page.getByRole('img', { name: 'Page 1 / 1' })).toBeVisible();

  // Each text belongs to the screen one step further back, from the open document to the profile.
  // No dialog may be left over on the way.
  for (const text of ['Attachments', 'laboratory visit', 'View All', 'Consents', 'View Consents']) {
    await page.goBack();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await see(page, text);
  }
});

test('the registry shows her visits, and says so where it has nothing', async ({ page }) => {
  await openProfile(page, 'Pregnant Women', 'Neelam Devi');
  await tap(page, 'View RCH Profile');
  await see(page, '91-2047-1836-0032');
  await tap(page, 'ANC 2');
  await see(page, 'Sunita Chauhan');
  await tap(page, 'ANC 3');
  // `exactly` counts visible matches only, so the name may remain in the page as long as ANC 3
  // doesn't show it.
  await expect(exactly(page, 'Sunita Chauhan')).toHaveCount(0);
  await page.goBack();
  await page.getByRole('button', { name: 'Back' }).click();

  await openRow(page, 'Lakshmi Devi');
  await createByDetails(page);
  await tap(page, 'DONE');
  await openRow(page, 'Lakshmi Devi');
  // She now has a number, yet the registry still holds nothing on her: the one doesn't bring the
  // other.
  await see(page, /^91-XXXX/);
  await tap(page, 'View RCH Profile');
  await see(page, 'Beneficiary RCH Profile Not Available');
});
