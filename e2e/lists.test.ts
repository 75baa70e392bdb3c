/*
 * Two browser tests of what lists show when their requests fail. The first loads a count, has the
 * back end answer with errors and then not at all, and finally cuts the network and restarts; the
 * count must stay throughout. The second refuses three list addresses through page routes and
 * opens one at a time, so that each screen first fails and then fills at a press.
 */
import type { Locator } from '@playwright/test';
import { expect, restart, signIn, test, workerTabs } from './support';
import { button, press, pressFor, shown, tab } from './support/screen';

test('a list outlives an error and a silence of the back end, and a restart without network', async ({ page, phone, backend }) => {
  const mothersServed = page.getByRole('button', { name: 'Pregnant Women' }).getByRole('img', { name: '0/8' });
  const openRations = async () => {
    await page.getByRole('tab', { name: 'Daily Tracking' }).click();
    await page.getByRole('button', { name: 'THR/HCM' }).click();
  };
  await page.goto('/');
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();
  await openRations();
  await expect(mothersServed).toBeVisible();

  for (const fault of [{ httpStatus: 500 }, { noAnswer: true }]) {
    await backend.rules({ key: 'GET_HCM_THR', times: 100, ...fault });
    // Counted before the press, so that the wait below covers only new requests. The 0/8 is on
    // screen already, and checking it before any request had failed would prove nothing.
    const before = (await backend.log('GET_HCM_THR')).length;
    await page.getByRole('button', { name: 'Refresh' }).click();
    await expect.poll(async () => (await backend.log('GET_HCM_THR')).length).toBeGreaterThanOrEqual(before + 5);
    await expect(mothersServed).toBeVisible();
  }

  await phone.goOffline();
  await restart(page);
  await openRations();
  await expect(mothersServed).toBeVisible();
});

test('a list that the phone has never had is not called empty when it fails, and comes at the next try', async ({ page }) => {
  const lists = { people: 'beneficiarylist/v2', rations: 'beneficiary/snp/v4/list', attendance: 'awc-zovorad/list/v2' };
  // The route handlers read this variable at each request, so assigning it opens or closes a path
  // without new routes. While it is undefined, all three paths answer 502.
  let answered: string | undefined;
  for (const [list, path] of Object.entries(lists)) {
    await page.route(`**/${path}`, route => (list === answered ? route.continue() : route.fulfill({ status: 502 })));
  }
  async function comesAtNextTry(list: keyof typeof lists, expected: Locator) {
    const tryAgain = button(page, 'Try again');
    // While one list is answered, the app may fetch others along with it.
    await expect(tryAgain.or(expected).last()).toBeEnabled();
    // Must follow the wait above: a count of zero also holds on a screen that has drawn nothing
    // yet.
    await expect(shown(page, /Records not available|No data found/i)).toHaveCount(0);
    answered = list;
    await pressFor(tryAgain.last(), expected.first());
    // Closes the path again. Otherwise the second call with 'people' could find its list answered,
    // with no failure to recover from.
    answered = undefined;
  }
  await page.goto('/');
  await signIn(page, '9000000001');

  await workerTabs(page).click();
  await press(page, 'Pregnant Women:');
  await expect(page.getByRole('searchbox')).toBeVisible();
  await comesAtNextTry('people', button(page, 'Menu'));
  await press(page, 'Back');
  await comesAtNextTry('people', button(page, /^Lactating Mothers: \d/));

  await tab(page, 'Daily Tracking').click();
  await press(page, 'Attendance');
  await comesAtNextTry('attendance', page.getByRole('checkbox'));
  await page.getByRole('dialog').getByRole('button', { name: 'Back' }).click();
  await press(page, 'THR/HCM');
  await button(page, /^Pregnant Women/).click();
  await expect(page.getByRole('heading', { name: 'THR/HCM - Pregnant Woman' })).toBeVisible();
  await comesAtNextTry('rations', button(page, 'THR: Lakshmi Devi'));
});
