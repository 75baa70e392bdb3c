/*
 * Follows one mother and her son from registration to his recovery and checks that every role sees
 * each event counted once. The worker's phone, a supervisor's and a project officer's run side by
 * side against one backend, and their clocks move together. Figures are compared as differences:
 * the officers' against a reading taken before she was registered, July's report against a second
 * backend where she never existed. The steps share one page and one growing story, so each needs
 * the ones before it, and their dates must run forward.
 */
import type { Browser } from '@playwright/test';
import { expect, logOut, MORNING, restart, showToCamera, signIn, test, workerTabs } from './support';
import { backendAt, startServer } from './support/backend';
import { changes, readCentre, readProject, readReport } from './support/figures';
import { pickDay, type } from './support/forms';
import { dateStep, measure, submitStep, updateReferral } from './support/growth';
import { addChild, confirm } from './support/guidedForms';
import { enterPregnantWoman } from './support/guidedRoad';
import { question, reply, servePosters } from './support/homeVisits';
import { handOverOffline, openRationList } from './support/rations';
import { button, chooseFromMenu, openList, openRow, press, shown, tab } from './support/screen';
import { leftOnPhone } from './support/secrets';

const [WORKER, SUPERVISOR, PROJECT_OFFICER] = ['9000000001', '9000000004', '9000000041'];
const [MOTHER, CHILD] = ['Nirmala Kumari', 'Munna Kumar'];
/**
 * Gives ten o'clock in India on each day, so '07-16' becomes 2026-07-16T10:00:00+05:30. The names
 * follow the order of the story.
 */
const [RATION, BIRTH, WEIGHING, RECOVERY, NEXT_MONTH] = ['07-16', '07-20', '07-21', '07-30', '08-06'].map(
  day => `2026-${day}T10:00:00+05:30`,
);

async function anotherPhone(browser: Browser, baseURL: string | undefined, who: string) {
  // A context of its own keeps storage and sign-in apart from the other phones. The clock is
  // installed before the first page loads, so the app starts on the test's morning. The caller has
  // to close the context.
  const context = await browser.newContext({ baseURL });
  await context.clock.install({ time: MORNING });
  const page = await context.newPage();
  await page.goto('/');
  await signIn(page, who);
  return page;
}

/** Her centre's supervisor and her project's officer, each on her own phone. They note their figures before she comes. */
async function officersOf(browser: Browser, baseURL: string | undefined) {
  const [supervisor, officer] = await Promise.all([SUPERVISOR, PROJECT_OFFICER].map(who => anotherPhone(browser, baseURL, who)));
  await press(supervisor, 'My Assigned Anganwadi Centers');
  await officer.getByRole('radio', { name: 'Sendhwa Rural' }).click();
  await press(officer, 'Proceed');
  await press(officer, 'Menu');
  // Both readings are merged into one object. The expected keys below begin with Centre or
  // Project, which keeps the two sets of figures apart.
  const read = async () => Object.assign({}, ...(await Promise.all([readCentre(supervisor, /Bhawanipur 1/), readProject(officer)])));
  const beforeHer = await read();
  return {
    // Every call compares with the same first reading, so the differences add up over the story
    // and do not start afresh at each step.
    changes: async () => changes(beforeHer, await read()),
    setClocks: (now: string) => Promise.all([supervisor, officer].map(page => page.clock.setSystemTime(now))),
    leave: () => Promise.all([supervisor, officer].map(page => page.context().close())),
  };
}

/** July's report at a second back end, where the same days pass and she never comes. */
async function reportWithoutHer(browser: Browser) {
  const server = await startServer();
  try {
    const backend = backendAt(server.origin);
    await backend.state({ now: MORNING });
    const page = await anotherPhone(browser, server.origin, WORKER);
    await expect(workerTabs(page)).toBeVisible();
    // This worker goes straight from the first morning to 6 August, with the backend's clock and
    // the page's moved together. What differs in the two reports then comes from the mother and
    // her child, not from the passing of time.
    await restart(page, () => Promise.all([backend.state({ now: NEXT_MONTH }), page.clock.setSystemTime(NEXT_MONTH)]));
    await tab(page, 'Home').first().click();
    await button(page, /MPR/).click();
    const figures = await readReport(page);
    await page.context().close();
    return figures;
  } finally {
    // Stops the second server even when a step above has failed.
    server.stop();
  }
}

