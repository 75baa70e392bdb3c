/*
 * Tests the account from the first run to the logout: introduction, sign-in, choice of role,
 * forgotten and changed MPIN. Every test starts at the front page of a new phone and works through
 * the visible controls. The backend's rules delay, refuse or lose answers, and its log shows what
 * was really sent. Several tests turn on a record that still waits on the phone, which
 * openWithoutServer brings about.
 */
import type { Page } from '@playwright/test';
import { expect, logIn, passIntroduction, restart, signIn, test, welcome, workerTabs } from './support';
import type { Backend } from './support/backend';
import { type } from './support/forms';
import { button, press, pressTwice } from './support/screen';
import { holdBack } from './support/slowLine';

test.use({ isNewPhone: true });
test.beforeEach(async ({ page }) => {
  await page.goto('/');
});

/** What is asked once a day counts as done only when the phone has stored the answer. */
const dayIsNoted = (page: Page) =>
  page.evaluate(async () => {
    const { app } = window as any;
    const isLoginOwed = await app('owesLoginReport')('2026-07-15', 9000000001);
    const marks: string[][] = await app('keyValueStore').entriesOf('api_expiry_');
    // The AWC_User list is left out of the count. The 11 that remain equal the 6 and 5 list
    // requests that the first test expects.
    const lists = marks.filter(([key]) => /beneficiaryList_(?!AWC_User)|thrHcmList_/.test(key));
    return !isLoginOwed && lists.length === 11;
  });

/**
 * Only the first box is clicked; the fields must move the focus on by themselves as the digits are
 * typed.
 */
async function enterPin(page: Page, label: string, pin: string) {
  await page.getByLabel(`${label} 1`, { exact: true }).click();
  await page.keyboard.type(pin);
}

test('the first run introduces the app, asks for the language, and leads to the home in Hindi', async ({ page, backend }) => {
  const home = page.getByRole('tab', { name: 'होम', exact: true });
  const timesAsked = (keys: string[]) => Promise.all(keys.map(async key => (await backend.log(key)).length));

  await page.getByRole('button', { name: 'Anganwadi Worker' }).click();
  await expect(page.getByRole('heading', { name: 'Know your Daily Visits' })).toBeVisible();
  await passIntroduction(page, 'हिंदी');
  await logIn(page, '9000000001');
  await expect(home).toBeVisible();
  const onceADay = ['LAST_LOGIN', 'GET_BENEFICIARY_LIST', 'GET_HCM_THR'];
  // Both waits come before the restart. If the app were restarted after the requests but before
  // their marks were stored, it would rightly ask again and the counts below would differ.
  await expect.poll(() => timesAsked(onceADay)).toEqual([1, 6, 5]);
  await expect.poll(() => dayIsNoted(page)).toBe(true);

  await restart(page);
  await expect(home).toBeVisible();
  // The counts are right already, so a poll would pass at once. The fixed wait gives a repeated
  // request time to appear.
  await page.waitForTimeout(3000);
  expect(await timesAsked(onceADay)).toEqual([1, 6, 5]);

  // The sign-in asks for the day's lists in English, the tracker in the worker's language.
  await page.getByRole('tab').nth(2).click();
  // The log also holds the earlier requests in English, so it is enough that one of them carries
  // "hi".
  for (const key of ['AWC_DETAILS', 'GET_AWC_ACTIVITY']) {
    await expect.poll(async () => (await backend.log(key)).map(({ headers }) => headers['accept-language'])).toContain('hi');
  }
});

test('who has two roles works in the one that was chosen, in the other after the next sign-in, and switches back', async ({ page }) => {
  const proceed = page.getByRole('button', { name: 'Proceed' });
  await signIn(page, '9000000003');
  await expect(page.getByRole('radio')).toHaveText([/Primary charge/, /Mukhya Sevika.*Additional charge/]);
  await expect(proceed).toBeDisabled();

  await page.getByRole('radio', { name: 'Anganwadi Worker' }).click();
  await proceed.click();
  await expect(workerTabs(page)).toBeVisible();
  await page.getByRole('tab', { name: 'More' }).click();
  await page.getByText('Logout').click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Ok' }).click();
  await expect(welcome(page)).toBeVisible();

  await signIn(page, '9000000003');
  await page.getByRole('radio', { name: 'Mukhya Sevika' }).click();
  await proceed.click();
  await expect(page.getByText('My Assigned Anganwadi Centers')).toBeVisible();
  await expect(workerTabs(page)).toBeHidden();

  for (const name of ['Menu', 'Switch Role', /Primary Charge/, 'Yes']) await button(page, name).click();
  await expect(workerTabs(page)).toBeVisible();
});

