import { expect, type Page } from '@playwright/test';
import { CAPTURED } from './camera';
import { press, tab } from './screen';

export const meal = (page: Page, name: string) => page.getByRole('radio', { name: `HCM: ${name}` });
export const ring = (page: Page, category: string) => page.getByRole('button', { name: category }).getByRole('img', { name: /\d+\/\d+/ });

export async function openRations(page: Page) {
  await tab(page, 'Daily Tracking').click();
  await press(page, 'THR/HCM');
}

export async function openRationList(page: Page, category: string) {
  await openRations(page);
  await expect(ring(page, category)).not.toHaveAccessibleName('0/0');
  await page.getByRole('button', { name: category }).click();
}

export async function chooseRation(page: Page, days: number, packets: number) {
  await page.getByRole('radio', { name: `${days} days` }).click();
  await page.getByRole('button', { name: 'No. of packets' }).click();
  await page.getByRole('menuitem', { name: `${packets}` }).click();
}

export async function passMatch(page: Page, whileShown = () => page.clock.fastForward(5000)) {
  await press(page, 'PROCEED');
  await expect(page.getByText('Face Authenticated')).toBeVisible(CAPTURED);
  await whileShown();
}

/** Without a network, to a woman whose face is before the camera. */
export async function handOverOffline(page: Page, name: string, days: number, whileShown?: () => Promise<void>) {
  await press(page, `THR: ${name}`);
  await chooseRation(page, days, 1);
  await page.getByRole('radio', { name: 'Face Verification' }).click();
  await passMatch(page, whileShown);
  await page.getByRole('alertdialog', { name: 'Data saved successfully' }).getByRole('button').click();
}