test('from a pregnancy to a recovered child, every screen knows of her, and everything counts once', async ({
  page,
  backend,
  phone,
  browser,
  baseURL,
}) => {
  // Several weeks and four signed-in phones go through this one test, so it gets five times the
  // usual limit.
  test.setTimeout(test.info().timeout * 5);
  // The officers must take their first reading before she is registered, or she would be part of
  // the baseline.
  const officers = await officersOf(browser, baseURL);
  // All the clocks move during the restart, so the app comes up on the new day and no role lags
  // behind the others.
  const daysPassUntil = (now: string) =>
    restart(page, () => Promise.all([backend.state({ now }), phone.setClock(now), officers.setClocks(now)]));

  await servePosters(page);
  await page.goto('/');
  await signIn(page, WORKER);

  await test.step('she is registered in her ninth month, with the first visit from her card', async () => {
    // From 10 November 2025 to 15 July 2026 are 247 days, a little over eight months, which puts
    // her in the ninth.
    await enterPregnantWoman(page, backend, '10 November 2025');
    await pickDay(page, 'Date of First ANC', '10 January 2026');
    await type(page, 'Height (cm)', '152');
    await type(page, 'Weight (kg)', '47');
    await type(page, 'Hemoglobin (g/dL)', '11.5');
    await press(page, 'SUBMIT');
    await confirm(page, backend);
    await press(page, 'DONE');
  });

  await test.step('her second antenatal visit finds her anaemic', async () => {
    await openList(page, 'Pregnant Women');
    await chooseFromMenu(page, MOTHER, 'Gestational Weight Gain / ANC Details');
    await press(page, 'Add Details');
    await page.getByPlaceholder('Enter height in cm').fill('152');
    await page.getByPlaceholder('Enter weight in kg').fill('53');
    // 9.8 after the 11.5 on her card: the later visit decides, and her row must now say Anaemic.
    await page.getByPlaceholder('Enter Hemoglobin in g/dL').fill('9.8');
    await pickDay(page, 'Date of ANC', '20 May 2026');
    await press(page, 'SUBMIT');
    await expect(shown(page, '20-05-2026')).toBeVisible();
    await shown(page, 'Go Back').click();
    await press(page, 'Back');
    await openRow(page, MOTHER);
    await expect(shown(page, 'Anaemic')).toBeVisible();
    await press(page, 'Back');
    await press(page, 'Back');
  });

  await test.step('the worker visits her at home', async () => {
    await tab(page, 'Home Visits').click();
    await page.getByRole('searchbox').fill(MOTHER);
    await press(page, `visit ${MOTHER}`);
    // NEXT takes along only the questions that have come, and they come with the videos.
    await expect(page.getByTestId('videos')).toBeVisible();
    await press(page, 'NEXT');
    await reply(page, 'taking iron', 'Yes');
    await question(page, 'How many tablets').getByRole('textbox').fill('7');
    await reply(page, 'check-up this month', 'Yes');
    await reply(page, 'Where is the birth planned?', 'Hospital');
    await press(page, 'SUBMIT');
    await press(page, 'Go Back');
  });

  await test.step('she is on the ration list at once; next day, without a network, her face gets her the ration', async () => {
    await openRationList(page, 'Pregnant Women');
    // She has to be on the list on the day of registration, before any restart could have loaded
    // it afresh.
    await expect(button(page, `THR: ${MOTHER}`)).toBeVisible();
    await daysPassUntil(RATION);
    await showToCamera(page, 'woman');
    await openRationList(page, 'Pregnant Women');
    // The list is opened while there is still a network, and only the handover itself happens
    // without one.
    await phone.goOffline();
    await handOverOffline(page, MOTHER, 15);
    // Nothing has reached the backend yet. The record waits on the phone and must arrive exactly
    // once after the network returns.
    expect(await backend.log('SET_HCM_THR5')).toEqual([]);
    await phone.goOnline();
    await press(page, 'Back');
    await expect.poll(() => backend.log('SET_HCM_THR5')).toMatchObject([{ status: 200 }]);
  });

  // These three figures stay raised through all later comparisons, so they are kept apart from
  // those that belong to the pregnancy.
  const herOwn = { 'Centre: Visit Completed': 1, 'Project: Total Beneficiaries': 1, 'Project: At least 15 days': 1 };
  await test.step('her supervisors see one more pregnant woman, visited and fed', async () => {
    // toEqual takes the whole set of changes: a figure that moved without being named here fails
    // the test.
    expect(await officers.changes()).toEqual({
      ...herOwn,
      'Project: Total Pregnant Woman': 1,
      'Project: ANC 1 Completed': 1,
      'Project: ANC Completed': 1,
      'Project: Anaemic as per Latest ANC': 1,
    });
  });

  await test.step('she delivers, and gets her rations as a mother from then on', async () => {
    await daysPassUntil(BIRTH);
    await openList(page, 'Pregnant Women');
    await chooseFromMenu(page, MOTHER, 'Migrate to Lactating Mother');
    await press(page, 'PROCEED');
    await pickDay(page, 'Date of Delivery', '20 July 2026');
    await page.getByRole('radio', { name: 'Institutional' }).click();
    await addChild(page, CHILD);
    await press(page, 'PROCEED');
    await press(page, 'Done');

    await openRationList(page, 'Lactating Mother');
    await expect(button(page, `THR: ${MOTHER}`)).toBeVisible();
    await press(page, 'Back');
    await openRationList(page, 'Pregnant Women');
    // Another woman's row proves that the list has loaded; until then her absence would mean
    // nothing.
    await expect(button(page, 'THR: Munni Devi')).toBeVisible();
    await expect(button(page, `THR: ${MOTHER}`)).toHaveCount(0);
  });

  await test.step('next day her son is weighed, found wasted, referred and admitted', async () => {
    await daysPassUntil(WEIGHING);
    await openList(page, 'Children (0 - 6 months)');
    await chooseFromMenu(page, CHILD, 'Growth Monitoring');
    // 48 cm and 2.3 kg on the day after his birth are what count him as SAM and severely
    // underweight in the next comparison.
    await measure(page, '48', '2.3');
    await press(page, 'CONTINUE');

    await openRow(page, CHILD);
    await press(page, 'Refer To Healthcare Center');
    await page.getByRole('radio', { name: 'Nutrition Rehabilitation Centre' }).click();
    await dateStep(page, '21 July 2026');
    await submitStep(page);
    await updateReferral(page, 'Referred');
    await dateStep(page, '21 July 2026');
    await submitStep(page);
  });

  // The child's lasting figures. Measured stays at 1 although he is weighed a second time later.
  const hisOwn = { 'Project: Total Active Children (0-6 years)': 1, 'Project: Measured': 1 };
  await test.step('her supervisors see the pregnancy ended, and one more child with SAM', async () => {
    // The pregnancy, ANC and anaemia figures are not listed, which means that they are back at
    // their first reading. Her visit and her ration still count.
    expect(await officers.changes()).toEqual({
      ...herOwn,
      ...hisOwn,
      'Centre: SAM Children': 1,
      'Centre: Underweight Children': 1,
      'Project: SAM (Children 0–5 years)': 1,
      'Project: Severely Underweight': 1,
    });
  });

  await test.step('he comes home cured, and is weighed again', async () => {
    await daysPassUntil(RECOVERY);
    await openList(page, 'Children (0 - 6 months)');
    await openRow(page, CHILD);
    await updateReferral(page, 'Admitted');
    await page.getByRole('radio', { name: 'Fully Cured' }).click();
    await submitStep(page, { asks: false });
    // 50 cm and 3.3 kg take him out of the SAM and underweight figures, so the comparison after
    // this leaves just the lasting ones.
    await measure(page, '50', '3.3');
    await press(page, 'CONTINUE');
  });

  await test.step('her supervisors see him measured once, and well', async () => {
    expect(await officers.changes()).toEqual({ ...herOwn, ...hisOwn });
  });

  await test.step("July's report counts each of these once, and nothing else has moved", async () => {
    await daysPassUntil(NEXT_MONTH);
    // The officers' phones may close only now, because moving the days also sets their clocks.
    await officers.leave();
    await tab(page, 'Home').first().click();
    await button(page, /MPR/).click();
    await expect(button(page, 'July-2026')).toBeVisible();
    // The report without her comes first, as the baseline. Two new beneficiaries are mother and
    // son; 1 visit completed and 2 missed make the 3 targeted; his weighings on 21 and 30 July
    // count as one child measured.
    expect(changes(await reportWithoutHer(browser), await readReport(page))).toEqual({
      'Beneficiaries: Total Active Beneficiaries': 2,
      'Beneficiaries: Newly Registered': 2,
      'Supplementary Nutrition: Total Eligible Beneficiaries': 1,
      'Supplementary Nutrition: Beneficiaries provided THR': 1,
      'Supplementary Nutrition: Days of THR provided': 15,
      // Nobody came on the day of the birth, nor in the week after it.
      'Home Visits: Total Targeted Visits': 3,
      'Home Visits: Visits Completed': 1,
      'Home Visits: Visits Missed': 2,
      'Growth Monitoring: Children 0 - 6 years': 1,
      'Growth Monitoring: Total Measured': 1,
      'Nutritional Supplements: Total Beneficiaries': 2,
    });
  });

  await test.step("the worker's logout leaves nothing of them on her phone", async () => {
    await press(page, 'Back');
    await logOut(page);
    // Polled, since clearing the phone may still be going on when the logout returns.
    await expect.poll(() => leftOnPhone(page)).toEqual([]);
  });
});
