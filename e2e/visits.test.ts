import type { Page } from '@playwright/test';
import { expect, restart, signIn, test } from './support';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const tab = (page: Page, name: string) => page.getByRole('tab', { name });
const shown = (page: Page, text: string | RegExp) => expect(page.getByText(text).filter({ visible: true })).toBeVisible();
const pressBack = (page: Page) => page.evaluate(() => history.back());
const option = (page: Page, question: string, name: string) => page.getByRole('group', { name: question }).getByRole('radio', { name, exact: true });

async function press(page: Page, ...names: (string | RegExp)[]) {
  for (const name of names) await button(page, name).last().click();
}

async function infraVisit(page: Page) {
  await press(page, /^Infra Visit/, 'Start Visit');
  await option(page, 'Whose building', 'Rented').click();
  await press(page, 'Next');
  await option(page, 'How clean', 'Good').click();
  for (const [question, name] of [['drinking water', 'No'], ['rations', 'Always'], ['scale', 'Yes']]) {
    await option(page, question, name).click();
    await press(page, 'Next');
  }
  await option(page, 'play materials', 'Yes').click();
  await press(page, 'Submit');
  await shown(page, 'Infra Visit Submitted');
}

test.beforeEach(async ({ page }) => {
  await page.goto('/');
  await signIn(page, '9000000004');
});

test('a visit is scheduled, moved to today, held over a restart, ended and debriefed with a voice note', async ({ page, backend }) => {
  await press(page, 'Monthly Planner', 'Schedule New Visit');
  await shown(page, 'Vacant');
  await press(page, 'Schedule');
  await expect(button(page, '14 July 2026').last()).toBeDisabled();
  await press(page, '20 July 2026', 'Submit', 'Yes');
  await shown(page, 'Visit Scheduled Successfully');
  await pressBack(page);
  await press(page, 'Yes');
  await expect(button(page, 'Reschedule')).toHaveCount(2);
  await press(page, 'Reschedule', '15 July 2026', 'Reschedule Visit', 'Yes', 'Go to Monthly Planner');
  await expect(page.getByText('Wed', { exact: true }).filter({ visible: true })).toHaveCount(2);
  await press(page, 'Back');

  await press(page, /Meena.*Start/, 'Okay', /^Home Visit/);
  await expect(button(page, 'Start Visit')).toBeDisabled();
  await page.getByRole('radio', { name: 'Nandini Nishad' }).click();
  await page.getByRole('searchbox').fill('nobody');
  await press(page, 'Start Visit', 'Next');
  await shown(page, 'All questions are mandatory');
  await page.getByRole('textbox', { name: 'age of the child' }).fill('99');
  await shown(page, /Age cannot exceed \d+ months/);
  await press(page, 'Select Time', '09', '30', 'OK');
  await page.getByRole('checkbox', { name: 'Father' }).click();
  await press(page, 'Next');
  await option(page, 'talk with', 'Excellent').click();
  await press(page, 'Next');
  await option(page, 'card', 'Yes').click();
  await press(page, 'Next');
  await option(page, 'hand washing', 'Yes').click();
  await option(page, 'growth chart', 'No').click();
  await expect(button(page, 'Submit')).toBeDisabled();
  await option(page, 'feeding', 'Yes').click();
  await press(page, 'Submit');
  await shown(page, 'Infra Visit Pending');
  await expect(button(page, 'END THIS MEETING')).toBeHidden();

  await restart(page);
  await press(page, /Meena.*Start/, 'Okay');
  await shown(page, '1 Submitted');
  await infraVisit(page);
  await press(page, 'END THIS MEETING');
  await shown(page, 'Meeting Has Ended Successfully');
  await press(page, 'GO TO HOME');

  await expect(button(page, /Meena.*Debrief/)).toHaveCount(2);
  await press(page, /Meena.*Debrief/);
  await shown(page, '• How clean is the centre? Good');
  await tab(page, 'Improvement').click();
  for (const [place, problem, action] of [[0, 'The growth chart was not explained.', 'Resolved'], [1, 'There is no safe drinking water.', 'Escalated']] as const) {
    await expect(button(page, 'Submit')).toHaveCount(0);
    await button(page, 'Identify Issue').nth(place).click();
    await press(page, 'Select Action', action, 'Select Problem', problem, 'Submit');
  }
  await press(page, 'Submit', 'Start Recording');
  await shown(page, /Recording Time: [1-9]/);
  await backend.rules({ key: 'SAVE_RECORDING', httpStatus: 502 });
  await press(page, 'Submit');
  await shown(page, 'The voice note could not be sent. Try again?');
  await press(page, 'Yes', 'Go to Home Screen', 'My Assigned Anganwadi Centers', /^Rampur Khas/);

  await tab(page, 'Meeting').click();
  await shown(page, '• There is no safe drinking water.');
  await tab(page, 'My Recordings').click();
  await page.evaluate(() => {
    const { play } = HTMLMediaElement.prototype;
    HTMLMediaElement.prototype.play = function () {
      this.addEventListener('ended', () => (document.title = 'heard'));
      return play.call(this);
    };
  });
  await press(page, 'Play');
  await expect(page).toHaveTitle('heard');
  await tab(page, 'Performance').click();
  await shown(page, '1Resolved0Pending1Escalated');
});

