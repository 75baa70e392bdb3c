/*
 * Checks the monthly report from the dashboard's figures down to the downloaded file. The day is
 * in July 2026 at first, so the report opens at June-2026, and the month button tells the tests
 * that the dashboard is there. Each test starts signed in on the worker's tabs, opens the report
 * by a button, from the More tab or through a message, then changes the month, the clock, the
 * network or the answers and looks at what is left on the screen.
 */
import { readFile } from 'node:fs/promises';
import type { Page, Route } from '@playwright/test';
import { expect, restart, signIn, test, workerTabs } from './support';
import { type } from './support/forms';
import { button, press, see, shown } from './support/screen';

const group = (page: Page, name: string) => page.getByRole('group', { name, exact: true });

async function openFromMore(page: Page) {
  await press(page, 'Monthly Progress Report (MPR)');
  await expect(button(page, 'June-2026')).toBeVisible();
}

/**
 * In both calls monthsBack counts from May-2026, not from the month on the button: 0 turns June
 * into May, and 2 then turns May into March.
 */
async function pickMonth(page: Page, monthsBack: number) {
  await page.getByRole('button', { name: /-2026$/ }).click();
  for (let step = 0; step < monthsBack; step += 1) await press(page, 'Previous month');
  await press(page, 'OK');
}

test.beforeEach(async ({ page }) => {
  await page.goto('/');
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();
});

test('every section shows its figures, its details and the names behind them', async ({ page, backend, phone }) => {
  await page.getByRole('button', { name: /MPR/ }).click();
  // Figure and label run together in the text: 1 AWC Migration, 0 Inactive, 0 Dead, 1 Migrated
  // out. May has 1 Dead and 0 Migrated out, by which the next test tells the two months apart.
  await expect(group(page, 'Beneficiaries')).toContainText('1AWC Migration0Inactive during the month0Dead1Migrated out');
  expect((await backend.log('MPR_DASHBOARD_COUNT'))[0].body).toMatchObject({ awc_id: 1001, date: '2026-07-15', month: '06', year: '2026' });

  // Title, a text in the Details dialog, a name to search for, and what a row must show. A null
  // skips its step, so Pre School Education goes straight to its Data list and searches for
  // nobody.
  const sections = [
    ['Beneficiaries', '0 months - 6 months', 'golu', /migrated out/],
    ['Supplementary Nutrition', 'Eligible Registered', 'arjun yadav', /Days HCM/],
    ['Pre School Education', null, null, /Arjun Yadav/],
    ['Home Visits', '0 months - 2 years', 'phoolmati', /missed/],
    ['Growth Monitoring', '5 years - 6 years', 'kartik nishad', /^sam$/],
    ['Nutritional Supplements', '3 years - 6 years', 'munni', /Folic Acid/],
  ] as const;
  for (const [title, inDetails, name, inRow] of sections) {
    // At least one figure must not be zero: 1Migrated matches, 0Dead does not.
    await expect(group(page, title)).toContainText(/[1-9]\d*[A-Z]/);
    if (inDetails) {
      await group(page, title).getByRole('button', { name: 'Details' }).click();
      await expect(page.getByRole('dialog').getByText(inDetails).first()).toBeVisible();
      await page.getByRole('dialog').getByRole('button', { name: 'Back' }).click();
    }
    await group(page, title).getByRole('button', { name: 'Data' }).click();
    await expect(shown(page, /^(Status|Days THR|Arjun Yadav|Visits Status|Wasting|Calcium)$/).first()).toBeVisible();
    if (name) {
      await page.getByRole('searchbox').fill(name);
      await expect(shown(page, new RegExp(name, 'i')).first()).toBeVisible();
    }
    await expect(shown(page, inRow).first()).toBeVisible();
    await page.goBack();
    await expect(button(page, 'June-2026')).toBeVisible();
  }

  await group(page, 'Home Visits').getByRole('button', { name: 'Details' }).click();
  await phone.goOffline();
  await expect(workerTabs(page)).toBeVisible();
  await expect(shown(page, 'Targeted Visits')).toHaveCount(0);
});

