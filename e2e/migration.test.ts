/*
 * Follows beneficiaries as they move between lists, leave them or come back: miscarriage,
 * delivery, migration out and in, transfer from another centre, and a child's own Aadhaar number.
 * Most of these tests set a rule on the back end before a press, so that the request is refused or
 * its answer lost, and then repeat the press. They judge the result twice, by the lists on screen
 * and by the request bodies in the back end's log. The sign-in before each test leaves the page on
 * the home.
 */
import type { Page, Route } from '@playwright/test';
import { expect, kill, signIn, test, workerTabs } from './support';
import type { Backend } from './support/backend';
import { answer, choose, pickDay, type } from './support/forms';
import { addChild } from './support/guidedForms';
import { button, chooseFromMenu, openList, openMenuOf, openProfile, openRow, press, pressBack, shown, tab } from './support/screen';

const MINUTES_LATER = { now: '2026-07-15T10:03:00+05:30' };

/** Keeps back the next answer, though its work is done, until the function that it gives is called. */
async function holdAnswer(page: Page, path: string) {
  // The function given to a Promise runs at once, so letCome is already the real resolver when it
  // is returned. The empty function only gives the variable a value until then.
  let letCome = () => {};
  const isFree = new Promise<void>(resolve => (letCome = resolve));
  const hold = async (route: Route) => {
    // The order matters: the request goes to the back end first and only its answer waits. The
    // back end has thus acted on it, and the held answer shows the state of that moment, even if
    // it is delivered much later.
    const response = await route.fetch();
    await isFree;
    await route.fulfill({ response });
  };
  await page.route(`**/${path}`, hold, { times: 1 });
  return letCome;
}

const row = (page: Page, name: string) => page.getByRole('group', { name });
const bodiesOf = async (backend: Backend, key: string) => (await backend.log(key)).map(({ body }) => body);

/** A list empties its search field when it comes to the front, which may be after the typing. */
const expectInList = (page: Page, name: string, count: number, what = button(page, 'Menu')) =>
  expect(async () => {
    await page.getByRole('searchbox').fill(name);
    // The short timeout lets a failed count give up after a second, so that toPass fills the
    // search field again. With a long one, a field emptied by the app would stay empty while the
    // count waited in vain.
    await expect(what).toHaveCount(count, { timeout: 1000 });
  }).toPass();

async function enterOtp(page: Page, otp: string) {
  // Clears a code from an earlier try, starting in the last box and going back with four
  // Backspaces. The new code is then typed key by key from the first box, which relies on the
  // boxes passing the focus on.
  await page.getByRole('textbox', { name: '4', exact: true }).focus();
  for (let box = 0; box < 4; box++) await page.keyboard.press('Backspace');
  await page.getByRole('textbox', { name: '1', exact: true }).pressSequentially(otp);
  await press(page, 'VERIFY');
}

test.beforeEach(async ({ page }) => {
  await page.goto('/');
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();
});

test('a miscarriage is called submitted only once it is accepted, and carries the day that was entered', async ({ page, backend }) => {
  await openList(page, 'Pregnant Women');
  await chooseFromMenu(page, 'Sarita', 'Miscarriage/Abortion/Still Birth');
  await page.getByRole('switch', { name: 'Miscarriage' }).click();
  await expect(button(page, 'SUBMIT')).toBeDisabled();
  await pickDay(page, 'Date of Miscarriage', '8');

  // The delay keeps the request under way for 1.5 seconds, long enough to see the processing text
  // before the refusal replaces it.
  await backend.rules({ key: 'MISCARRIAGE_ABORTION_SAVE_NEW', delayMs: 1500, status_code: 422, message: 'Not now.' });
  await press(page, 'SUBMIT');
  await press(page, 'Yes');
  await expect(shown(page, 'Processing your request')).toBeVisible();
  await expect(shown(page, 'Not now.')).toBeVisible();
  await expect(shown(page, /submitted successfully/)).toHaveCount(0);

  // This time the back end accepts the request but its answer never arrives. The dialog with the
  // entered day must still appear, and Sarita must be gone from the list.
  await backend.rules({ key: 'MISCARRIAGE_ABORTION_SAVE_NEW', loseAnswer: true });
  await press(page, 'SUBMIT');
  await press(page, 'Yes');
  await expect(page.getByRole('dialog').getByText('08/07/2026')).toBeVisible();
  await page.goBack();
  await expectInList(page, 'Sarita', 0);
  const sent = { beneficiary_id: 70026, miscarriage: '1', still_birth: '0', pw_inactive_date: '2026-07-08' };
  // An array given to toMatchObject must also agree in length, so this proves exactly two
  // requests: the refused one and the one whose answer was lost. The day picked as 8 goes out as
  // 2026-07-08 in both.
  expect(await bodiesOf(backend, 'MISCARRIAGE_ABORTION_SAVE_NEW')).toMatchObject([sent, sent]);
});

