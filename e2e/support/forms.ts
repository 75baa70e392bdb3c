import type { Page } from '@playwright/test';
import { press } from './screen';

export const type = (page: Page, label: string, text: string) => page.getByRole('textbox', { name: label, exact: true }).fill(text);

export const answer = (page: Page, question: string, option: string) =>
  page.getByRole('radiogroup', { name: question }).getByRole('radio', { name: option, exact: true }).click();

export async function choose(page: Page, label: string, option: string) {
  await page.getByRole('combobox', { name: label }).click();
  await page.getByRole('option', { name: option, exact: true }).click();
}

/** Its name ends in the day that it holds. */
export const dayField = (page: Page, label: string) => page.getByRole('button', { name: label });

/** Takes a day such as "10 November 2025", or "10" of the month at which the calendar opens, or else the latest that it offers. */
export async function pickDay(page: Page, label: string, day = '') {
  const [date, month, year] = day.split(' ');
  const calendar = page.getByRole('dialog');
  await dayField(page, label).click();
  if (year) {
    await calendar.getByRole('button', { name: /^Year/ }).click();
    for (const part of [year, month.slice(0, 3)]) await calendar.getByLabel(part, { exact: true }).click();
  }
  if (date) await calendar.getByText(date, { exact: true }).click();
  await press(page, 'OK');
}
