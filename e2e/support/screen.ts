import { expect, type Locator, type Page } from '@playwright/test';
import type { Backend } from './backend';

export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
export const press = (page: Page, name: string) => button(page, name).click();

/** As a busy phone takes several presses before it draws again. */
export async function pressAtOnce(...targets: Locator[]) {
  const buttons = await Promise.all(targets.map(target => target.elementHandle()));
  await targets[0].page().evaluate(buttons => buttons.forEach(button => (button as HTMLElement).click()), buttons);
}
export const pressTwice = (target: Locator) => pressAtOnce(target, target);

/** Presses what the app may take away by itself, as when it asks again unbidden: either way the outcome must come. */
export const pressFor = (target: Locator, outcome: Locator) =>
  expect(async () => {
    if (!(await outcome.isVisible())) await target.click({ timeout: 2000 });
    await expect(outcome).toBeVisible({ timeout: 5000 });
  }).toPass();

export const tab = (page: Page, name: string) => page.getByRole('tab', { name });
export const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
export const onEkycPage = (page: Page, name: string) => page.frameLocator('iframe').getByRole('button', { name, exact: true });

/** The phone's back button. */
export const pressBack = (page: Page) => page.evaluate(() => history.back());

/** Screens that lie beneath the one in front are still on the page, hidden. */
export const shown = (page: Page, text: string | RegExp) => page.getByText(text).filter({ visible: true });
export const see = (page: Page, text: string | RegExp) => expect(shown(page, text).first()).toBeVisible();

/** In the open calendar, such as "15 July 2026". */
export async function confirmDay(page: Page, day: string) {
  await press(page, day);
  await press(page, 'OK');
}

/** A message to a screen beneath would take away what is entered here. It asks first, and the worker stays. */
export async function declineMessage(page: Page, backend: Backend, screen = 'Home') {
  await backend.open(screen);
  await see(page, 'What you have entered and not yet submitted will be lost.');
  await page.getByRole('alertdialog', { name: 'Warning' }).getByRole('button', { name: 'Cancel' }).click();
}

export async function openFromMore(page: Page, entry: string) {
  await tab(page, 'More').click();
  await page.getByTestId('route:NewMore').getByText(entry).click();
}

/** From any screen with the tabs. */
export async function openList(page: Page, category: string) {
  await tab(page, 'Beneficiaries').click();
  await page.getByRole('button', { name: `${category}: ` }).click();
}

/** From the Beneficiaries tab's first screen. */
export async function openProfile(page: Page, category: string, name: string) {
  await page.getByRole('button', { name: `${category}: ` }).click();
  await openRow(page, name);
}

/**
 * Leaves her row alone in the list, and presses something in it. While the list is still coming she may not be in it yet;
 * then she is searched again, as a worker would.
 */
function inRowOf(page: Page, name: string, target: Locator) {
  const search = page.getByRole('searchbox');
  let isPressed = false;
  return expect(async () => {
    // On a busy machine a press can run out of time and still arrive: the list is then gone, or lies under its menu.
    if (isPressed && (!(await search.isVisible()) || (await page.getByRole('dialog').count()) > 0)) return;
    await search.clear({ timeout: 2000 });
    await search.fill(name, { timeout: 2000 });
    await expect(button(page, 'Menu')).toHaveCount(1, { timeout: 1000 });
    isPressed = true;
    await target.click({ timeout: 2000 });
  }).toPass();
}

export const openMenuOf = (page: Page, name: string) => inRowOf(page, name, button(page, 'Menu'));

export async function openRow(page: Page, name: string) {
  await inRowOf(page, name, shown(page, /^Age/));
  await expect(page.getByRole('heading', { name, exact: true })).toBeVisible();
}

export async function chooseFromMenu(page: Page, name: string, entry: string) {
  await openMenuOf(page, name);
  await press(page, entry);
}