test('twins are entered from the upcoming changes, and a refused move loses none of it', async ({ page, backend }) => {
  await page.getByRole('button', { name: /Upcoming/ }).click();
  await expect(row(page, 'Manju Devi')).toContainText(/EDD:\s*12 July/);
  await press(page, 'Migrate');
  await page.getByRole('radio', { name: 'Twins' }).click();
  await press(page, 'PROCEED');

  // Pressed before there is a delivery date on purpose, since a child can't be added without one.
  await page.getByRole('button', { name: 'Add Child Details' }).first().click();
  await expect(shown(page, 'Enter delivery date to add child')).toBeVisible();
  await pickDay(page, 'Date of Delivery', '14');
  await page.getByRole('radio', { name: 'Institutional' }).click();
  await addChild(page, 'Lav Twin');
  await addChild(page, 'Kush Twin');
  // The date changes after both children were added with the 14th. The bodies checked below must
  // carry 2026-07-13 for each twin, so a child may not keep the day on which it was entered.
  await pickDay(page, 'Date of Delivery', '13');

  // A rule without a number of times is used up by one request here: the first PROCEED is refused,
  // and the second goes through with nothing reset in between.
  await backend.rules({ key: 'NO_AADHAAR_PW_TO_LM_MIGRATION', status_code: 422, message: 'Not now.' });
  await press(page, 'PROCEED');
  await expect(shown(page, 'Not now.')).toBeVisible();
  await press(page, 'PROCEED');
  await expect(shown(page, 'Create Profile')).toHaveCount(2);
  const [refused, accepted] = await bodiesOf(backend, 'NO_AADHAAR_PW_TO_LM_MIGRATION');
  // Compares the whole bodies, so anything that the form lost or altered after the refusal would
  // show, also in fields that the next line doesn't name.
  expect(accepted).toEqual(refused);
  expect(accepted).toMatchObject({ place_of_delivery: 'Institutional', children_details: [{ dob: '2026-07-13' }, { dob: '2026-07-13' }] });

  await press(page, 'Done');
  await expect(page.getByRole('tab', { name: 'Home', exact: true, selected: true })).toBeVisible();
  await openList(page, 'Lactating Mothers');
  await expectInList(page, 'Manju', 1);
  await press(page, 'Back');
  await page.getByRole('button', { name: 'Children (0 - 6 months): ' }).click();
  await expectInList(page, 'Twin', 2, shown(page, / Twin$/));
});

test('the newborn of the one-page form is registered once, also when the first answer is lost', async ({ page, backend }) => {
  // No screen leads to the form that comes before this one, and no message can hand it a record.
  const beneficiary = { beneficiary_type: 'children_0m_6m', dob: '2026-07-14', mother_name: 'Usha Devi' };
  await page.evaluate(params => (window as any).app('appNavigation').navigate('Children_0m_6m', params), {
    fromMigrationScreen: true,
    beneficiary,
  });
  await type(page, 'Name of Child', 'Munna Newborn');
  await type(page, 'Aadhaar Number of Child', '100005000018');
  await answer(page, 'Gender(Child)', 'M');
  await type(page, 'Name of the Father/Guardian', 'Ram Kumar');
  await type(page, 'Mobile No(Father/Mother/Guardian)', '9876500001');
  await type(page, 'Birth Weight Of the Child (kgs)', '2.6');
  await type(page, 'Birth Height of the child (cm)', '48');
  await choose(page, 'Category', 'ST');
  await answer(page, 'Resident Type', 'Permanent');
  await answer(page, 'Divyangjan', 'No');

  // The first SUBMIT registers the child though the app hears nothing of it, so the second sends a
  // child that the back end already has. A count of 1 in the list shows that no twin entry came of
  // it.
  await backend.rules({ key: 'NO_AADHAAR_PW_TO_LM_MIGRATION', loseAnswer: true });
  await press(page, 'SUBMIT');
  await expect(shown(page, 'Network is not reachable.')).toBeVisible();
  await press(page, 'SUBMIT');
  await press(page, 'GO TO BENEFICIARY LIST');
  await expectInList(page, 'Munna Newborn', 1);
});

