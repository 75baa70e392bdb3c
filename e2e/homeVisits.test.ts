/*
 * Browser tests of home visits: one answered through its questions, a list and a save that are
 * refused at first, and visits recorded by date for a category. Each test starts signed in with
 * the posters served locally by servePosters. The counts on the tabs are read before the work and
 * compared afterwards, so no test depends on how many visits the back end starts with. The last
 * test also restarts the app and cuts the network, to show that the recorded state is kept on the
 * phone.
 */
import type { Page } from '@playwright/test';
import { expect, restart, signIn, test, workerTabs } from './support';
import { question, reply, servePosters } from './support/homeVisits';
import { button, shown } from './support/screen';

/**
 * Matches the start only, because the tab's name goes on with its count.
 */
const tab = (page: Page, name: string) => page.getByRole('tab', { name: new RegExp(`^${name}`) });

/**
 * Waits for a count that doesn't start with 0, so that a number not yet loaded isn't taken for the
 * result. A tab that really stands at 0 would therefore time out.
 */
async function countOn(page: Page, name: string): Promise<number> {
  await expect(tab(page, name)).toHaveText(/[1-9]\d*$/);
  return Number(/\d+$/.exec((await tab(page, name).textContent())!));
}

test.beforeEach(async ({ page }) => {
  await servePosters(page);
  await page.goto('/');
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();
});

test('a due visit is found, carried out and answered, and then stands among the completed', async ({ page, backend }) => {
  await button(page, /Home Visits/).click();
  const [due, completed] = [await countOn(page, 'DUE'), await countOn(page, 'COMPLETED')];
  await page.getByRole('searchbox').fill('nobody');
  await expect(shown(page, 'No records found')).toBeVisible();
  // A search without a match must not be taken for a list with nothing left to do.
  await expect(shown(page, 'Well Done!')).toHaveCount(0);
  await page.getByRole('searchbox').fill('Neelam Devi');
  await button(page, /^visit Neelam Devi/).click();
  await expect(shown(page, '7th - 9th month of pregnancy')).toBeVisible();
  await expect(shown(page, '1/2')).toBeVisible();
  // Scrolls the strip to its far end, which must move the counter from 1/2 to 2/2.
  await page.getByTestId('videos').evaluate(strip => (strip.scrollLeft = strip.scrollWidth));
  await expect(shown(page, '2/2')).toBeVisible();

  await button(page, 'NEXT').click();
  await reply(page, 'Where is the birth planned?', 'Home');
  await page.goBack();
  await button(page, 'NEXT').click();
  await button(page, 'SUBMIT').click();
  await expect(shown(page, 'This field is required')).toHaveCount(3);

  await reply(page, 'taking iron', 'No');
  await reply(page, 'tablets at home', 'Yes');
  await reply(page, 'Why is she not', 'Nausea');
  // Changing No to Yes hides the question about the reason. Its answer must not be sent: the saved
  // answers below have no entries 3 and 4.
  await reply(page, 'taking iron', 'Yes');
  await expect(question(page, 'Why is she not')).toBeHidden();
  await question(page, 'How many tablets').getByRole('textbox').fill('6');
  await reply(page, 'check-up this month', 'No');
  await question(page, 'Her weight').getByRole('textbox').fill('52.456');
  await reply(page, 'Where is the birth planned?', 'Hospital');
  await backend.rules({ key: 'HOMEVISIT_SAVE_ANSWERS', loseAnswer: true });
  // Neither the double click nor the lost answer may lead to a second save; the log is compared
  // with a list of one.
  await button(page, 'SUBMIT').dblclick();
  await button(page, 'Go Back').click();

  const saves = await backend.log('HOMEVISIT_SAVE_ANSWERS');
  // The weight typed as 52.456 is cut to 52.45; rounding would have given 52.46.
  expect(saves.map(({ body }) => body.answers)).toEqual([{ 1: 'Y', 2: '6', 5: 'N', 6: '52.45', 7: 'Hospital' }]);
  await expect(page.getByRole('searchbox')).toHaveValue('');
  await expect.poll(async () => [await countOn(page, 'DUE'), await countOn(page, 'COMPLETED')]).toEqual([due - 1, completed + 1]);
  // A name typed before the rows have come narrows them too.
  await backend.rules({ key: 'HOMEVISIT_DUE_LIST', delayMs: 700 });
  await tab(page, 'COMPLETED').click();
  await page.getByRole('searchbox').fill('Neelam Devi');
  await expect(shown(page, '15 Jul 2026')).toBeVisible();
  await expect(shown(page, 'Rekha Devi')).toHaveCount(0);

  await button(page, 'Back').click();
  await expect(shown(page, 'Namaskar')).toBeVisible();
  await button(page, 'Dashboard').click();
  // The parent element joins the number and its label, so with 5 due at the start its text begins
  // with "4Visits".
  await expect(shown(page, 'Visits Due').locator('..')).toHaveText(new RegExp(`^${due - 1}Visits`));
  await expect(shown(page, 'Visits Completed').locator('..')).toHaveText(new RegExp(`^${completed + 1}Visits`));
});

