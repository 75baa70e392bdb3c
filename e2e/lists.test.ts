import type { Locator } from '@playwright/test';
import { expect, restart, signIn, test, workerTabs } from './support';
import { button, press, shown, tab } from './support/screen';

test('a list outlives an error and a silence of the back end, and a restart without network', async ({
  page,
  phone,
  backend,
}) => {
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

test('a list that the phone has never had is not called empty when it fails, and comes at the next try', async ({ page, backend }) => {
  const lists = ['GET_BENEFICIARY_LIST', 'GET_HCM_THR', 'AWC_DETAILS'];
  const failing = (but?: string) => backend.rules(...lists.filter(key => key !== but).map(key => ({ key, times: 1000, httpStatus: 502 })));
  async function comesAtNextTry(list: string, expected: Locator) {
    const tryAgain = button(page, 'Try again');
    await expect(tryAgain.last()).toBeEnabled();
    await expect(shown(page, /Records not available|No data found/i)).toHaveCount(0);
    await failing(list);
    await tryAgain.last().click();
    await expect(expected.first()).toBeVisible();
    await failing();
  }
  await failing();
  await page.goto('/');
  await signIn(page, '9000000001');

  await workerTabs(page).click();
  await press(page, 'Pregnant Women:');
  await comesAtNextTry('GET_BENEFICIARY_LIST', button(page, 'Menu'));
  await press(page, 'Back');
  await comesAtNextTry('GET_BENEFICIARY_LIST', button(page, /^Lactating Mothers: \d/));

  await tab(page, 'Daily Tracking').click();
  await press(page, 'Attendance');
  await comesAtNextTry('AWC_DETAILS', page.getByRole('checkbox'));
  await page.getByRole('dialog').getByRole('button', { name: 'Back' }).click();
  await press(page, 'THR/HCM');
  await button(page, /^Pregnant Women/).click();
  await expect(page.getByRole('heading', { name: 'THR/HCM - Pregnant Woman' })).toBeVisible();
  await comesAtNextTry('GET_HCM_THR', page.getByRole('checkbox'));
});
