import type { Page } from '@playwright/test';
import { expect, signIn, workerTabs } from '.';
import type { Backend } from './backend';
import { heading, shown } from './screen';

// What the forms about the centre itself share: its events, its building and its checklists.

export const box = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
export const option = (page: Page, question: string, name: string) =>
  page.getByRole('radiogroup', { name: question, exact: true }).getByRole('radio', { name });

/** Rampur Khas has nothing recorded. While it isn't open, its home gives way to the day's tracker, at a moment that no journey knows. */
export const openRampurKhas = (backend: Backend) => backend.control('open-centre', { awc_id: 1002 });

export async function start(page: Page, mobileNumber = '9000000002') {
  await page.goto('/');
  await signIn(page, mobileNumber);
  await expect(workerTabs(page)).toBeVisible();
}

/** Lets the message box stand its time. */
export async function told(page: Page, message: string, leadsTo: string) {
  await expect(shown(page, message)).toBeVisible();
  await page.clock.fastForward(4000);
  await expect(heading(page, leadsTo)).toBeVisible();
}
