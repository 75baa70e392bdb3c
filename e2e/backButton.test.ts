import type { Page } from '@playwright/test';
import { expect, signIn, test, workerTabs } from './support';
import { button, chooseFromMenu, openList, press } from './support/screen';

const home = (page: Page) => page.getByText('Namaskar').filter({ visible: true });
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });

test("the phone's back button leads home from every tab and what lies above them, and never out of the app", async ({ page, backend }) => {
  await page.goto('/');
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();

  for (const name of ['Beneficiaries', 'Home Visits', 'More']) {
    await tab(page, name).click();
    await expect(home(page)).toBeHidden();
    await page.goBack();
    await expect(home(page), `back from ${name}`).toBeVisible();
  }
  await tab(page, 'More').click();
  await page.getByText('Logout').click();
  const question = page.getByRole('alertdialog');
  await page.goBack();
  await question.getByRole('button', { name: 'Cancel' }).click();
  await page.getByRole('link', { name: 'View Profile' }).click();
  await page.goBack();
  await expect(home(page)).toBeVisible();
  await page.goBack();
  await expect(home(page)).toBeVisible();
  await backend.open('Childrend_6m_3y');
  await expect(home(page)).toBeHidden();
  await page.goBack();
  await expect(home(page)).toBeVisible();

  // Beneath a message's screen lies what she was doing.
  await openList(page, 'Pregnant Women');
  await chooseFromMenu(page, 'Sarita', 'Miscarriage/Abortion/Still Birth');
  const outcome = page.getByRole('switch', { name: 'Miscarriage' });
  await outcome.click();
  for (const screen of ['Notification', 'ResetMPIN']) {
    await backend.open(screen);
    await expect(outcome).toBeHidden();
    await page.goBack();
    await expect(outcome).toBeChecked();
  }
  for (const [screen, wayOut] of [
    ['HomeVisitList', tab(page, 'Beneficiaries')],
    ['PreHome', tab(page, 'Home')],
    ['UpcomingBeneficiaryChanges', button(page, 'Back')],
  ] as const) {
    await backend.open(screen);
    await expect(outcome).toBeHidden();
    await wayOut.last().click();
    await press(page, 'Go Back');
    await expect(outcome).toBeChecked();
  }
  await page.goBack();
  await press(page, 'Back');

  // The centre's day comes first: only its own controls lead away.
  await tab(page, 'Daily Tracking').click();
  const tracker = page.getByRole('heading', { name: 'AWC Daily Zovorad' });
  await expect(tracker).toBeVisible();
  await page.goBack();
  await page.waitForTimeout(500);
  await expect(tracker).toBeVisible();
  await backend.open('ResetMPIN');
  await expect(tracker).toBeHidden();
  await page.goBack();
  await expect(tracker).toBeVisible();
});
