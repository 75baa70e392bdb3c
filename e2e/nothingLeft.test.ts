import { readFileSync } from 'node:fs';
import { expect, signIn, test, welcome, workerTabs } from './support';
import { button, confirmDay, press, shown } from './support/screen';
import { leftOnPhone, watchForSecrets } from './support/secrets';

test('answers that arrive after the end of the session leave nothing on the phone', async ({ page, backend }) => {
  await page.goto('/');
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();
  await expect.poll(() => backend.log('LAST_LOGIN')).not.toEqual([]);
  // What must go is there, and the search finds it.
  for (const find of [/^a token in the entry user_session/, /^a beneficiary in /, /^a row in /]) {
    await expect.poll(() => leftOnPhone(page)).toContainEqual(expect.stringMatching(find));
  }

  await backend.open('CategoryHomeVisitList');
  await shown(page, 'Due Date').first().click();
  await button(page, /Enter Visit Date/).click();
  await confirmDay(page, '15 July 2026');

  const held: (() => Promise<void>)[] = [];
  // One of each screen, since the app sends only five requests at a time.
  await page.route(/\/api\/.*home-?visit/i, async route => {
    if (route.request().method() !== 'POST') return route.fallback();
    const response = await route.fetch();
    held.push(() => route.fulfill({ response }));
  });
  await press(page, 'SUBMIT');
  await expect.poll(() => backend.log('GET_HOME_VISIT_BENEFICIARY_SAVE')).toHaveLength(1);
  await backend.open('Home');
  // The visit may still be refused.
  await press(page, 'Ok');
  for (const screen of ['CategoryHomeVisitList', 'MprDashboard', 'HomeVisitList']) {
    const before = held.length;
    // Another category than that of the visit, whose list has come.
    await backend.push({ data: { screen, screenName: 'LactatingWoman' }, opened: true });
    await expect.poll(() => held.length, screen).toBeGreaterThan(before);
    await backend.open('Home');
  }
  // A logout would wait for the visit, and a request that ends the session finds no place on the line.
  await page.evaluate(() => (window as any).app('resetUser')());
  await expect(welcome(page)).toBeVisible();

  await Promise.all(held.map(answer => answer()));
  await page.waitForTimeout(1500);
  expect(await leftOnPhone(page)).toEqual([]);
});

// Every journey ends with this watch, which would pass as well if it had lost touch with the app.
test('the watch for secrets hears events, crash reports and the console, also from before a restart', async ({
  browser,
  backend,
  baseURL,
}) => {
  const context = await browser.newContext({ baseURL });
  const secretsShown = await watchForSecrets(context, backend);
  const page = await context.newPage();
  await page.goto('/');
  await expect(welcome(page)).toBeVisible();
  await page.evaluate(
    face => {
      const { app } = window as any;
      app('logEvent', 'loggedEvents')('planted', { number: 234567890124 });
      app('leaveBreadcrumb')(face);
      console.log('eyJhbGciOi.eyJzdWIi.c2ln');
    },
    readFileSync('backend/data/portraits/woman.json', 'utf8'),
  );
  await page.reload();
  await expect(welcome(page)).toBeVisible();

  expect((await secretsShown()).map(find => find.split(':')[0])).toEqual([
    'a token in the console',
    'an Aadhaar number in an event or crash report',
    'a face vector in an event or crash report',
  ]);
  await context.close();
});
