import { expect, type Page } from '@playwright/test';
import { button, pressTwice } from './screen';

// The day at a centre that isn't open yet.

/** Its worker, and where it lies. */
export const WORKER = '9000000002';
export const AT_THE_CENTRE = { latitude: 22.8352, longitude: 74.2551 };

export async function openCentre(page: Page) {
  await button(page, 'Open').click();
  await button(page, 'OK').click();
  await expect(button(page, 'Attendance/Morning Snacks')).toBeVisible();
}

/** Ticks the first child of the list as present and as having had its snack. */
export async function markFirstChild(page: Page) {
  await button(page, 'Attendance').click();
  await page
    .getByRole('checkbox', { name: /^Attendance/ })
    .first()
    .check();
  await page
    .getByRole('checkbox', { name: /^Morning Snacks/ })
    .first()
    .check();
  await pressTwice(button(page, 'SUBMIT'));
}

/** The tracker's ring of children who came. */
export const expectPresent = (page: Page, count: number) =>
  expect(page.getByRole('img', { name: new RegExp(`^${count}/`) }).first()).toBeVisible();
