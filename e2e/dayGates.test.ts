/*
 * Checks the two gates that can stand before the app, the night's rest and a phone with the wrong
 * day, and what happens to an open page when the day changes. Each test signs in first and then
 * moves the phone's clock, the back end's or both.
 */
import { expect, restart, signIn, test, workerTabs } from './support';

test.beforeEach(async ({ page }) => {
  await page.goto('/');
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();
});

test('the app rests at night, to the second', async ({ page, phone }) => {
  const closed = page.getByRole('heading', { name: 'App not available at the moment' });
  // Each pair stands on both sides of a border: the app is closed from 21:59:56 up to and
  // including 07:00:00, and open one second outside.
  for (const [time, isClosed] of [
    ['21:59:55', false],
    ['21:59:56', true],
    ['07:00:00', true],
    ['07:00:01', false],
  ] as const) {
    // The clock stands still, as a running one would leave the tested second during the restart.
    await phone.stopClock(`2026-07-15T${time}+05:30`);
    await restart(page);
    // The tabs show that the app has started; before that the heading would be missing at any
    // hour.
    await expect(workerTabs(page)).toBeVisible();
    await expect(closed, `at ${time}`).toBeVisible({ visible: isClosed });
  }
});

test("a phone with another day than the servers' waits until its clock is right", async ({ page, phone }) => {
  const wrongClock = page.getByRole('heading', { name: 'Set Date and Time' });
  await phone.setClock('2026-07-17T10:00:00+05:30');
  await restart(page);
  await expect(wrongClock).toBeVisible();

  const refresh = page.getByRole('button', { name: 'Refresh' });
  // The wait begins together with the click, so a quick answer isn't missed.
  const [answer] = await Promise.all([page.waitForResponse(/timeZone=/), refresh.click()]);
  await answer.finished();
  await expect(wrongClock).toBeVisible();

  await phone.setClock('2026-07-15T10:05:00+05:30');
  // A busy app may read that answer only now, which opens it as well.
  await Promise.race([refresh.click(), expect(wrongClock).toBeHidden()]);
  await expect(wrongClock).toBeHidden();

  // No day is before one that a server has told.
  await phone.goOffline();
  // The servers have told the 15th, so the 14th is refused even offline.
  await phone.setClock('2026-07-14T10:00:00+05:30');
  await restart(page);
  await expect(wrongClock).toBeVisible();
});

test('what was left open overnight is not there in the morning, and the message that wakes the app is', async ({
  page,
  backend,
  phone,
}) => {
  await backend.open('StockRegister');
  const register = page.getByRole('heading', { name: 'Stock Register' });
  await expect(register).toBeVisible();
  await backend.state({ now: '2026-07-16T10:00:00+05:30' });
  await page.clock.fastForward('24:00:00');
  await expect(register).toHaveCount(0);
  await expect(workerTabs(page)).toBeVisible();

  await phone.setClock('2026-07-17T10:00:00+05:30');
  await backend.open('StockRegister');
  // The message gets time to open its page before the return to the app, which must not clear it
  // away.
  await page.waitForTimeout(500);
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await expect(register).toBeVisible();
});