test('without a network neither the end nor scheduling is a success, and nothing is lost', async ({ page, backend, phone }) => {
  await press(page, /Sunita.*Start/, 'Okay');
  await infraVisit(page);
  await pressBack(page);
  await press(page, 'No', 'START ANOTHER HOME VISIT', 'Okay');
  await expect(button(page, /^Infra Visit/)).toBeDisabled();

  await phone.goOffline();
  await press(page, 'END THIS MEETING');
  await shown(page, /without submitting any Home Visits/);
  await press(page, 'Yes');
  await shown(page, 'Network is not reachable.');
  await phone.goOnline();
  await press(page, 'Ok', 'END THIS MEETING', 'Yes', 'GO TO HOME');
  expect((await backend.log('save_visit_data')).map(({ body }) => body.visit_data.length)).toEqual([1]);

  await press(page, 'Monthly Planner', 'Schedule New Visit', 'Schedule', '16 July 2026', 'Submit');
  await phone.goOffline();
  await press(page, 'Yes');
  await shown(page, 'Network is not reachable.');
  await press(page, 'Ok');
  await shown(page, '2026-07-16');
});

test('a supervisor decides on the photo and on two option changes, and corrects a measurement', async ({ page, backend }) => {
  await press(page, 'My Assigned Anganwadi Centers', 'Verify');
  await expect(page.getByRole('img', { name: 'Photo' })).toBeVisible();
  await backend.rules({ key: 'SS_LAT_LONG_STATUS_UPDATE', status_code: 500, message: 'The server is busy.' });
  await press(page, 'Reject', 'Yes');
  await shown(page, 'The server is busy.');
  await press(page, 'Approve', 'Yes');
  await expect(page.getByRole('searchbox')).toBeVisible();
  await shown(page, 'Approved');

  await press(page, /^Bhawanipur 1/, /THR\/HCM Option Change/, 'Approve', 'Yes');
  await expect(tab(page, 'Approved')).toContainText('2');
  await press(page, 'Reject');
  await page.getByRole('textbox').fill('Moved, now');
  await expect(button(page, 'Submit')).toBeDisabled();
  await page.getByRole('textbox').fill('Not eligible, moved!');
  await press(page, 'Submit');
  await expect(tab(page, 'Rejected')).toContainText('2');
  await tab(page, 'Rejected').click();
  await button(page, 'Information').first().click();
  await shown(page, /^Not eligible moved$/);
  await press(page, 'Close', 'Back', 'View');

  await page.getByRole('searchbox').fill('KARTIK N');
  await press(page, 'Correction');
  await page.getByLabel('Weight (kg)').fill('99');
  await page.getByLabel('Height (cm)').fill('80.5');
  await press(page, 'PROCEED', 'Submit');
  await shown(page, /The weight must lie between/);
  await page.getByLabel('Weight (kg)').fill('10.4');
  await press(page, 'PROCEED', 'Submit', 'Go Back');
  await shown(page, 'Supervisors Entry');
  await shown(page, '10.4 Kg');
});
