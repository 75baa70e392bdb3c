import { expect, logOut, signIn, test, workerTabs } from './support';
import { leftOnPhone } from './support/secrets';

test('answers that arrive after the logout leave nothing on the phone', async ({ page, backend }) => {
  await page.goto('/');
  await signIn(page, '9000000001');
  await expect(workerTabs(page)).toBeVisible();
  await expect.poll(() => backend.log('LAST_LOGIN')).not.toEqual([]);

  const held: (() => Promise<void>)[] = [];
  await page.route(
    url => url.hostname === 'localhost',
    async route => {
      if (route.request().method() !== 'POST' || route.request().resourceType() !== 'fetch') return route.fallback();
      const response = await route.fetch();
      held.push(() => route.fulfill({ response }));
    },
  );
  for (const route of ['CategoryHomeVisitList', 'MprDashboard', 'HomeVisitList']) {
    const before = held.length;
    await backend.open(route);
    await expect.poll(() => held.length, route).toBeGreaterThan(before);
    await backend.open('Home');
  }
  await logOut(page);

  await Promise.all(held.map(answer => answer()));
  await page.waitForTimeout(1500);
  expect(await leftOnPhone(page)).toEqual([]);
});