test('a role choice that gets no answer can be tried again', async ({ page, backend }) => {
  // The rule is never lifted, so the second try succeeds only because the rule covers a single
  // request.
  await backend.rules({ key: 'SS_SECRETKEY_GENERATION_V3', noAnswer: true });
  await signIn(page, '9000000003');
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByRole('radio')).toHaveCount(2);
});

test('a forgotten MPIN is set anew with a one-time password, and the old one opens nothing any more', async ({ page, backend }) => {
  await page.getByRole('button', { name: 'Anganwadi Worker' }).click();
  await passIntroduction(page);
  await page.getByRole('link', { name: 'Forgot MPIN/Password' }).click();
  // The OTP for a mistyped number says nothing of the one that has taken its place.
  await backend.rules({ key: 'FORGOT_MPIN', delayMs: 1000 });
  await page.getByLabel('Mobile Number').fill('9000000002');
  await page.getByRole('button', { name: 'GET OTP' }).click();
  await page.getByLabel('Mobile Number').fill('9000000001');
  await expect.poll(() => backend.log('FORGOT_MPIN')).toHaveLength(1);
  // The request for the mistyped number has arrived, but its answer is held for a second. Half of
  // that passes before the right number asks, so the late answer falls into the second request's
  // time.
  await page.waitForTimeout(500);
  // A second OTP would make the first one worthless.
  await pressTwice(page.getByRole('button', { name: 'GET OTP' }));
  await expect(page.getByText('Enter OTP')).toBeVisible();
  // The first message went to the mistyped number, so the second is the one to read.
  const [, message] = await backend.log('sms');
  await enterPin(page, 'Enter OTP', /\d{4}/.exec(message.body.text)![0]);
  await page.getByRole('button', { name: 'VERIFY & PROCEED' }).click();

  await enterPin(page, 'Enter MPIN', '4321');
  await enterPin(page, 'Confirm MPIN', '4312');
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByText('Not match')).toBeVisible();
  // Two Backspaces turn 4312 into 43, and the two digits then make it 4321, which matches.
  await page.getByLabel('Confirm MPIN 4').click();
  for (const key of ['Backspace', 'Backspace', '2', '1']) await page.keyboard.press(key);
  await page.getByRole('button', { name: 'Submit' }).click();

  // Listened for before the press, or a popup that opens quickly would be missed.
  const opened = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'LOGIN' }).click();
  const signInPage = await opened;
  // The old MPIN comes first, while the form is still there to show the refusal. The new one signs
  // in, and the tabs then appear in the first page, not in the popup.
  for (const mpin of ['1234', '4321']) {
    await signInPage.getByLabel('Mobile number').fill('9000000001');
    await signInPage.getByLabel('MPIN').fill(mpin);
    await signInPage.getByRole('button', { name: 'Sign in' }).click();
    if (mpin === '1234') await expect(signInPage.getByRole('alert')).toHaveText('Invalid mobile number or MPIN.');
  }
  await expect(workerTabs(page)).toBeVisible();
});

/** The worker opens her centre, and the record of it waits on the phone. */
async function openWithoutServer(page: Page, backend: Backend) {
  await page.context().setGeolocation({ latitude: 22.8352, longitude: 74.2551 });
  // A hundred refusals outlast the retries of a test, so the record stays on the phone until the
  // rules are changed.
  await backend.rules({ key: 'SET_AWC_OPEN_STATUS', times: 100, httpStatus: 502 });
  await signIn(page, '9000000002');
  await press(page, 'Open');
  await press(page, 'OK');
  // Wait for one refused attempt, so that the callers go on with a record that has been tried and
  // is still unsent.
  await expect.poll(async () => (await backend.log('SET_AWC_OPEN_STATUS')).length).toBeGreaterThan(0);
}

test('a logout that would lose a record says so, also when the network goes meanwhile', async ({ page, backend, phone }) => {
  await openWithoutServer(page, backend);

  await page.getByRole('tab', { name: 'More' }).click();
  await page.getByText('Logout').click();
  // The network goes between the question and its answer, so the record can't be sent any more
  // when "Ok" is pressed.
  await phone.goOffline();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Ok' }).click();
  await expect(page.getByText('Please wait until it’s complete.')).toBeVisible();
  await press(page, 'OK');
  await expect(page.getByText('Meena Kumari')).toBeVisible();
});

