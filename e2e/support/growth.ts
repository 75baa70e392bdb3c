import { expect, type Page } from '@playwright/test';
import { confirmDay, press, shown } from './screen';

// Weighing a child, and the steps of its referral.

export async function enterMeasures(page: Page, height: string, weight: string) {
  await page.getByPlaceholder('Enter Height').fill(height);
  await page.getByPlaceholder('Enter Weight').fill(weight);
  await press(page, 'PROCEED');
}

export async function measure(page: Page, height: string, weight: string) {
  await enterMeasures(page, height, weight);
  await press(page, 'SUBMIT');
}

export async function dateStep(page: Page, day = '15 July 2026') {
  await page
    .getByRole('button', { name: /Date|DD\/MM/ })
    .filter({ visible: true })
    .last()
    .click();
  await confirmDay(page, day);
}

/** SUBMIT, the question that a date brings, and the banner's three seconds. */
export async function submitStep(page: Page, { asks = true } = {}) {
  await press(page, 'SUBMIT');
  if (asks) await press(page, 'YES');
  await expect(shown(page, 'Submitted Successfully')).toBeVisible();
  await page.clock.fastForward(3000);
}

/** The profile's link, once the status beside it is the fresh one. */
export async function updateReferral(page: Page, status: string) {
  const profile = page.getByTestId('route:BeneficiaryListProfile').filter({ visible: true });
  await expect(profile.getByText(status, { exact: true })).toBeVisible();
  await press(page, 'Update');
}
