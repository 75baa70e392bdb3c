import type { Page } from '@playwright/test';
import { expect, restart, signIn, test, welcome } from './support';
import { button, press, pressBack, shown, tab } from './support/screen';
import { leftOnPhone } from './support/secrets';

const SUPERVISOR = '9000000004';

const home = (page: Page) => page.getByRole('heading', { name: "Today's Meetings" });

async function logOut(page: Page) {
  await press(page, 'Menu');
  await press(page, 'Logout');
  await press(page, 'Yes');
  await expect(welcome(page)).toBeVisible();
  expect(await leftOnPhone(page), 'left after the logout').toEqual([]);
}

test("a supervisor reads her worker's morning, the last visit's voice note and its issues", async ({ page, backend }) => {
  await page.goto('/');
  await signIn(page, '9000000001');
  await tab(page, 'Daily Tracking').click();
  await button(page, /^Attendance$/).click();
  await page
    .getByRole('checkbox', { name: /^Attendance/ })
    .first()
    .check();
  await press(page, 'SUBMIT');
  await expect.poll(() => backend.log('AWC_SET_DETAILS')).toHaveLength(1);
  await page.clock.fastForward(5000);
  await tab(page, 'More').click();
  await page.getByText('Logout').click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Ok' }).click();

  await signIn(page, SUPERVISOR);
  await expect(page.getByText('1/3')).toBeVisible();
  await expect(button(page, /Meena.*Debrief/)).toBeVisible();
  await press(page, 'My Assigned Anganwadi Centers');
  await expect(page.getByText('Open', { exact: true })).toHaveCount(1);
  await expect(page.getByText('Vacant')).toBeVisible();
  await page.getByRole('searchbox').fill('SUNITA');
  await press(page, 'Search');
  await expect(page.getByText('Vacant')).toBeHidden();
  await button(page, /Bhawanipur 1/).click();
  await expect(page.getByRole('img', { name: 'Attendance Marked 1/' })).toBeVisible();

  await tab(page, 'Meeting').click();
  await expect(page.getByText('The weighing scale does not work.')).toBeVisible();
  await tab(page, 'My Recordings').click();
  await backend.rules({ key: 'GET_RECORDING', status_code: 404 });
  await press(page, 'Play');
  await expect(page.getByText('Something went wrong')).toBeVisible();
  await backend.state({ expireTokens: true });
  await press(page, 'Play');
  await expect(button(page, 'Pause')).toBeVisible();
  await expect(button(page, 'Play')).toBeVisible();

  await tab(page, 'Performance').click();
  await expect(page.getByText('2Resolved1Pending1Escalated')).toBeVisible();
  await pressBack(page);
  await expect(button(page, /Bhawanipur 1/)).toBeVisible();
  await expect(page.getByText('Vacant')).toBeHidden();
});

test("a project officer goes through the dashboard, and sees her other project's figures after a switch and a restart", async ({
  page,
  backend,
}) => {
  await page.goto('/');
  await signIn(page, '9000000041');
  await page.getByRole('radio', { name: 'Sendhwa Rural' }).click();
  await press(page, 'Proceed');
  await press(page, 'Menu');
  await press(page, 'Common Dashboard');
  for (const [name, total] of [
    ['Daily Status', /^Total AWCs2$/],
    ['Growth Monitoring', /^Total Active Children \(0-6 years\)\d+$/],
    ['Supplementary Nutrition', /^At least 7 days[\d.]+%[1-9]$/],
    ['Beneficiary Self Registration', /^Total Requests\d+$/],
    ['Gestational Weight Gain', /^Total Pregnant Woman\d+$/],
    ['VHSND & CBE', /^VHSND Held50%1$/],
  ] as const) {
    await tab(page, name).click();
    await expect(shown(page, total)).toBeVisible();
  }
  expect(await backend.log('SS_VHSND_CBE_DASHBOARD')).toHaveLength(1);

  await press(page, 'Back');
  await press(page, 'Switch Role');
  await button(page, /Dahod 2/).click();
  await pressBack(page);
  await press(page, 'Yes');
  await expect.poll(async () => (await backend.log('TODAYS_SECHUDLED_VISIT_v3')).at(-1)?.body.role).toBe('PROJECT_ADDITIONAL_1');

  // A message starts the app anew, on a morning when her token has expired.
  await restart(page, async () => {
    await backend.state({ expireTokens: true });
    await expect.poll(backend.runningApps).toBe(0);
    await backend.open('VHSNDAndCBE');
  });
  await expect(page.getByText(/^VHSND Held0%0$/)).toBeVisible();
});

test('a silent server lets the home go free, which recovers with the network, and the next officer sees nothing of the last', async ({
  page,
  backend,
  phone,
}) => {
  await backend.rules(
    ...['SS_SECRETKEY_GENERATION_V3', 'TODAYS_SECHUDLED_VISIT_v3'].map(key => ({ key, delayMs: 100_000 })),
    ...['SS_NON_UID_BENEFICIERY_REQUEST_COUNT', 'AWC_DAILY_STATUS'].map(key => ({ key, noAnswer: true })),
  );
  await page.goto('/');
  await signIn(page, SUPERVISOR);
  await expect.poll(() => backend.log('SS_NON_UID_BENEFICIERY_REQUEST_COUNT')).toHaveLength(1);
  await pressBack(page);
  await expect(page.getByRole('progressbar', { name: 'Loading' })).toBeVisible();
  await page.clock.fastForward(30_000);
  await expect(page.getByTestId('load failed')).toContainText('Network is not reachable.');
  await expect(page.getByText('No Scheduled Meetings For Today')).toHaveCount(0);
  await phone.goOffline();
  await phone.goOnline();
  await expect(button(page, /Sunita.*Start/)).toBeVisible();
  await expect(page.getByText('–', { exact: true })).toHaveCount(0);
  // The day's figures were asked for only now.
  await expect(page.getByTestId('load failed')).toBeVisible();
  await phone.goOffline();
  await phone.goOnline();
  await expect(page.getByText('1/3')).toBeVisible();
  await expect(page.getByTestId('load failed')).toHaveCount(0);

  await press(page, 'My Assigned Anganwadi Centers');
  await button(page, /Rampur Khas/).click();
  await expect(page.getByText('Awc Opened')).toBeVisible();
  // The dashboard's spinner takes the back button for as long as it shows.
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  await pressBack(page);
  await expect(page.getByText('Vacant')).toBeVisible();
  await press(page, 'Back');
  await expect(page.getByText('1/3')).toBeVisible();
  await logOut(page);

  await signIn(page, '9000000042');
  await expect(page.getByText('0/1')).toBeVisible();
  await expect(page.getByText('No Scheduled Meetings For Today')).toBeVisible();
  await backend.open('SSTabScreen');
  await expect(page.getByRole('heading', { name: 'Assigned CDPOs' })).toBeVisible();
  await expect(button(page, /Nirmala Joshi/)).toBeVisible();
});

test('a job aid is downloaded and shown', async ({ page }) => {
  await page.goto('/');
  await signIn(page, SUPERVISOR);
  await press(page, 'Job Aids');
  await expect(page.getByText('Loading...')).toBeHidden();
  const saving = page.waitForEvent('download');
  await page.frameLocator('iframe').getByRole('link', { name: 'Visiting a centre' }).click();
  expect((await saving).suggestedFilename()).toBe('centre-visit.pdf');
  await page.getByRole('alertdialog', { name: 'Download Complete' }).getByRole('button').click();
  await expect(page.getByRole('img', { name: 'Page 1 / 1' })).toBeVisible();
  await pressBack(page);
  await expect(home(page)).toBeVisible();
});