test('the MPIN is changed only when no record waits on the phone, and then signs out and is asked for', async ({ page, backend }) => {
  // Comes in through an opened notification, which puts the reset screen over whatever is open.
  // That is how a begun form can lie beneath it.
  const reset = async () => {
    await backend.push({ opened: true, notification: { title: 'Your MPIN', body: '' }, data: { screen: 'ResetMPIN' } });
    await enterPin(page, 'Current MPIN', '1234');
    await enterPin(page, 'New MPIN', '4321');
    await enterPin(page, 'Confirm New MPIN', '4321');
    await page.getByRole('button', { name: 'RESET MPIN' }).click();
  };
  await openWithoutServer(page, backend);

  // It would take what she has begun beneath it.
  await backend.open('Childrend_6m_3y');
  await type(page, 'Name of Child', 'Munna Kumar');
  await reset();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Go Back' }).click();
  await expect(page.getByRole('textbox', { name: 'Name of Child' })).toHaveValue('Munna Kumar');
  await page.goBack();

  await reset();
  const box = page.getByText('Please wait until it’s complete.');
  await expect(box).toBeVisible();
  // The box alone would not prove that the change was held back; the empty log does.
  expect(await backend.log('APP_MPIN_RESET')).toEqual([]);

  // The records are tried again meanwhile, and the box closes by itself once nothing waits any more.
  await backend.rules();
  await page.clock.fastForward(10_000);
  await expect(box).toBeHidden();
  // The server carries out the change, but the phone never hears of it. The second press therefore
  // sends 1234 as the current MPIN when 4321 already holds, and is told so.
  await backend.rules({ key: 'APP_MPIN_RESET', loseAnswer: true });
  await page.getByRole('button', { name: 'RESET MPIN' }).click();
  await expect(page.getByText('Network is not reachable.')).toBeVisible();
  await page.getByRole('button', { name: 'RESET MPIN' }).click();
  await expect(page.getByText('Your new MPIN may hold already')).toBeVisible();
  // Starting from the last box, four Backspaces empty the field. With 4321 as the current MPIN the
  // reset goes through, while the two fields for the new one keep their digits.
  await page.getByLabel('Current MPIN 4', { exact: true }).click();
  for (let box = 0; box < 4; box++) await page.keyboard.press('Backspace');
  await page.keyboard.type('4321');
  await page.getByRole('button', { name: 'RESET MPIN' }).click();
  await expect(page.getByText('Reset MPIN Successfully')).toBeVisible();
  await expect(welcome(page)).toBeVisible();
  await signIn(page, '9000000002', '4321');
  await expect(workerTabs(page)).toBeVisible();
});

test('a new MPIN drops no form beneath without a question, and signs out nobody who reads a message meanwhile', async ({
  page,
  backend,
}) => {
  await signIn(page, '9000000002');
  await expect(workerTabs(page)).toBeVisible();
  const name = page.getByRole('textbox', { name: 'Name', exact: true });
  await backend.open('IssueForm');
  await name.fill('Asha');
  // The answer is given to the question about the form beneath: "Go Back" keeps the form and sends
  // nothing, "Ok" goes on with the change.
  const reset = async (answer: string) => {
    await backend.open('ResetMPIN');
    await enterPin(page, 'Current MPIN', '1234');
    await enterPin(page, 'New MPIN', '4321');
    await enterPin(page, 'Confirm New MPIN', '4321');
    await press(page, 'RESET MPIN');
    await press(page, answer);
  };
  await reset('Go Back');
  await expect(name).toHaveValue('Asha');
  expect(await backend.log('APP_MPIN_RESET')).toEqual([]);

  // Holds the logout request back, so that the worker can open another screen between the changed
  // MPIN and the end of her session.
  const letLogoutCome = await holdBack(page, '**/user/logout');
  await reset('Ok');
  await expect(page.getByText('Reset MPIN Successfully')).toBeVisible();
  // The message must have gone before Support is opened, so that the screen is opened after it and
  // not under it.
  await expect(page.getByText('Reset MPIN Successfully')).toBeHidden();
  await backend.open('Support');
  const support = page.getByTestId('route:Support');
  await expect(support).toBeVisible();
  // Set up before the request is let go, or the response could pass unseen.
  const answered = page.waitForResponse('**/user/logout');
  letLogoutCome();
  await answered;
  // Gives a wrong jump to the welcome screen time to happen. Support must still be there after the
  // logout was answered, and only "Back" leads to the welcome.
  await page.waitForTimeout(500);
  await expect(support).toBeVisible();
  await press(page, 'Back');
  await expect(welcome(page)).toBeVisible();
});