test('a delivery that is entered outlives a look at the other outcomes', async ({ page }) => {
  // The same words lead from the outcomes to the delivery form and back. The three calls go there,
  // return, and go there again, and the date and the child must still be in the form.
  const clickHere = () => shown(page, /Click Here/).click();
  await openList(page, 'Pregnant Women');
  await chooseFromMenu(page, 'Manju', 'Miscarriage/Abortion/Still Birth');
  await clickHere();
  await press(page, 'PROCEED');
  await pickDay(page, 'Date of Delivery', '14');
  await addChild(page, 'Lav');
  await clickHere();
  await expect(page.getByRole('switch', { name: 'Miscarriage' })).toBeVisible();
  await clickHere();
  await expect(button(page, 'Date of Delivery 14/07/2026')).toBeVisible();
  await expect(row(page, 'Lav')).toBeVisible();
});

test('a child who is migrated out is missing in list and attendance, until it is taken back from More', async ({ page, backend }) => {
  // Opens the attendance from the tabs, checks the number on roll, and gives how often the child's
  // name is found. It leaves the page on the attendance, so callers press Back themselves.
  const inAttendance = async (onRoll: number) => {
    await page.getByRole('tab', { name: /Daily/ }).click();
    await expect(button(page, 'Attendance')).toContainText(`0/${onRoll}`);
    await press(page, 'Attendance');
    const children = page.getByRole('checkbox', { name: /^Attendance/ });
    // count() reads the page once without waiting, so a row must be there first; otherwise a list
    // still loading would give 0.
    await expect(children.first()).toBeVisible();
    // The name may stand in Latin or in Devanagari letters, and either counts.
    return shown(page, /Arjun Yadav|अर्जुन यादव/).count();
  };
  const migrateOut = async () => {
    await press(page, 'Migrate Out');
    await press(page, 'Yes');
    await expect(shown(page, 'Remove profile from beneficiary list')).toBeVisible();
    // Moves the page's clock two seconds on and fires the timers that fall due, instead of waiting
    // for them.
    await page.clock.fastForward(2000);
  };
  expect(await inAttendance(15)).toBe(1);
  await press(page, 'Back');

  await openList(page, 'Children (3 - 6 years)');
  await backend.rules({ key: 'MIGRATION_OUT_STATUS', status_code: 422, message: 'Not now.' });
  await openMenuOf(page, 'Arjun Yadav');
  await migrateOut();
  await expect(shown(page, 'Not now.')).toBeVisible();
  await expect(shown(page, 'Beneficiary could not be migrated out')).toBeVisible();
  await press(page, 'GO BACK');

  // A list that was asked for before comes after it, and the migration's own answer never does.
  const letListCome = await holdAnswer(page, 'beneficiarylist/v2');
  await press(page, 'Refresh');
  await backend.rules({ key: 'MIGRATION_OUT_STATUS', loseAnswer: true });
  await openRow(page, 'Arjun Yadav');
  await press(page, 'Menu');
  await migrateOut();
  await expect(button(page, 'GO TO HOME')).toBeVisible();
  // His profile lies beneath.
  await pressBack(page);
  await expect(page.getByRole('tab', { name: 'Home', exact: true, selected: true })).toBeVisible();
  // The list released here was fetched before the migration and so still holds the child. Arriving
  // late, it must not put him back, which the search for 0 rows and the roll of 14 instead of 15
  // then check.
  letListCome();
  await openList(page, 'Children (3 - 6 years)');
  await expectInList(page, 'Arjun Yadav', 0);
  await press(page, 'Back');
  expect(await inAttendance(14)).toBe(0);
  await press(page, 'Back');

  await tab(page, 'More').click();
  await press(page, 'Migrated Out Profiles');
  const takeBack = async () => {
    await row(page, 'Arjun Yadav').getByRole('button', { name: 'Migrate In' }).click();
    await press(page, 'Yes');
  };
  await backend.rules({ key: 'MIGRATION_IN_STATUS', status_code: 422 });
  await takeBack();
  await expect(shown(page, 'Beneficiary could not be migrated in')).toBeVisible();
  await press(page, 'GO BACK');
  // Neither the answer nor the look-up comes, though it has arrived.
  await backend.rules({ key: 'MIGRATION_IN_STATUS', loseAnswer: true }, { key: 'GET_BENEFICIARY_LIST', noAnswer: true });
  await takeBack();
  await expect(shown(page, /Please look at the list/)).toBeVisible();
  await press(page, 'GO BACK');
  await expect(row(page, 'Arjun Yadav')).toHaveCount(0);
  await press(page, 'Back');
  await pressBack(page);
  // Two attempts were made, one refused and one with its answer lost, and the log must hold
  // exactly these, both asking for the status "active".
  const sent = { beneficiary_id: 70003, status: 'active' };
  expect(await bodiesOf(backend, 'MIGRATION_IN_STATUS')).toMatchObject([sent, sent]);
  await openList(page, 'Children (3 - 6 years)');
  await expectInList(page, 'Arjun Yadav', 1);
});

