/*
 * Records the centre's events in their different forms, health days, themes, trainings and a yoga
 * day, and checks when an entry can still be changed. Each test starts from the same centre,
 * opened on the back end before the worker signs in. Some forms are reached from the menu and
 * others through a pushed message, and both ways must end in the same record. What was saved is
 * checked on the page, in the back end's log and once on an officer's dashboard.
 */
import type { Page } from '@playwright/test';
import { expect, restart, signIn, test, workerTabs } from './support';
import type { Backend } from './support/backend';
import { box, openRampurKhas, option, start, told } from './support/centreForms';
import { choose } from './support/forms';
import type { Phone } from './support/phone';
import { button, confirmDay, openFromMore, press, pressAtOnce, shown } from './support/screen';

test.beforeEach(({ backend }) => openRampurKhas(backend));

async function openEvents(page: Page, kind: string) {
  await openFromMore(page, 'Events');
  await press(page, kind);
}

/**
 * The pattern takes the button with or without "Select" in front, so one helper serves several
 * forms. The month is fixed, so 10 means 10 July 2026.
 */
async function pickDay(page: Page, day: number) {
  await button(page, /^(Select )?Date/).click();
  await confirmDay(page, `${day} July 2026`);
}

async function nextDay(page: Page, backend: Backend, phone: Phone) {
  const now = '2026-07-16T10:00:00+05:30';
  // Both clocks change at once, and the centre is opened again for the new day before the app is
  // back.
  await restart(page, async () => {
    await Promise.all([backend.state({ now }), phone.setClock(now)]);
    await openRampurKhas(backend);
  });
  await expect(workerTabs(page)).toBeVisible();
}

test('a health day outlives a failed save, is changed on its day only, and counts for the officer', async ({
  page,
  backend,
  phone,
  browser,
  baseURL,
}) => {
  await start(page);
  await openEvents(page, 'VHSND');
  await press(page, 'Add VHSND Details');
  await page.getByRole('checkbox', { name: 'ANM' }).click();
  await box(page, 'Pregnant Women').fill('007');
  // The day is still missing here, so Next must refuse and keep what was entered.
  await press(page, 'Next');
  await expect(shown(page, 'Please fill the fields.')).toBeVisible();
  await pickDay(page, 10);
  await press(page, 'Next');

  // A letter is typed behind each number on purpose: "2a" has to reach the back end as "2", which
  // the Iron Syrup entry below confirms.
  for (const title of ['Vaccination', 'Supplement', 'Testing/Check-Ups', 'Growth Monitoring', 'THR Distribution']) {
    await press(page, title);
    await page.getByRole('textbox').last().fill('2a');
  }
  await press(page, 'Counselling Services');
  await page.getByRole('checkbox', { name: 'Deworming' }).click();
  // The total is the sum of the participants. It is 7 from "007" at first, and 27 once 20 children
  // are added.
  const send = async (total: number) => {
    await press(page, 'Proceed');
    await expect(shown(page, `Total Beneficiaries : ${total}`)).toBeVisible();
    await press(page, 'SUBMIT');
  };
  // The first attempt has no network. The second sends the same form without filling it in again,
  // so the failure must not have emptied it.
  await phone.goOffline();
  await send(7);
  await expect(shown(page, 'Network is not reachable.')).toBeVisible();
  await phone.goOnline();
  await send(7);
  await told(page, 'Record added Successfully', 'Events');
  // One entry shows that the failed attempt never arrived. The count travels as typed, "007",
  // although the total showed 7.
  expect(await backend.log('NEW_SAVE_VHSND')).toMatchObject([
    { body: { actual_date: '2026-07-10', beneficiaries: { pw: '007' }, suppliment: { 'Iron Syrup': '2' }, councelling: { Deworming: 1 } } },
  ]);

  // A failed load must show the reason and no entries. Leaving the page and coming back loads it
  // again, this time with success.
  await backend.rules({ key: 'NEW_GET_VHSND', status_code: 500, message: 'Not now.' });
  await press(page, 'VHSND');
  await expect(page.getByTestId('load failed')).toContainText('Not now.');
  await expect(shown(page, '10/07/2026')).toHaveCount(0);
  await press(page, 'Back');

  await press(page, 'VHSND');
  await press(page, 'Edit');
  await box(page, 'Children').fill('20');
  await press(page, 'Next');
  await send(27);
  await told(page, 'Record updated Successfully', 'Events');

  // The event lies on 10 July but was recorded on the 15th, and on the 16th it can still be read
  // but has no Edit any more.
  await nextDay(page, backend, phone);
  await openEvents(page, 'VHSND');
  await press(page, 'Participants');
  // The label and the number are joined in the text, and the anchors keep 20 from matching a
  // longer number.
  await expect(shown(page, /^Children20$/)).toBeVisible();
  await expect(button(page, 'Edit')).toHaveCount(0);
  await page.close();

  // The officer gets a browser context of her own, so she shares no sign-in with the worker. The
  // clock is installed before the first page, which therefore starts on the 16th.
  const officersPhone = await browser.newContext({ baseURL });
  await officersPhone.clock.install({ time: '2026-07-16T10:05:00+05:30' });
  const officer = await officersPhone.newPage();
  await officer.goto('/');
  await signIn(officer, '9000000041');
  await officer.getByRole('radio', { name: 'Dahod 2' }).click();
  await press(officer, 'Proceed');
  await press(officer, 'Menu');
  await press(officer, 'Common Dashboard');
  await officer.getByRole('tab', { name: 'VHSND & CBE' }).click();
  await expect(shown(officer, /^VHSND Held100%1$/)).toBeVisible();
  await officersPhone.close();
});

