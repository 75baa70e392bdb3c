import type { Page } from '@playwright/test';
import { expect, restart, signIn, test } from './support';
import { openInsides } from './support/insides';
import { button, declineMessage, pressBack, shown, tab } from './support/screen';
import { holdBack } from './support/slowLine';
import { slowPhone } from './support/slowPhone';

const option = (page: Page, question: string, name: string) =>
  page.getByRole('group', { name: question }).getByRole('radio', { name, exact: true });

/** One after the other; of several with one name, the one in front. */
async function pressAll(page: Page, ...names: (string | RegExp)[]) {
  for (const name of names) await button(page, name).last().click();
}

/** `meanwhile` comes right after the last press. */
async function infraVisit(page: Page, meanwhile?: (page: Page) => Promise<unknown>) {
  await pressAll(page, /^Infra Visit/, 'Start Visit');
  await option(page, 'Whose building', 'Rented').click();
  await pressAll(page, 'Next');
  await option(page, 'How clean', 'Good').click();
  for (const [question, name] of [
    ['drinking water', 'No'],
    ['rations', 'Always'],
    ['scale', 'Yes'],
  ]) {
    await option(page, question, name).click();
    await pressAll(page, 'Next');
  }
  await option(page, 'play materials', 'Yes').click();
  await pressAll(page, 'Submit');
  await meanwhile?.(page);
  await expect(shown(page, 'Infra Visit Submitted')).toBeVisible();
}

test.beforeEach(async ({ page }) => {
  await openInsides(page);
  await page.goto('/');
  await signIn(page, '9000000004');
});

