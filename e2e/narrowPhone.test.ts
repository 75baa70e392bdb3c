/*
 * Walks through the welcome page, the home and a table of screens on a window 320 pixels wide, and
 * measures each one inside the page. The measuring function returns its findings as sentences, so
 * a failed comparison with the empty list prints what is wrong and where. Screens are reached by
 * pushed messages, with no need for a path of presses to each.
 */
import type { Page } from '@playwright/test';
import { expect, logIn, passIntroduction, test } from './support';

/** Controls that a thumb misses or a screen reader can't name, and texts that leave the window. */
const faultsOn = (page: Page) =>
  page.evaluate(() => {
    const THUMB = 44;
    const isSeen = (element: Element) => {
      const { width, height } = element.getBoundingClientRect();
      return width > 0 && height > 0 && !element.closest('[aria-hidden=true]') && element.checkVisibility({ checkOpacity: true });
    };
    // Only an aria-label or visible text counts as a name, so an input with nothing but a
    // placeholder is reported.
    const nameOf = (element: Element) => element.getAttribute('aria-label') || (element as HTMLElement).innerText?.trim();
    const seen = (selector: string) => Array.from(document.querySelectorAll(selector)).filter(isSeen);
    const controls = seen('button, input, [role=link], [role=checkbox], [role=radio], [role=tab], [role=combobox]');
    // Keeps only elements without child elements, so a text is measured in its own box and not
    // once more for each parent.
    const texts = seen('*').filter(one => one.childElementCount === 0 && one.textContent!.trim());

    return [
      ...controls.flatMap(control => {
        const { width, height } = control.getBoundingClientRect();
        const size = `${Math.round(width)} x ${Math.round(height)}`;
        if (!nameOf(control)) return [`without a name: ${control.outerHTML.slice(0, 120)}`];
        // Half a pixel is forgiven: a side of 43.5 passes, while 43.4 is reported, as 43 after
        // rounding.
        return Math.min(width, height) < THUMB - 0.5 ? [`too small: ${nameOf(control)} (${size})`] : [];
      }),
      ...texts.flatMap(text => {
        const { left, right } = text.getBoundingClientRect();
        // One pixel of overhang is allowed on either side: with a width of 320, a right edge at
        // 321 passes and one at 322 doesn't.
        return left < -1 || right > innerWidth + 1 ? [`leaves the window: ${text.textContent}`] : [];
      }),
    ];
  });

/** A message opens any of them, whatever the language. */
const SCREENS = [
  'PostAwwHome',
  'DailyActivity',
  'DataSync',
  'AWHProfileScreen',
  'ResetMPIN',
  'AWC_User',
  'BankDetails',
  'UpdateAWCLocation',
  'TestUsermore',
];

test.use({ viewport: { width: 320, height: 640 }, isNewPhone: true });

test('on a narrow phone, in Hindi, every control is named and large enough, and every text stays in the window', async ({
  page,
  backend,
}) => {
  await page.goto('/');
  expect(await faultsOn(page), 'welcome').toEqual([]);
  await page.getByRole('button', { name: 'Anganwadi Worker' }).click();
  await passIntroduction(page, 'हिंदी');
  await logIn(page, '9000000001');
  await expect(page.getByRole('tablist').getByRole('tab')).toHaveCount(5);
  expect(await faultsOn(page), 'home').toEqual([]);

  const heading = () => page.getByRole('heading').filter({ visible: true }).first().textContent();
  for (const screen of SCREENS) {
    const before = await heading();
    await backend.push({ opened: true, notification: { title: screen, body: '' }, data: { screen } });
    // Arrival is told by a changed heading, so two neighbours in the table must not share one, or
    // this wait would time out.
    await expect.poll(heading, screen).not.toBe(before);
    // The measuring below runs once without retrying, so the screen gets half a second to settle
    // first.
    await page.waitForTimeout(500);
    expect(await faultsOn(page), screen).toEqual([]);
  }
});
