import { expect, type Locator, type Page } from '@playwright/test';

export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
export const press = (page: Page, name: string) => button(page, name).click();
export const tab = (page: Page, name: string) => page.getByRole('tab', { name });

/** The phone's back button. */
export const pressBack = (page: Page) => page.evaluate(() => history.back());

/** Screens that lie beneath the one in front are still on the page, hidden. */
export const shown = (page: Page, text: string | RegExp) => page.getByText(text).filter({ visible: true });

/** From the Beneficiaries tab's first screen. */
export async function openProfile(page: Page, category: string, name: string) {
  await page.getByRole('button', { name: `${category}: ` }).click();
  await openRow(page, name);
}

/**
 * Leaves her row alone in the list, and presses something in it. A record that is fetched anew after a save, or the
 * day's first list, ends the search whenever it arrives; then she is searched again, as a worker would.
 */
export const inRowOf = (page: Page, name: string, target: Locator) =>
  expect(async () => {
    await page.getByRole('searchbox').clear();
    await page.getByRole('searchbox').fill(name);
    await expect(button(page, 'Menu')).toHaveCount(1, { timeout: 1000 });
    await target.click({ timeout: 2000 });
  }).toPass();

export async function openRow(page: Page, name: string) {
  await inRowOf(page, name, shown(page, /^Age/));
  await expect(page.getByRole('heading', { name, exact: true })).toBeVisible();
}