test('a slow month is broken off for another, each opening starts anew, and without network it leads home', async ({
  page,
  phone,
  backend,
}) => {
  const COUNT = /mpr\/beneficiary\/count/;
  // Catches the first count request, June's, and neither answers nor continues it, so it hangs
  // until the page breaks it off. With times: 1 the request for May gets through.
  const june = new Promise<Route>(hold => void page.route(COUNT, hold, { times: 1 }));
  await page.getByRole('tab', { name: 'More' }).click();
  await openFromMore(page);
  await pickMonth(page, 0);
  await expect(button(page, 'May-2026')).toBeVisible();
  await expect(group(page, 'Beneficiaries')).toContainText('1Dead0Migrated out');
  // failure() stays null while a request is merely pending, so this proves that June's was broken
  // off.
  expect((await june).request().failure()).not.toBeNull();
  await group(page, 'Beneficiaries').getByRole('button', { name: 'Details' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Back' }).click();
  await expect(group(page, 'Beneficiaries')).toContainText('1Dead0Migrated out');

  await pickMonth(page, 2);
  await expect(button(page, 'March-2026')).toBeVisible();
  await press(page, 'Back');
  await backend.open('MprDashboard');
  await expect(button(page, 'June-2026')).toBeVisible();

  const august = '2026-08-10T10:00:00+05:30';
  await restart(page, () => Promise.all([backend.state({ now: august }), phone.setClock(august)]));
  await expect(workerTabs(page)).toBeVisible();
  await backend.open('MprDashboard');
  await expect(button(page, 'July-2026')).toBeVisible();
  await group(page, 'Home Visits').getByRole('button', { name: 'Data' }).click();
  await expect(shown(page, 'Visits Status').first()).toBeVisible();
  await phone.goOffline();
  await expect(page.getByRole('tab', { name: 'Home', exact: true })).toHaveAttribute('aria-selected', 'true');
  await expect(shown(page, 'Visits Status')).toHaveCount(0);

  // A form that is being filled stays, whether a message has opened the report above it or the other way round.
  const enter = async (name: string) => {
    await phone.goOnline();
    await backend.open('IssueForm');
    await type(page, 'Name', name);
  };
  const expectToStay = async (name: string) => {
    await phone.goOffline();
    // The notice shows that the app has noticed the lost line; without this wait the checks below
    // could pass too early.
    await see(page, /^Offline mode can store/);
    await expect(page.getByRole('textbox', { name: 'Name', exact: true })).toHaveValue(name);
    await expect(page.getByRole('alertdialog')).toHaveCount(0);
  };
  await enter('Asha');
  await backend.open('MprDashboard');
  await expect(button(page, 'July-2026')).toBeVisible();
  await expectToStay('Asha');
  await press(page, 'Back');
  await phone.goOnline();
  await backend.open('MprDashboard');
  await expect(button(page, 'July-2026')).toBeVisible();
  await enter('Usha');
  await expectToStay('Usha');
});

test('a register is requested, prepared and downloaded; an empty one is no success', async ({ page, backend }) => {
  await page.getByRole('tab', { name: 'More' }).click();
  await openFromMore(page);
  await press(page, 'View');
  const visits = group(page, 'Home Visits').filter({ hasText: 'Status' });
  await visits.getByRole('button', { name: 'Request' }).click();
  await expect(visits).toContainText('Under process');
  await backend.state({ now: '2026-07-15T10:05:00+05:30' });
  await press(page, 'Refresh');
  await expect(visits).toContainText('Ready to Download');

  const files: string[] = [];
  // Listens from before the empty answer on, so the single name expected at the end rules out a
  // file from the empty one and a second from the double click.
  page.on('download', file => files.push(file.suggestedFilename()));
  await backend.rules({ key: 'DOWNLOAD_REGISTER', status_code: 200 });
  await visits.getByRole('button', { name: 'Download' }).click();
  await expect(shown(page, 'empty pdf stream')).toBeVisible();

  const [file] = await Promise.all([page.waitForEvent('download'), visits.getByRole('button', { name: 'Download' }).dblclick()]);
  await expect(shown(page, 'File Downloaded Successfully')).toBeVisible();
  // The name carries month 06, year 2026 and centre 1001, then one to six more digits.
  expect(files).toEqual([expect.stringMatching(/^Home Visits-0620261001\d{1,6}\.pdf$/)]);
  // latin1 turns each byte into one character, so the binary parts don't disturb the search; the s
  // flag lets the dots cross line breaks.
  expect(await readFile(await file.path(), 'latin1')).toMatch(/^%PDF.*\(Home Visits\).*June 2026/s);
});
