import { expect, type Page } from '@playwright/test';

export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
export const press = (page: Page, name: string) => button(page, name).click();

/** Screens that lie beneath the one in front are still on the page, hidden. */
export const shown = (page: Page, text: string | RegExp) => page.getByText(text).filter({ visible: true });

/** From the Beneficiaries tab's first screen. */
export async function openProfile(page: Page, category: string, name: string) {
  await page.getByRole('button', { name: `${category}: ` }).click();
  await openRow(page, name);
}

export async function openRow(page: Page, name: string) {
  // Each load of the list shows all its rows again, so the search may have to be typed anew.
  await expect(async () => {
    await page.getByRole('searchbox').clear();
    await page.getByRole('searchbox').fill(name);
    await expect(button(page, 'Menu')).toHaveCount(1, { timeout: 1000 });
    await shown(page, /^Age/).click({ timeout: 2000 });
  }).toPass();
  await expect(page.getByRole('heading', { name, exact: true })).toBeVisible();
}