test('a visit is scheduled, moved to today, held over a restart, ended and debriefed with a voice note', async ({ page, backend }) => {
  await pressAll(page, 'Monthly Planner', 'Schedule New Visit');
  await expect(shown(page, 'Vacant')).toBeVisible();
  await pressAll(page, 'Schedule');
  await expect(button(page, '14 July 2026').last()).toBeDisabled();
  await backend.rules({ key: 'SS_CREATE_SECHEDULE_VISIT', loseAnswer: true }, { key: 'SS_RE_SCHEDULE_VISIT', loseAnswer: true });
  await pressAll(page, '20 July 2026', 'Submit', 'Yes');
  await expect(shown(page, 'Visit Scheduled Successfully')).toBeVisible();
  await pressBack(page);
  await pressAll(page, 'Yes');
  await expect(button(page, 'Reschedule')).toHaveCount(2);
  await pressAll(page, 'Reschedule', '15 July 2026', 'Reschedule Visit', 'Yes', 'Go to Monthly Planner');
  await expect(page.getByText('Wed', { exact: true }).filter({ visible: true })).toHaveCount(2);
  await pressAll(page, 'Back');

  await pressAll(page, /Meena.*Start/, 'Okay', /^Home Visit/);
  await expect(button(page, 'Start Visit')).toBeDisabled();
  await page.getByRole('radio', { name: 'Nandini Nishad' }).click();
  await page.getByRole('searchbox').fill('nobody');
  await pressAll(page, 'Start Visit', 'Next');
  await expect(shown(page, 'All questions are mandatory')).toBeVisible();
  await page.getByRole('textbox', { name: 'age of the child' }).fill('99');
  await expect(shown(page, /Age cannot exceed \d+ months/)).toBeVisible();
  await pressAll(page, 'Select Time', '09', '30', 'OK');
  await page.getByRole('checkbox', { name: 'Father' }).click();
  // Another meeting is nearly started; she goes back, and the visit still belongs to its own.
  await backend.open('AWCList');
  await pressAll(page, /^Bhawanipur 1/);
  await tab(page, 'Meeting').click();
  await pressAll(page, 'Start', 'Go Back', 'Next');
  await option(page, 'talk with', 'Excellent').click();
  await pressAll(page, 'Next');
  await option(page, 'card', 'Yes').click();
  await pressAll(page, 'Next');
  await option(page, 'hand washing', 'Yes').click();
  await option(page, 'growth chart', 'No').click();
  await expect(button(page, 'Submit')).toBeDisabled();
  await option(page, 'feeding', 'Yes').click();
  await pressAll(page, 'Submit');
  await expect(shown(page, 'Infra Visit Pending')).toBeVisible();
  await expect(button(page, 'END THIS MEETING')).toBeHidden();
  // Her entries are stored, so a message to the home leads there unasked.
  await backend.open('SupportiveSupervissionHome');
  await expect(button(page, /Meena.*Start/)).toBeVisible();

  await restart(page);
  await pressAll(page, /Meena.*Start/, 'Okay');
  await expect(shown(page, '1 Submitted')).toBeVisible();
  await infraVisit(page);
  await pressAll(page, 'END THIS MEETING');
  await expect(shown(page, 'Meeting Has Ended Successfully')).toBeVisible();
  await pressAll(page, 'GO TO HOME');

  await expect(button(page, /Meena.*Debrief/)).toHaveCount(2);
  await pressAll(page, /Meena.*Debrief/);
  await expect(shown(page, 'How clean is the centre? Good')).toBeVisible();
  await tab(page, 'Improvement').click();
  for (const [place, problem, action] of [
    [0, 'The growth chart was not explained.', 'Resolved'],
    [1, 'There is no safe drinking water.', 'Escalated'],
  ] as const) {
    await expect(button(page, 'Submit')).toHaveCount(0);
    await button(page, 'Identify Issue').nth(place).click();
    await pressAll(page, 'Select Action', action, 'Select Problem', problem, 'Submit');
  }
  await backend.open('TermsOfServices');
  await expect(button(page, 'Submit')).toHaveCount(0);
  await pressBack(page);
  await pressAll(page, 'Submit', 'Start Recording');
  // Only who is elsewhere when a save ends needs to be told.
  expect(await shown(page, /: Data saved successfully$/).count()).toBe(0);
  await expect(shown(page, /Recording Time: [1-9]/)).toBeVisible();
  // A captive portal's page has taken nothing.
  await backend.rules({ key: 'SAVE_RECORDING', httpStatus: 200 }, { key: 'SAVE_RECORDING', httpStatus: 200, delayMs: 3000 });
  await pressAll(page, 'Submit');
  await expect(shown(page, 'The voice note could not be sent. Try again?')).toBeVisible();
  // She doesn't wait for the second try, and is asked once more where she is.
  await pressAll(page, 'Yes');
  await expect(button(page, 'Submit')).toBeDisabled();
  await pressBack(page);
  await pressAll(page, 'Monthly Planner');
  // Nor does what she plans next, also while she is being asked.
  await expect(button(page, 'Reschedule').first()).toBeVisible();
  const arrive = await holdBack(page, '**/save-recording');
  await pressAll(page, 'Yes', 'Back', 'Menu', 'Logout', 'Yes');
  await expect(shown(page, 'Your activities are being saved')).toBeVisible();
  arrive();
  await expect(shown(page, /: Data saved successfully$/)).toBeVisible();
  await pressAll(page, 'Close', 'My Assigned Anganwadi Centers', /^Rampur Khas/);

  await tab(page, 'Meeting').click();
  await expect(shown(page, 'There is no safe drinking water.')).toBeVisible();
  await tab(page, 'My Recordings').click();
  await page.evaluate(() => {
    const { play } = HTMLMediaElement.prototype;
    HTMLMediaElement.prototype.play = function () {
      this.addEventListener('ended', () => (document.title = 'heard'));
      return play.call(this);
    };
  });
  await pressAll(page, 'Play');
  await expect(page).toHaveTitle('heard');
  await tab(page, 'Performance').click();
  await expect(shown(page, '1Resolved0Pending1Escalated')).toBeVisible();
});