test('a list and a save that were refused say why, and work at the next try', async ({ page, backend }) => {
  // The Beneficiaries tab has no visit screens of its own: they open above the tabs.
  await workerTabs(page).click();
  // Refuses four requests for the list. Going to MISSED and back to DUE later brings the visits
  // up.
  await backend.rules({ key: 'HOMEVISIT_DUE_LIST', times: 4, status_code: 500, message: 'The service is resting.' });
  await backend.open('HomeVisitList');
  await expect(shown(page, 'Records loading taking time')).toBeVisible();
  await tab(page, 'MISSED').click();
  await expect(shown(page, 'Current Month')).toBeVisible();
  await tab(page, 'DUE').click();

  await button(page, 'visit Phoolmati Devi').click();
  await expect(shown(page, 'Only breast milk until six months')).toBeVisible();
  await button(page, 'NEXT').click();
  await reply(page, 'only breast milk', 'Yes');
  await reply(page, 'vaccines', 'No');
  // The reason sits under a field in `errors` this time, not in a top-level message, and must be
  // shown all the same. The next SUBMIT goes through with the answers already given.
  await backend.rules({ key: 'HOMEVISIT_SAVE_ANSWERS', status_code: 422, errors: { txn_id: { message: 'The visit is locked.' } } });
  await button(page, 'SUBMIT').click();
  await expect(shown(page, 'The visit is locked.')).toBeVisible();

  await button(page, 'SUBMIT').click();
  await expect(shown(page, 'You have completed home visit successfully')).toBeVisible();
  await page.goBack();
  await expect(button(page, 'visit Rekha Devi')).toBeVisible();
  await expect(button(page, 'visit Phoolmati Devi')).toHaveCount(0);
  // Only one home visit screen may remain after going back; the finished visit must not be left
  // beneath or above the list.
  await expect(page.getByTestId(/^route:HomeVisit/)).toHaveCount(1);
});

test("a category's due and late visits are recorded, and found so after a restart without network", async ({ page, backend, phone }) => {
  const message = { notification: { title: 'Visits' }, data: { screen: 'CategoryHomeVisitList', screenName: 'LactatingWoman' } };
  async function record(name: string) {
    await shown(page, name).first().click();
    await expect(button(page, 'SUBMIT')).toBeDisabled();
    await button(page, /Enter Visit Date/).click();
    // The back end's day is 15 July 2026, so the day before can't be chosen.
    await expect(button(page, /^14\b/)).toBeDisabled();
    await button(page, /^15\b/).click();
    await button(page, /^(OK|Confirm)$/i).click();
    await button(page, 'SUBMIT').click();
    await expect(shown(page, 'Record Updation in progress.')).toBeVisible();
    await page.clock.runFor(4000);
  }

  await backend.push({ ...message, opened: true });
  const [due, late] = [await countOn(page, 'DUE TODAY'), await countOn(page, 'LATE')];
  await backend.rules({ key: 'GET_HOME_VISIT_BENEFICIARY_SAVE', loseAnswer: true });
  await record('Rekha Devi');
  await tab(page, 'LATE').click();
  // Three late visits bear her name, and `record` takes the first. A late visit stays in the list
  // once recorded and is marked with its date, which is why the LATE count is unchanged further
  // down while DUE TODAY falls by one.
  await expect(shown(page, 'Phoolmati Devi')).toHaveCount(3);
  await record('Phoolmati Devi');

  await restart(page);
  await expect(workerTabs(page)).toBeVisible();
  // The same message as before, but not yet opened: it has to be clicked as a notification once
  // the phone is offline.
  await backend.push(message);
  // A message needs the network to arrive, so the line drops only now.
  await expect(button(page, 'Notification: Visits')).toBeVisible();
  await phone.goOffline();
  await button(page, 'Notification: Visits').click();
  expect([await countOn(page, 'DUE TODAY'), await countOn(page, 'LATE')]).toEqual([due - 1, late]);
  await expect(shown(page, 'Rekha Devi')).toHaveCount(0);
  // Without network the lists can be read, but opening a visit to record it is refused with a
  // notice.
  await shown(page, 'Anju Devi').click();
  await expect(shown(page, 'not available in the offline mode')).toBeVisible();
  await button(page, 'OK').click();
  await tab(page, 'LATE').click();
  await expect(shown(page, 'Visited On: 15/07/2026')).toHaveCount(1);
  // Once for the day, and once to look up the save.
  expect(await backend.log('GET_HOME_VISIT_BENEFICIARY_LIST_V1')).toHaveLength(2);
});
