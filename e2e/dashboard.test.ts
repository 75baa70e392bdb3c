/*
 * Compares the numbers on the dashboard tiles with the answers that the test back end has logged,
 * and checks that a day's attendance shows up there and that Back leads home. The hook signs a
 * worker in before each test, so every test starts from her tabs. The tile tables feed one
 * checker, which reads the page and the log side by side, so no expected number is written down
 * here.
 */
import type { Page } from '@playwright/test';
import { expect, signIn, test, workerTabs } from './support';
import type { Backend } from './support/backend';
import { declineMessage, press } from './support/screen';

/** Each tile with the list behind it. */
const TILES = [
  { label: 'Visits Completed', key: 'HOMEVISIT_DUE_LIST', type: 'completed' },
  { label: 'Visits Due', key: 'HOMEVISIT_DUE_LIST', type: 'due' },
  { label: 'Measurements Taken', key: 'GROWTH_MONITORING_COMPLETED_LIST' },
  { label: 'Pending', key: 'GROWTH_MONITORING_PENDING_LIST' },
  { label: 'SAM Children', key: 'CURRENT_MONTH_SAM_LIST', list: 'sam' },
  { label: 'Underweight Children', key: 'CURRENT_MONTH_SAM_LIST', list: 'underweight' },
  { label: 'Low Birth Weight', key: 'LBW_LIST' },
];
/**
 * The labels are those of the current month, but the keys differ, so a tile that still showed the
 * current month's list would be compared with another answer.
 */
const PREVIOUS_MONTH = [
  { label: 'SAM Children', key: 'SAM_CHILDREN_LIST', list: 'result' },
  { label: 'Underweight Children', key: 'UNDERWEIGHT_CHILDREN_LIST', list: 'result' },
];

/**
 * With a list name, rows is read as an object of counts, otherwise as the number itself: rows of {
 * sam: 3 } makes the tile begin with "3SAM Children".
 */
async function expectCounts(page: Page, backend: Backend, tiles: { label: string; key: string; list?: string; type?: string }[]) {
  for (const { label, key, list, type } of tiles) {
    const tile = page.getByText(label, { exact: true }).last().locator('..');
    await expect(tile).toContainText(/\d/);
    // Both visit tiles share one key, so the type in the request tells them apart, and the latest
    // matching answer counts.
    const answer = async () => (await backend.log(key)).findLast(({ body }) => !type || body.type === type);
    await expect.poll(answer).toBeDefined();
    const { rows } = (await answer())!;
    const count = list ? (rows as Record<string, number>)[list] : rows;
    // The anchor matters: without it a tile with 12 would pass for a count of 2.
    await expect(tile, label).toHaveText(new RegExp(`^${count}${label}`));
  }
}

test.beforeEach(async ({ page }) => {
  await page.goto('/');
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();
});

test('every count equals the list behind it, whichever month is chosen', async ({ page, backend }) => {
  await page.getByRole('button', { name: 'Dashboard' }).click();
  await expectCounts(page, backend, TILES);

  await page.getByRole('radio', { name: 'Previous Month' }).click();
  await expectCounts(page, backend, PREVIOUS_MONTH);
});

test('the day on the dashboard is the day of the tracker', async ({ page, backend }) => {
  await page.getByRole('tab', { name: 'Daily Tracking' }).click();
  await press(page, 'Attendance');
  const children = page.getByRole('checkbox', { name: /^Attendance/ });
  await children.first().check();
  // Only the first child is checked, so with five boxes the dashboard has to say 1/5.
  const all = await children.count();
  await declineMessage(page, backend);
  await page.getByRole('button', { name: 'SUBMIT' }).click();

  await page.getByRole('tab', { name: 'Home', exact: true }).click();
  await page.getByRole('button', { name: 'Dashboard' }).click();
  await expect(page.getByRole('button', { name: /^AWC Opened.*Yes/ })).toBeVisible();
  await expect(page.getByRole('button', { name: `Attendance Marked 1/${all}` })).toBeVisible();
});

test('from the More menu as from the home, the way back from the dashboard leads home', async ({ page }) => {
  const home = page.getByText('Namaskar').filter({ visible: true });
  const back = page.getByRole('button', { name: 'Back' }).filter({ visible: true });
  await page.getByRole('button', { name: 'Dashboard' }).click();
  await back.click();
  await expect(home).toBeVisible();
  await page.getByRole('tab', { name: 'More' }).click();
  await page.getByRole('button', { name: 'Dashboard' }).click();
  await back.click();
  await expect(home).toBeVisible();
  // The dashboard was last opened from More, so the selected tab is checked as well as the
  // greeting.
  await expect(page.getByRole('tab', { name: 'Home', exact: true })).toHaveAttribute('aria-selected', 'true');
});
