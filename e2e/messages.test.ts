/*
 * Tests how a pushed message appears inside the app and where it leads. Each test begins at the
 * welcome page, signed out, and sends its message through the back end's push. The two tables turn
 * into one test per row: the kinds of message with their buttons, and the age of an opened message
 * at sign-in. The remaining tests cover a message that starts a closed app and one too long for
 * the window.
 */
import { expect, restart, signIn, test, welcome } from './support';
import { press, tab } from './support/screen';

const text = { title: 'Nutrition week', body: 'Tell every mother about Thursday.' };
const picture = 'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg" width="60" height="40"/>';

test.beforeEach(async ({ page }) => {
  await page.goto('/');
  await expect(welcome(page)).toBeVisible();
});

for (const [kind, data, buttons] of [
  ['modal', { inAppMessageAction: 'https://site.example', screen: 'Events' }, ['Close', 'Click']],
  ['image', { image: picture }, ['Close']],
  ['card', { inAppMessageAction: 'tel:100', screen: 'Events' }, ['Go']],
  ['topBanner', {}, ['Close']],
] as const) {
  test(`a message of the kind "${kind}" shows inside the app`, async ({ page, backend }) => {
    await backend.push({ notification: text, data: { ...data, inAppMessageType: kind } });
    const banner = page.getByRole('dialog');
    await expect(banner.getByRole('button')).toHaveCount(buttons.length);
    for (const name of buttons) await expect(banner.getByRole('button', { name })).toBeVisible();
    // The text of neighbouring elements is joined without a space, so the banner is expected to
    // contain "Nutrition weekTell every mother about Thursday."
    if (kind !== 'image') await expect(banner).toContainText(text.title + text.body);
    await banner.getByRole('button', { name: buttons[0] }).click();
    await expect(banner).toBeHidden();
  });
}

for (const [hours, follows] of [
  [23, true],
  [25, false],
] as const) {
  test(`a message opened ${hours} hours before the sign-in ${follows ? 'leads to its screen once' : 'no more leads to its screen'}`, async ({
    page,
    backend,
    phone,
  }) => {
    await backend.push({ notification: text, data: { screen: 'Events' } });
    await page.getByRole('button', { name: text.title }).click();

    // From 10:00 on 15 July, 23 hours lead to 09:00 and 25 hours to 11:00 on the next day, so both
    // rows cross midnight and differ only in lying on either side of 24 hours.
    const now = new Date(Date.parse('2026-07-15T10:00:00+05:30') + hours * 3_600_000).toISOString();
    // Back end and phone must get the same time, or the age of the message would depend on whose
    // clock is asked.
    await backend.state({ now });
    await phone.setClock(now);
    // The home looks for the message and reports the day's first sign-in together; refused, it reports it again.
    await backend.rules({ key: 'LAST_LOGIN', status_code: 500 });
    await signIn(page, '9000000001');
    await expect.poll(() => backend.log('LAST_LOGIN')).toHaveLength(1);
    // With visible set to false this expects the heading to be hidden, so one line serves both
    // rows.
    await expect(page.getByRole('heading', { name: 'Events' })).toBeVisible({ visible: follows });
    await restart(page);
    // The second report shows that the home has done its work after the restart. Without this wait
    // the heading would be hidden simply because it was too early.
    await expect.poll(() => backend.log('LAST_LOGIN')).toHaveLength(2);
    await expect(page.getByRole('heading', { name: 'Events' })).toBeHidden();
  });
}

test('a message that starts the app leads to its screen', async ({ page, context, backend }) => {
  await signIn(page, '9000000001');
  // The home has done its work once it has reported the day's first sign-in.
  await expect.poll(() => backend.log('LAST_LOGIN')).toHaveLength(1);
  await page.close();
  // The push must find no app running, or it would reach the old page instead of starting a new
  // one.
  await expect.poll(backend.runningApps).toBe(0);
  await backend.push({ notification: text, data: { screen: 'Events' }, opened: true });

  const started = await context.newPage();
  await started.goto('/');
  await expect(started.getByRole('heading', { name: 'Events' })).toBeVisible();
});

test('a long message scrolls to its end with its button in reach, and leads to a screen that only another tab has', async ({
  page,
  backend,
}) => {
  await signIn(page, '9000000001');
  await tab(page, 'Daily Tracking').click();
  await page.setViewportSize({ width: 360, height: 640 });
  const image = picture.replace('height="40"', 'height="90"');
  await backend.push({
    notification: { ...text, body: text.body.repeat(40) },
    data: { inAppMessageType: 'card', image, screen: 'DueList' },
  });
  // Measures what the body text cuts off within its own box. One pixel is allowed because both
  // heights are rounded to whole numbers.
  const hidden = await page.getByText(text.body).evaluate(body => body.scrollHeight - body.clientHeight);
  expect(hidden).toBeLessThanOrEqual(1);
  await press(page, 'Go');
  await expect(page.getByTestId('route:DueList')).toBeVisible();
});