// The inner helper is used on both days. After each entry Add CBE must be disabled, and exactly
// one Edit may be there; on the second day that means the first theme has lost its own.
test('the second theme waits for the next day, and a training stays attended', async ({ page, backend, phone }) => {
  const record = async (day: number, theme: string) => {
    await pickDay(page, day);
    await page.getByRole('combobox', { name: 'Theme' }).click();
    await page.getByRole('radio', { name: theme }).click();
    await press(page, 'Submit');
    await told(page, 'Record added Successfully', 'CBE');
    await expect(shown(page, `${theme}Date: ${day}/07/2026`)).toBeVisible();
    await expect(button(page, 'Add CBE')).toBeDisabled();
    await expect(button(page, 'Edit')).toHaveCount(1);
  };
  await start(page);
  await openEvents(page, 'CBE');
  await press(page, 'Add CBE');
  await record(12, 'Annaprasan Diwas');

  await nextDay(page, backend, phone);
  await openEvents(page, 'CBE');
  await press(page, 'Add CBE');
  await press(page, 'Date');
  // The 12th already has a theme, so the calendar doesn't offer it again; the dialog is left and
  // the 13th is taken.
  await expect(button(page, '12 July 2026')).toBeDisabled();
  await button(page, /^cancel$/i).click();
  await record(13, 'Public health messaging');

  await press(page, 'Back');
  await press(page, 'Training Module');
  const module = page.getByRole('checkbox', { name: 'Care during pregnancy' });
  await page.getByRole('checkbox', { name: 'Planning home visits' }).click();
  // The status says success but the message says that nothing was saved. The page must show it and
  // keep the choice, so that a second press can send it.
  await backend.rules({ key: 'SAVE_TRAINING_INFO', status_code: 200, message: 'Nothing was saved.' });
  // She corrects her choice just before the press.
  await pressAtOnce(module, button(page, 'SUBMIT AND CONTINUE'));
  await expect(shown(page, 'Nothing was saved.')).toBeVisible();
  await press(page, 'SUBMIT AND CONTINUE');
  // A saved training leaves the choices. Reopening the page then shows it with its date and offers
  // no box for it.
  await expect(module).toHaveCount(0);
  await press(page, 'Back');
  await press(page, 'Training Module');
  await expect(shown(page, '16/07/2026Care during pregnancy')).toBeVisible();
  await expect(module).toHaveCount(0);
});