test('without a network neither the end nor scheduling is a success, nothing is lost, and a late end shows', async ({
  page,
  backend,
  phone,
}) => {
  await expect(button(page, /Sunita.*Start/)).toBeVisible();
  await phone.goOffline();
  await pressAll(page, /Sunita.*Start/, 'Okay');
  await expect(shown(page, /Something went wrong/)).toBeVisible();
  // The reminder, which would cover them, doesn't come again.
  await phone.goOnline();
  await slowPhone(page, 2000);
  await infraVisit(page, pressBack);
  await pressBack(page);
  await pressAll(page, 'No', 'START ANOTHER HOME VISIT', 'Okay');
  const another = button(page, /^Infra Visit/);
  await another.waitFor();
  expect(await another.isEnabled(), 'the building could be visited twice').toBe(false);
  await slowPhone(page, 0);

  const countOf = async (key: string) => (await backend.log(key)).length;
  const askedForTypes = await countOf('GET_CHECKLIST');
  await phone.goOffline();
  await pressAll(page, 'END THIS MEETING');
  await expect(shown(page, /without submitting any Home Visits/)).toBeVisible();
  await pressAll(page, 'Yes');
  // The screen beneath soon says the same, of what it couldn't ask.
  await expect(page.getByRole('dialog').getByText('Network is not reachable.')).toBeVisible();
  await phone.goOnline();
  // The answer comes when she no longer waits for it.
  const answer = await holdBack(page, '**/save-visit-data');
  await pressAll(page, 'Ok', 'END THIS MEETING', 'Yes');
  await expect(button(page, 'END THIS MEETING')).toBeDisabled();
  await page.clock.fastForward(10_000);
  await pressAll(page, 'Ok');
  const askedForEnd = await countOf('SS_SECHEDULE_VISIT_CALENDAR_EVENT');
  answer();
  await pressAll(page, 'GO TO HOME');
  expect(await countOf('GET_CHECKLIST'), 'after a gap, types that are there would go until they came again').toBe(askedForTypes);
  expect(await countOf('SS_SECHEDULE_VISIT_CALENDAR_EVENT'), 'the home would wait for a second answer').toBe(askedForEnd);
  expect((await backend.log('save_visit_data')).map(({ body }) => body.visit_data.length)).toEqual([1]);

  await pressAll(page, 'Monthly Planner', 'Schedule New Visit', 'Schedule', '16 July 2026', 'Submit');
  await phone.goOffline();
  await pressAll(page, 'Yes');
  await expect(shown(page, 'Network is not reachable.')).toBeVisible();
  await pressAll(page, 'Ok');
  await expect(shown(page, '2026-07-16')).toBeVisible();
});

test('a supervisor decides on the photo and on two option changes, and corrects a measurement', async ({ page, backend }) => {
  await pressAll(page, 'My Assigned Anganwadi Centers', 'Verify');
  await expect(page.getByRole('img', { name: 'Photo' })).toBeVisible();
  await backend.rules({ key: 'SS_LAT_LONG_STATUS_UPDATE', status_code: 500, message: 'The server is busy.' });
  await pressAll(page, 'Reject', 'Yes');
  await expect(shown(page, 'The server is busy.')).toBeVisible();
  await pressAll(page, 'Approve', 'Yes');
  await expect(page.getByRole('searchbox')).toBeVisible();
  await expect(shown(page, 'Approved')).toBeVisible();

  await pressAll(page, /^Bhawanipur 1/, /THR\/HCM Option Change/, 'Approve', 'Yes');
  await expect(tab(page, 'Approved')).toContainText('2');
  await pressAll(page, 'Reject');
  await page.getByRole('textbox').fill('Moved, now');
  await expect(button(page, 'Submit')).toBeDisabled();
  await page.getByRole('textbox').fill('Not eligible, moved!');
  await declineMessage(page, backend, 'AWCList');
  await pressAll(page, 'Submit');
  await expect(tab(page, 'Rejected')).toContainText('2');
  await tab(page, 'Rejected').click();
  await button(page, 'Information').first().click();
  await expect(shown(page, /^Not eligible moved$/)).toBeVisible();
  await pressAll(page, 'Close', 'Back', 'View');

  await page.getByRole('searchbox').fill('KARTIK N');
  await pressAll(page, 'Correction');
  await page.getByLabel('Weight (kg)').fill('99');
  await page.getByLabel('Height (cm)').fill('80.5');
  await pressAll(page, 'PROCEED', 'Submit');
  await expect(shown(page, /The weight must lie between/)).toBeVisible();
  await page.getByLabel('Weight (kg)').fill('10.4');
  await pressAll(page, 'PROCEED', 'Submit', 'Go Back');
  await expect(shown(page, 'Supervisors Entry')).toBeVisible();
  await expect(shown(page, '10.4 Kg')).toBeVisible();

  // A message must not leave her on a page whose back button is dead.
  await backend.open('SupportiveSupervissionHome');
  await expect(button(page, 'Monthly Planner')).toBeVisible();
  await backend.open('GrowthSuccessScreen');
  await pressAll(page, 'Go Back', 'Back');
  await expect(button(page, 'Monthly Planner')).toBeVisible();
});
