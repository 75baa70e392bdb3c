/*
 * Follows measurements, antenatal visits and vaccinations from their entry to the places that must
 * show them afterwards: the counts on tabs and dashboard, the lists, the history and the charts.
 * The tests sign in first and reach a beneficiary through the dashboard, the vaccination screen or
 * the category list. Where a count should move, it is read beforehand and compared with itself, so
 * no total of the test data is written down. Rules make answers late, refused or lost, to check
 * that the app neither drops figures nor takes a failure for an empty result.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, signIn, test, workerTabs } from './support';
import { pickDay } from './support/forms';
import { enterMeasures, measure } from './support/growth';
import { button, openMenuOf, openRow, press, shown } from './support/screen';

/**
 * Matched from its start only, because a tab's text goes on with its count, as in "SAM2".
 */
const tab = (page: Page, name: string) => page.getByRole('tab', { name: new RegExp(`^${name}`) });
/**
 * Playwright won't fill a field when its locator matches several, so search boxes that are in the
 * page but not visible are left out.
 */
const search = (page: Page, name: string) => page.getByRole('searchbox').filter({ visible: true }).fill(name);

/**
 * Waits for a digit first, because innerText reads the badge just once and could come before its
 * number. The first run of digits is the count: "PENDING12" gives 12. The non-null assertion
 * relies on that wait.
 */
async function countOf(badge: Locator) {
  await expect(badge).toContainText(/\d/);
  return Number(/\d+/.exec(await badge.innerText())![0]);
}

async function openCategory(page: Page, category: RegExp) {
  await workerTabs(page).click();
  await button(page, category).click();
}

async function openMenu(page: Page, category: RegExp, name: string) {
  await openCategory(page, category);
  await openMenuOf(page, name);
}

test.beforeEach(async ({ page }) => {
  await page.goto('/');
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();
});