test("a yoga day is created on the server's form and reopened; the short forms share the health day", async ({ page, backend }) => {
  // Acts as a pushed message that the worker has opened; the screen name and the id decide which
  // form appears.
  const announce = (screenName: string) => backend.push({ data: { screen: 'EventsDetails', screenName, id: '21' }, opened: true });
  await start(page);
  await announce('Yoga Day');
  await press(page, 'Date of Event');
  // The day before is disabled, so OK confirms the 15th, the event_date in the log below.
  await expect(button(page, '14 July 2026')).toBeDisabled();
  await press(page, 'OK');
  // Every text box but the first gets 0, and the two counts that matter are then overwritten.
  for (const count of (await page.getByRole('textbox').all()).slice(1)) await count.fill('0');
  await box(page, 'Yoga Instructors').fill('2');
  // Four digits are one too many, and the form has to bring the message into view.
  await box(page, 'Pregnant Women').fill('1000');
  await press(page, 'SUBMIT');
  await expect(shown(page, 'This field cannot be more than 3 digit numbers.')).toBeInViewport();
  await box(page, 'Pregnant Women').fill('0');
  // The save's answer gets lost, yet the worker must be told that the record was created. The
  // update is the second entry in the log, so the creation was logged just once.
  await backend.rules({ key: 'EVENTS_TRACKING_SAVE', loseAnswer: true });
  await press(page, 'SUBMIT');
  await told(page, 'Record Created Successfully', 'Events');
  await press(page, 'Back');
  await expect(workerTabs(page)).toBeVisible();

  await announce('Yoga Day');
  await expect(box(page, 'Yoga Instructors')).toHaveValue('2');
  // An unchanged form can't be submitted; the new count enables the button and leads to an update
  // with the record's id.
  await expect(button(page, 'SUBMIT')).toBeDisabled();
  await box(page, 'AWWs').fill('1');
  await press(page, 'SUBMIT');
  await told(page, 'Record Updated Successfully', 'Events');
  expect((await backend.log('EVENTS_TRACKING_SAVE'))[1].body).toMatchObject({
    id: '1',
    event_id: '21',
    event_date: '2026-07-15',
    awws: '1',
  });

  await announce('VHSND');
  await option(page, 'Was the VHSND organized this month?', 'Yes').click();
  await pickDay(page, 1);
  await box(page, 'Number of participants who attended VHSND').fill('40');
  await option(page, 'AWW present on VHSND', 'No').click();
  await press(page, 'SUBMIT');
  await told(page, 'Record Created Successfully', 'Events');
  // The short form and the health day's own page show the same record: the 40 entered on one is
  // found on the other and changed there to 41.
  await backend.open('ViewVHSND');
  await press(page, 'Edit');
  await expect(box(page, 'No. of Participants')).toHaveValue('40');
  await box(page, 'No. of Participants').fill('41');
  await press(page, 'Submit');
  await told(page, 'Record updated Successfully', 'VHSND');
  await expect(shown(page, '01/07/2026No. of Participants: 41')).toBeVisible();
});

test("the event form adds the month's second theme below the first, and changes it on the same day", async ({ page, backend }) => {
  const announce = () => backend.push({ data: { screen: 'EventsDetails', screenName: 'CBE', id: '8' }, opened: true });
  // This worker already has a theme for the month, which is why the new one is saved as step 2.
  await start(page, '9000000001');
  await announce();
  await expect(shown(page, '01/07/2026Annaprasan Diwas')).toBeVisible();
  // With No there is nothing to submit. Choosing Yes opens the way to the day and the theme.
  await option(page, 'Did you organize the CBE this month?', 'No').click();
  await expect(button(page, 'SUBMIT')).toBeDisabled();
  await option(page, 'Did you organize the CBE this month?', 'Yes').click();
  await pickDay(page, 9);
  await choose(page, 'Select the theme for CBE', 'Suvelora Diwas');
  await press(page, 'SUBMIT');
  await told(page, 'Record Created Successfully', 'Events');

  await announce();
  await choose(page, 'Select the theme for CBE', 'Public health messaging');
  await press(page, 'SUBMIT');
  await told(page, 'Record Updated Successfully', 'Events');
  // The second visit changes only the theme. The day stays the 9th, and the strict comparison
  // allows no further edit and no other field.
  expect((await backend.log('EDIT_EVENT_TRACKING')).map(({ body }) => body)).toEqual([
    { event_id: '8', event_date: '2026-07-09', event_type: 'cbe', organized: '1', step: '2', theme: 'Public health messaging' },
  ]);
});