test('a child of another centre is found by its mobile number and transferred', async ({ page, backend }) => {
  // A locator searches the page anew at each use, so this one serves for the candidate's row
  // through all its states, from "Verify & migrate" to "Successfully Migrated".
  const priya = row(page, 'Priya Verma');
  const aadhaar = page.getByPlaceholder('Enter 12 digit Aadhaar No.');
  await tab(page, 'More').click();
  await press(page, 'AWC Migration');
  await press(page, 'AWC MIGRATION');
  await page.getByPlaceholder('Enter 10 digit Mobile No.').fill('9876520333');
  await press(page, 'SEARCH');

  await enterOtp(page, '0000');
  await expect(shown(page, 'Wrong OTP entered')).toBeVisible();
  const otp = await backend.otp();
  await backend.rules({ key: 'SEARCH_BENEFICIARY', status_code: 500, message: 'Not now.' });
  await enterOtp(page, otp);
  await expect(shown(page, 'Not now.')).toBeVisible();
  // Pressed without typing the code again: after the failed search the four boxes must still hold
  // it.
  await press(page, 'VERIFY');
  await expect(row(page, 'Shivani Prajapati').getByText('unverified')).toBeVisible();

  // A refused transfer returns to the candidates, and she keeps her action.
  const migrateAnju = row(page, 'Anju Devi').getByRole('button', { name: 'Migrate' });
  await backend.rules({ key: 'TRANSFER_BENEFICIARY', status_code: 422, message: 'Not now.' });
  await migrateAnju.click();
  await aadhaar.fill('100000805022');
  await press(page, 'SUBMIT');
  await expect(shown(page, 'Not now.')).toBeVisible();
  await expect(migrateAnju).toBeVisible();

  // Holds back the answer to the sending of the code, while the code itself already exists in the
  // back end. The worker must be able to type it without waiting for that answer.
  const letAnswerCome = await holdAnswer(page, 'beneficiary/mg/otp/send');
  await priya.getByRole('button', { name: 'Verify & migrate' }).click();
  // The log knows this address by another of its names.
  await expect.poll(() => bodiesOf(backend, 'MOBILE_VERIFY_SEND_OTP_NEW')).toEqual([{ mobile_number: '9876520333' }]);
  await expect(page.getByRole('link', { name: 'Resend OTP' })).toHaveCount(0);
  await page.clock.fastForward(1000);
  await expect(page.getByTestId('at work')).toHaveCount(0);
  await enterOtp(page, await backend.otp());
  letAnswerCome();
  // Ends in the same four digits, 5022, as the right number used below, so a comparison of the
  // endings alone would wrongly accept it.
  await aadhaar.fill('999999995022');
  await press(page, 'SUBMIT');
  await expect(shown(page, 'Aadhaar Number does not match')).toBeVisible();
  // The transfer is done but its answer lost, so the row can only say "In progress" until the app
  // asks again.
  await backend.rules({ key: 'TRANSFER_BENEFICIARY', loseAnswer: true });
  await aadhaar.fill('100000805022');
  await press(page, 'SUBMIT');
  await press(page, 'GO BACK TO LIST');
  await expect(priya.getByText('In progress')).toBeVisible();

  // Only the back end's time moves on here. Going back to the candidates then shows the finished
  // transfer.
  await backend.state(MINUTES_LATER);
  await press(page, 'Back');
  await expect(priya.getByText('Successfully Migrated')).toBeVisible();
  await press(page, 'Back');
  // More hides the tabs.
  await expect(button(page, 'Logout')).toBeVisible();
  await page.goBack();
  await openList(page, 'Children (6 mon - 3 years)');
  await press(page, 'Refresh');
  await expectInList(page, 'Priya Verma', 1);
});

