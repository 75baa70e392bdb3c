/*
 * Tests the forms about an Anganwadi centre: five panels on its building, and the monitoring
 * checklist, reached either from its list or by way of a date. The backend is prepared with the
 * centre before each test, and start then opens the app. Answers are given panel by panel, since
 * CONTINUE leads to the next one, and the saved body is read from the backend's log. The tests
 * then reopen the forms to see that the answers are kept and that unchanged ones cannot be sent
 * again.
 */
import { expect, test, workerTabs } from './support';
import { box, openRampurKhas, option, start, told } from './support/centreForms';
import { choose } from './support/forms';
import { button, confirmDay, declineMessage, press, shown } from './support/screen';

test.beforeEach(({ backend }) => openRampurKhas(backend));

test('the five panels are saved with the position, and are there at the next opening', async ({ page, backend }) => {
  const answerAll = async (name: string) => {
    // all() does not wait for radios to appear, so the panel must already be open; goOn sees to
    // that. A dispatched click also skips the checks for visibility and overlap that a normal
    // click makes.
    for (const radio of await page.getByRole('radio', { name, exact: true }).all()) await radio.dispatchEvent('click');
  };
  const goOn = async (nextQuestion: string) => {
    await press(page, 'CONTINUE');
    await expect(option(page, nextQuestion, 'Yes')).toBeVisible();
  };
  await start(page);
  await backend.open('AWC Infra');
  await press(page, 'Building details');
  // A later panel stays shut while the ones before it are unanswered, so pressing its title brings
  // no radio.
  await expect(page.getByRole('radio')).toHaveCount(0);
  await press(page, 'Basic and cost details');
  await box(page, 'Rent').fill('750');
  await option(page, 'Building Ownership', 'Owned').click();
  // An owned building has no rent, so the 750 is wiped, and the saved body further down carries an
  // empty rent.
  await expect(box(page, 'Rent')).toHaveValue('');
  await press(page, 'CONTINUE');
  // Exactly one complaint: Community Building is still open, while the emptied Rent is no longer
  // required.
  await expect(shown(page, 'This field is required')).toHaveCount(1);
  await option(page, 'Community Building', 'Schools').click();
  await goOn('Availability of site');
  await answerAll('No');
  await goOn('Store room');
  await answerAll('Yes');
  await choose(page, 'Type of toilet', 'only Urinal');
  await goOn('Whether building already repaired?');
  await declineMessage(page, backend);
  await answerAll('No');
  await goOn('Whether building already upgraded?');

  // A correction further up locks nothing again.
  await press(page, 'Basic and cost details');
  await option(page, 'Community Building', 'Open Spaces').click();
  await goOn('Availability of site');
  await press(page, 'Building upgradation details');
  await expect(button(page, 'SUBMIT')).toBeVisible();
  await answerAll('No');
  await press(page, 'SUBMIT');
  // Hidden radios are counted too, so the panels must be gone from the page and not merely folded.
  await expect(page.getByRole('radio', { includeHidden: true })).toHaveCount(0);
  // The array must hold exactly one save, though its body may have more fields than these. The
  // value 'open spaces' shows that the correction replaced Schools.
  expect(await backend.log('SET_AWC_INFO')).toMatchObject([
    {
      status: 200,
      body: { awc_code: '17112001002', community_building: 'open spaces', rent: '', tv: '1', latitude: '26.8467000', long: '80.9462000' },
    },
  ]);

  await press(page, 'Back');
  await backend.open('AWC Infra');
  await press(page, 'Building upgradation details');
  await expect(option(page, 'Whether building already upgraded?', 'No')).toBeChecked();
  await expect(button(page, 'SUBMIT')).toBeDisabled();

  // Whoever opens it again while a correction is on its way goes on from that.
  await backend.rules({ key: 'SET_AWC_INFO', delayMs: 1e8 });
  await option(page, 'Whether building already upgraded?', 'Yes').click();
  await press(page, 'SUBMIT');
  await press(page, 'Back');
  await backend.open('AWC Infra');
  await press(page, 'Building upgradation details');
  await expect(option(page, 'Whether building already upgraded?', 'Yes')).toBeChecked();
});

test("today's checklist loses no answer, is sent after a refusal and heads the list", async ({ page, backend }) => {
  await start(page, '9000000001');
  await backend.open('CheckListScreen');
  await press(page, 'ADD NEW CHECKLIST');
  await option(page, 'Kitchen kept clean', 'No').click();
  await press(page, 'Food Safety and Handling-THR');
  await option(page, 'Packaging intact at distribution', 'Yes').click();
  await press(page, 'CONTINUE');
  // One refusal is set up. The second SUBMIT sends the same answers without any being given again.
  await backend.rules({ key: 'SAVE_MONITORING_CHECKLIST', message: 'Not now.' });
  await press(page, 'SUBMIT');
  await expect(shown(page, 'Not now.')).toBeVisible();
  await press(page, 'SUBMIT');
  await told(page, 'Record added Successfully', 'Past Monitoring Checklist');
  // Index 1 is the second attempt. No becomes 0 and Yes becomes 1, and toEqual fails if unanswered
  // questions are sent along.
  expect((await backend.log('SAVE_MONITORING_CHECKLIST'))[1].body).toEqual({
    date: '2026-07-15',
    kitchen_kept_cleaned: 0,
    packaging_intact: 1,
  });
  await expect(shown(page, /15\/07\/2026/)).toBeVisible();
  // A smaller y lies higher on the screen, so the new July record must stand above the June one.
  const top = async (day: string) => (await shown(page, day).boundingBox())!.y;
  expect(await top('15/07/2026')).toBeLessThan(await top('15/06/2026'));

  await press(page, 'ADD NEW CHECKLIST');
  await expect(option(page, 'Kitchen kept clean', 'No')).toBeChecked();
  await expect(button(page, 'CONTINUE')).toBeDisabled();
});

test("a checklist chosen by its date is sent only for today, and the list takes its screens' place", async ({ page, backend }) => {
  const answerFor = async (day: number) => {
    await button(page, /^Enter Date/).click();
    await confirmDay(page, `${day} July 2026`);
    await press(page, 'CONTINUE');
    await press(page, 'Records and Registers');
    await option(page, 'Stock records maintained', 'Yes').click();
  };
  await start(page);
  await backend.open('AWCDate');
  await press(page, 'CONTINUE');
  await expect(shown(page, 'The date field is required.')).toBeVisible();
  await answerFor(14);
  // The checklist is answered, yet the 14th is not today, which is the 15th here, so it cannot be
  // sent.
  await expect(button(page, 'SUBMIT')).toBeDisabled();
  await press(page, 'Back');

  await answerFor(15);
  await press(page, 'SUBMIT');
  await told(page, 'Record added Successfully', 'Past Monitoring Checklist');
  await expect(shown(page, '15/07/2026')).toBeVisible();
  // A single Back reaches the worker's tabs, because the list replaced the date and checklist
  // screens instead of being stacked on them.
  await press(page, 'Back');
  await expect(workerTabs(page)).toBeVisible();
});
