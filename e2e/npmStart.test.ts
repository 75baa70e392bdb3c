import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { createServer } from 'node:net';
import { test as base } from '@playwright/test';
import { hosts } from '../settings/development.json';
import { expect, signIn } from './support';
import { AT_THE_CENTRE, expectPresent, markFirstChild, openCentre, WORKER } from './support/day';
import { press } from './support/screen';

/** A Saturday, late. It lies ahead, since a browser drops cookies that have run out by its own clock. */
const START = '2040-07-14T23:00:00';

/** What a program of Node.js imports to take another time for the computer's. */
const OTHER_TIME = `
  const now = Date.now;
  const ahead = Date.parse('${START}') - now();
  Date.now = () => now() + ahead;
  globalThis.Date = class extends Date {
    constructor(...given) { super(...(given.length > 0 ? given : [Date.now()])); }
  };`;

/** It lies below those that the system gives to connections: one of them would take it before the server does. */
async function freePort(): Promise<number> {
  const port = 20_000 + Math.floor(Math.random() * 10_000);
  const probe = createServer().listen(port);
  const isFree = await once(probe, 'listening').then(
    () => true,
    () => false,
  );
  probe.close();
  return isFree ? port : freePort();
}

const test = base.extend({
  baseURL: hosts.mainApi,
  launchOptions: [
    async ({ launchOptions }, use) => {
      const port = await freePort();
      const server = spawn(process.execPath, ['node_modules/expo/bin/cli', 'start', '--web', '--port', `${port}`], {
        env: { ...process.env, NODE_OPTIONS: `--import=data:text/javascript,${encodeURIComponent(OTHER_TIME)}` },
        stdio: 'ignore',
      });
      // The app knows its servers by their usual address, where somebody may be trying it just now.
      const detour = `--host-resolver-rules=MAP ${new URL(hosts.mainApi).host} localhost:${port}`;
      await use({ ...launchOptions, args: [...launchOptions.args!, detour] });
      server.kill();
    },
    { scope: 'worker' },
  ],
});

test('begun late on a Saturday, npm start opens a centre on Monday morning, and /dev its next day', async ({ page, context }) => {
  test.slow(); // The dev server builds the app first.
  await context.setGeolocation(AT_THE_CENTRE);
  await expect(async () => void (await page.goto('/'))).toPass();
  await signIn(page, WORKER);
  await openCentre(page);
  await markFirstChild(page);
  await expectPresent(page, 1);

  const dev = await context.newPage();
  await dev.goto('/dev');
  await expect(dev.getByText('In the app it is Monday, 16 July 2040 at 10:0')).toBeVisible();
  await press(dev, 'Next morning');
  await openCentre(page);
  await expectPresent(page, 0);
});
