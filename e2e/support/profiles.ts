import { expect, type Page } from '@playwright/test';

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
    await expect(page.getByRole('button', { name: 'Menu', exact: true })).toHaveCount(1, { timeout: 1000 });
    await page.getByText(/^Age/).filter({ visible: true }).click({ timeout: 2000 });
  }).toPass();
  await expect(page.getByRole('heading', { name, exact: true })).toBeVisible();
}