test('a pending child is measured into SAM, and is then found among the completed, under SAM and in its history', async ({
  page,
  backend,
}) => {
  const [height, weight] = [page.getByPlaceholder('Enter Height'), page.getByPlaceholder('Enter Weight')];
  await press(page, 'Dashboard');
  // The number itself isn't used; the call waits until the dashboard has its figures.
  await countOf(button(page, /Pending$/));
  await button(page, /Pending$/).click();
  const [completed, pending] = [await countOf(tab(page, 'COMPLETED')), await countOf(tab(page, 'PENDING'))];
  // Loads the completed list once before the measurement, so that an older copy without the child
  // exists when the tab is opened again.
  await tab(page, 'COMPLETED').click();
  await expect(shown(page, 'Gender').first()).toBeVisible();
  await tab(page, 'PENDING').click();
  await search(page, 'Rohan Maurya');
  await shown(page, 'Gender').click();
  await expect(shown(page, '12 June 2026')).toBeVisible();

  await weight.fill('39');
  // The trailing point is let through and sent as typed, "56.", while the chart at the end reads
  // it as 56. The weight of 39 doesn't fit this height and is replaced by 3.6.
  await height.fill('56.');
  await expect(shown(page, 'The entered weight is not within the range')).toBeVisible();
  await weight.fill('3.6');
  await backend.rules({ key: 'SAVE_GROWTH_DATA', message: 'The service is busy.' });
  await press(page, 'PROCEED');
  await press(page, 'SUBMIT');
  await expect(shown(page, 'The service is busy.')).toBeVisible();
  await expect(weight).toHaveValue('3.6');
  // The refused save left the figures in place, so the same two presses are enough to try again.
  // In the log the refusal is entry 0, and the body checked below is entry 1.
  await press(page, 'PROCEED');
  await press(page, 'SUBMIT');
  await press(page, 'CONTINUE');
  expect((await backend.log('SAVE_GROWTH_DATA'))[1].body).toMatchObject({
    beneficiary_id: 70005,
    id: 0,
    height: '56.',
    weight: '3.6',
    date: '2026-07-15',
  });

  await expect(tab(page, 'PENDING')).toHaveText(`PENDING${pending - 1}`);
  await expect(tab(page, 'COMPLETED')).toHaveText(`COMPLETED${completed + 1}`);
  // The new list comes two seconds late and then as a failure. Until then the app must show that
  // it is loading, and not that the child wasn't found.
  await backend.rules({ key: 'GROWTH_MONITORING_COMPLETED_LIST', delayMs: 2000, message: 'No list yet.' });
  await tab(page, 'COMPLETED').click();
  // The older list lacks him, which says nothing.
  await search(page, 'Rohan Maurya');
  await expect(page.getByRole('progressbar', { name: 'Loading' }).filter({ visible: true })).toBeVisible();
  await expect(shown(page, 'No list yet.')).toHaveCount(2);
  await press(page, 'Try again');
  // The search was typed in Latin letters, yet it finds the row that shows the name in Devanagari.
  await expect(shown(page, 'रोहन मौर्य')).toBeVisible();
  await press(page, 'Back');
  await expect(button(page, /Pending$/)).toHaveText(`${pending - 1}Pending`);

  // The digit in the pattern holds the click back until the count has arrived.
  await button(page, /\d ?SAM Children/).click();
  await expect(shown(page, /^3.6 KG$/)).toBeVisible();
  await page.getByRole('radio', { name: 'Previous Month' }).filter({ visible: true }).click();
  await expect(page.getByRole('heading', { name: 'June 2026' })).toBeVisible();
  await expect(tab(page, 'SAM')).toHaveText('SAM2');
  // A failed request must not pass for an empty list: the SAM tab keeps its 2, and no "Well Done!"
  // appears.
  await backend.rules({ key: 'CURRENT_MONTH_SAM_LIST', message: 'No list today.' });
  await tab(page, 'UNDERWEIGHT').click();
  await expect(shown(page, 'No list today.')).toHaveCount(2);
  await expect(tab(page, 'SAM')).toHaveText('SAM2');
  await expect(shown(page, 'Well Done!')).toBeHidden();
  await press(page, 'Back');
  await press(page, 'Back');

  await openMenu(page, /^Children \(0 - 6/, 'Rohan');
  await press(page, 'Growth History');
  await expect(shown(page, 'Growth Chart Graph will be generated soon')).toBeVisible();
  await expect(page.getByRole('row', { name: /^15\/07\/2026/ })).toContainText('Wasting - sam');
  const wasting = page.getByRole('img', { name: 'Wasting' });
  await expect(wasting).toBeVisible();
  // Waits for the three graph requests, so that the tap doesn't fall into the loading of the
  // charts.
  await expect.poll(() => backend.log('CHILD_GROWTH_GRAPH')).toHaveLength(3);
  // The last point is the reading just saved, and its status gives the height and then the weight.
  // The force option skips Playwright's check that nothing else covers the small circle.
  await wasting.locator('circle').last().tap({ force: true });
  await expect(page.getByRole('status')).toHaveText('56, 3.6');
});

test('a first antenatal visit is recorded, shows in the weight-gain chart and is not offered again', async ({ page, backend }) => {
  await openMenu(page, /^Pregnant Women/, 'Munni');
  await press(page, 'Gestational Weight Gain / ANC Details');
  await press(page, 'Add Details');
  await page.getByPlaceholder('Enter height in cm').fill('152');
  // Just below the limit of 30 kg, so SUBMIT stays disabled although the other fields are filled
  // in. With 41.5 the same form can be sent.
  await page.getByPlaceholder('Enter weight in kg').fill('29.9');
  await pickDay(page, 'Date of ANC', '5 July 2026');
  await expect(shown(page, 'Cannot be less than 30 kg')).toBeVisible();
  await expect(button(page, 'SUBMIT')).toBeDisabled();
  await page.getByPlaceholder('Enter weight in kg').fill('41.5');
  // The answer to this save gets lost, and still the visit has to appear on the screen.
  await backend.rules({ key: 'SAVE_ANC_DETAIL', loseAnswer: true });
  await press(page, 'SUBMIT');
  await expect(shown(page, '05-07-2026')).toBeVisible();
  // A value that wasn't entered goes out as null, and the figures go out as numbers, unlike the
  // child's height and weight above, which are sent as text.
  expect((await backend.log('SAVE_ANC_DETAIL'))[0].body).toMatchObject({
    anc_no: 1,
    height: 152,
    weight: 41.5,
    hg: null,
    anc_date: '2026-07-05',
  });

  await press(page, 'GESTATIONAL WEIGHT GAIN CHART');
  await expect(shown(page, /^Underweight$/)).toBeVisible();
  await expect(page.getByRole('listitem').last()).toHaveText('Actual weight gain');
  await press(page, 'Back');
  await expect(shown(page, 'Go Back')).toBeVisible();
  await page.goBack();
  await expect(shown(page, '41.5 kg')).toBeVisible();
  await expect(button(page, 'Add Details')).toHaveCount(0);
});

test('an overdue vaccine is recorded, and the counts move', async ({ page, backend }) => {
  await button(page, /Vaccination/).click();
  await button(page, /6 Months-3 Years/).click();
  const overdue = await countOf(tab(page, 'OVERDUE'));
  await tab(page, 'COMPLETED').click();
  await tab(page, 'OVERDUE').click();
  await shown(page, 'MR 1').first().click();
  await button(page, /Overdue/).click();
  await expect(button(page, 'SUBMIT')).toBeDisabled();
  await pickDay(page, 'Date of Vaccination', '14 July 2026');
  // Although the answer is lost, the worker reads that the date was submitted. The vaccine is then
  // disabled with its date, so it can't be recorded a second time.
  await backend.rules({ key: 'POST_VACCINATION', loseAnswer: true });
  await press(page, 'SUBMIT');
  await expect(shown(page, 'Date submitted successfully')).toBeVisible();
  await expect(button(page, /MR 1.*Given: 14\/07\/2026/)).toBeDisabled();
  await press(page, 'Back');
  await expect(tab(page, 'OVERDUE')).toHaveText(`OVERDUE${overdue - 1}`);
});

test("a low-birth-weight child's profile opens, and a girl's BMI chart can be pinched", async ({ page }) => {
  await press(page, 'Dashboard');
  await press(page, 'View Low Birth Weight');
  await expect(shown(page, '14 Days')).toBeVisible();
  await expect(shown(page, '2.2 kg')).toBeVisible();
  await press(page, 'View Profile');
  await expect(shown(page, 'U-Win Vaccination')).toBeVisible();
  // Three screens lie over the home screen: the dashboard, the low-birth-weight list and the
  // profile.
  for (let screen = 0; screen < 3; screen++) await press(page, 'Back');

  await openMenu(page, /^Adolescent/, 'Komal');
  await press(page, 'Body Mass Index (BMI)');
  await expect(shown(page, /^Current BMI Status [\d.]+ Kg\/m² \(Normal\)$/)).toBeVisible();
  // With an array, toHaveText checks the number and the order of the legend's entries as well as
  // their words.
  await expect(page.getByRole('listitem')).toHaveText(['Severely Thin', 'Thin', 'Normal', 'Overweight', 'Obese']);

  const chart = page.getByRole('img', { name: 'Body Mass Index (BMI)' });
  const { x, y, height } = (await chart.boundingBox())!;
  // Playwright's own touchscreen can only tap, so the two fingers are sent through the browser's
  // DevTools protocol, which ties this test to Chromium.
  const touches = await page.context().newCDPSession(page);
  // The fingers stand on both sides of a point 90 pixels from the chart's left edge: first at 70
  // and 110, at last at 30 and 150. Their distance grows from 40 to 120 pixels. The first step
  // puts them down, the others move them, and the ids 0 and 1 keep them apart throughout.
  for (const apart of [20, 30, 40, 60]) {
    const touchPoints = [-apart, apart].map((side, id) => ({ id, x: x + 90 + side, y: y + height / 2 }));
    await touches.send('Input.dispatchTouchEvent', { type: apart === 20 ? 'touchStart' : 'touchMove', touchPoints });
  }
  await touches.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  // The enlarged chart no longer has room for the figure 34, and zooming out brings it back.
  await expect(chart.getByText('34')).toBeHidden();
  await press(page, 'Zoom out');
  await expect(chart.getByText('34')).toBeVisible();
});

test("a profile leads to the child's records in the national registry", async ({ page }) => {
  await openCategory(page, /^Children \(6 mon/);
  await openRow(page, 'Vivek Prajapati');
  await button(page, 'View').last().click();
  // The registry writes the month first, whereas the app's own vaccination list shows the day
  // first, as in 14/07/2026.
  await button(page, /^BCG.*06\/15\/2025/).click();
  await expect(shown(page, 'Bhawanipur Health Centre')).toBeVisible();
});

test('from the register a child is measured once a month, and never smaller than before', async ({ page, backend }) => {
  await openMenu(page, /^Children \(3/, 'Shivani');
  // Nothing is saved without the day's record, so the save asks for it again.
  await backend.rules({ key: 'GET_BENEFICIARY', status_code: 500, message: 'No record yet.' });
  await press(page, 'Growth Monitoring');
  await expect(shown(page, 'No record yet.').first()).toBeVisible();
  await enterMeasures(page, '99.5', '17');
  // A message covers the question, which keeps its figures. Then the last reading is asked for again.
  await backend.open('Events');
  await expect(page.getByRole('heading', { name: 'Events' })).toBeVisible();
  await backend.rules({ key: 'GET_BENEFICIARY_GROWTH_DETAILS_NEW', delayMs: 3000 });
  await page.goBack();
  await press(page, 'SUBMIT');
  await expect(shown(page, 'Height entered cannot be less than previous height')).toBeVisible();
  await expect(page.getByPlaceholder('Enter Weight')).toHaveValue('');
  // The lower height is turned down on the phone, before any save is sent.
  expect(await backend.log('SAVE_GROWTH_DATA')).toEqual([]);

  await measure(page, '104', '17');
  await expect(shown(page, 'Hurray!')).toBeVisible();
  // One request was made at the opening, which failed, and one by the save, which needed the
  // record after all.
  expect(await backend.log('GET_BENEFICIARY')).toHaveLength(2);
  await page.goBack();
  await expect(shown(page, 'Beneficiary growth monitoring is completed for the month')).toBeVisible();
  await expect.poll(() => backend.log('BENEFICIARY_DETAILS')).toHaveLength(1);
});

test("today's slip in a height is corrected today, though never below the height of an earlier day", async ({ page, backend }) => {
  await openMenu(page, /^Children \(6 mon/, 'Kartik');
  await press(page, 'Growth Monitoring');
  await expect(shown(page, '5 July 2026')).toBeVisible();
  // The 98 is the slip and 89 its correction. It is lower than the reading before, but that one is
  // from today and may be replaced. The 70 further down is measured against the earlier day's
  // height and refused, and the log therefore ends with two saves.
  for (const height of ['98', '89']) {
    await measure(page, height, '9');
    await expect(shown(page, 'Hurray!')).toBeVisible();
    await page.goBack();
    // It fades, and would pass for the next one's.
    await expect(page.getByText('Hurray!')).toHaveCount(0);
  }
  await expect(shown(page, '89')).toBeVisible();
  await measure(page, '70', '9');
  await expect(shown(page, 'Height entered cannot be less than previous height')).toBeVisible();
  expect(await backend.log('SAVE_GROWTH_DATA')).toMatchObject([{ status: 200 }, { status: 200 }]);
});