test('a child gets an Aadhaar of its own from the profile', async ({ page, backend }) => {
  await workerTabs(page).click();
  await openProfile(page, 'Children (6 mon - 3 years)', 'Arjun Verma');
  await shown(page, 'Add Child Aadhaar').click();
  await type(page, "Child's Aadhaar Number", '100005000018');
  await type(page, "Child's Full Name (as per Aadhaar)", 'Arjun Kumar');
  // Number and name alone must not be enough; the date of birth picked next completes the form.
  await expect(button(page, 'VERIFY AADHAAR')).toBeDisabled();
  await pickDay(page, 'Date of birth (as per Aadhaar)');
  await press(page, 'VERIFY AADHAAR');
  await expect(shown(page, "Child's Aadhaar Details Updated")).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Arjun Kumar', exact: true })).toBeVisible();
  expect(await bodiesOf(backend, 'CHILD_AADHAAR_UPDATE')).toMatchObject([
    { id: '70039', old_aadhaar_flag: 'M', aadhar_flag: 'S', dob: '2026-01-15', gender: 'M' },
  ]);

  await press(page, 'Back');
  await expectInList(page, 'Arjun Kumar', 1);
});

/** What sends somebody off a list, who, and the way to the press. */
const LEAVINGS: [key: string, path: string, list: string, name: string, leave: (page: Page) => Promise<void>][] = [
  [
    'NO_AADHAAR_PW_TO_LM_MIGRATION',
    'migrate/pw-to-lm',
    'Pregnant Women',
    'Manju',
    async page => {
      await chooseFromMenu(page, 'Manju', 'Miscarriage/Abortion/Still Birth');
      await shown(page, /Click Here/).click();
      await press(page, 'PROCEED');
      await pickDay(page, 'Date of Delivery', '14');
      await page.getByRole('radio', { name: 'Institutional' }).click();
      await addChild(page, 'Lav');
      await press(page, 'PROCEED');
    },
  ],
  [
    'MISCARRIAGE_ABORTION_SAVE_NEW',
    'miscarriage-abortion',
    'Pregnant Women',
    'Sarita',
    async page => {
      await chooseFromMenu(page, 'Sarita', 'Miscarriage/Abortion/Still Birth');
      await page.getByRole('switch', { name: 'Miscarriage' }).click();
      await pickDay(page, 'Date of Miscarriage', '8');
      await press(page, 'SUBMIT');
      await press(page, 'Yes');
    },
  ],
  [
    'MIGRATION_OUT_STATUS',
    'migrate/out/update',
    'Children (3 - 6 years)',
    'Arjun Yadav',
    async page => {
      await chooseFromMenu(page, 'Arjun Yadav', 'Migrate Out');
      await press(page, 'Yes');
      // The request is awaited by the caller, but this text must be seen before the clock moves,
      // or the timers to be fired might not be set yet.
      await expect(shown(page, 'Remove profile from beneficiary list')).toBeVisible();
      await page.clock.fastForward(2000);
    },
  ],
];

test('whoever has left is on no list after the app was ended before the answer', async ({ page, backend }) => {
  for (const [key, path, list, name, leave] of LEAVINGS) {
    await openList(page, list);
    await expectInList(page, name, 1);
    // The function that would release the answer is dropped on purpose, so the app never hears
    // that its request succeeded.
    await holdAnswer(page, path);
    await leave(page);
    // The app may be ended only once the request is in the log. Ended earlier, it might not have
    // sent it, and the person would rightly still be on the list.
    await expect.poll(() => bodiesOf(backend, key)).toHaveLength(1);
    await kill(page);
    await openList(page, list);
    // Waits for some row before looking for nobody, since a list that is still empty would pass
    // the search for 0 rows at once.
    await expect(button(page, 'Menu').first()).toBeVisible();
    await expectInList(page, name, 0);
    await press(page, 'Back');
  }
});
