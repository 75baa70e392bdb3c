/*
 * Follows one worker through the inbox of beneficiary requests, from scrolling its pages to
 * finding the accepted woman in the list of pregnant women. Rejecting and accepting go through the
 * same backend call, so its log counts both. The steps build on each other: the tab counts, the
 * log length and the final list depend on what was decided before.
 */
import { expect, signIn, test, workerTabs } from './support';
import { button, openRow, press } from './support/screen';

test('the worker pages through the inbox, rejects one request, accepts another and finds her in her list', async ({ page, backend }) => {
  const tab = (name: string) => page.getByRole('tab', { name });
  const tile = (text: string) => page.getByRole('listitem').filter({ hasText: text, visible: true });
  // Gives the number of rows in each answered page, in the order of asking.
  const pagesAsked = async () => (await backend.log('GET_PENDING_BENEFICIARY_REQUEST')).map(({ rows }) => rows);

  await page.goto('/');
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();
  await page.getByRole('button', { name: 'Beneficiary Interface Request' }).click();
  await expect(tab('PENDING 23')).toBeVisible();

  await tile('Savitri Gautam').first().hover();
  // Each try scrolls a little and looks for 300 ms, then scrolls again, because further rows load
  // only as the end comes near.
  await expect(async () => {
    await page.mouse.wheel(0, 900);
    await expect(tile('22/06/2026')).toBeInViewport({ timeout: 300 });
  }).toPass();
  // 10 + 10 + 3 makes the 23 on the tab, so no page was asked for twice and none after the last.
  expect(await pagesAsked()).toEqual([{ list: 10 }, { list: 10 }, { list: 3 }]);

  await tile('22/06/2026').getByRole('button', { name: 'View Profile' }).click();
  await press(page, 'Reject');
  await expect(button(page, 'Continue')).toBeDisabled();
  await page.getByRole('radio', { name: 'Beneficiary already registered' }).click();
  await backend.rules({ key: 'BENEFICIARY_REQUEST_STATUS', status_code: 500, message: 'Not now.' });
  await press(page, 'Continue');
  await expect(page.getByText('Not now.')).toBeVisible();
  await backend.rules({ key: 'BENEFICIARY_REQUEST_STATUS', loseAnswer: true });
  // The reason is not chosen again: it has to survive the refusal.
  await press(page, 'Continue');
  await expect(page.getByText('Rejection request successfully submitted')).toBeVisible();
  await press(page, 'Go to Beneficiary Interface Request');
  await expect(tab('REJECTED 3')).toBeVisible();

  // The list has started again at its first page.
  await tile('14/07/2026').getByRole('button', { name: 'View Profile' }).click();
  await backend.rules({ key: 'BENEFICIARY_REQUEST_STATUS', loseAnswer: true });
  await button(page, 'Accept').dblclick();
  await expect(page.getByText('Success!')).toBeVisible();
  // One refused rejection, one repeated rejection and one acceptance make three, so the double
  // click sent a single request.
  expect(await backend.log('BENEFICIARY_REQUEST_STATUS')).toHaveLength(3);
  await press(page, 'Go to Beneficiary Interface Request');

  await tab('ACCEPTED 3').click();
  await expect(tile('Savitri Gautam').first()).toContainText('In Process');
  // Moving the backend's clock to 10:05 turns the request from In Process to Success. Leaving the
  // tab and returning must show this without a page reload.
  await backend.state({ now: '2026-07-15T10:05:00+05:30' });
  await tab('REJECTED').click();
  await expect(tile('Beneficiary already registered')).toBeVisible();
  await tab('ACCEPTED').click();
  await expect(tile('15/07/2026')).toContainText(/Savitri Gautam.*Success/);

  await press(page, 'Back');
  await workerTabs(page).click();
  await press(page, 'Refresh');
  await press(page, 'Pregnant Women: 10');
  await openRow(page, 'Savitri Gautam');
});
