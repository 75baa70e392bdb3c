import { test as base, expect, type BrowserContext, type Page } from '@playwright/test';
import { backendAt, startServer, type Backend } from './backend';
import { expectListsUpToDate } from './people';
import { phoneOf, type Phone } from './phone';
import { watchForSecrets } from './secrets';
import { noteRequests } from './time';

export { cameraIsOn, CAPTURED, showToCamera } from './camera';
export { expect };

/** An ordinary working day, as the app rests at night. The phone's clock and the servers' start here and run on. */
export const MORNING = '2026-07-15T10:00:00+05:30';

interface Journey {
  /** The programme's servers: what they were asked, and what they answer next. */
  backend: Backend;
  phone: Phone;
  /** A new phone begins with the introduction. The others have been through it, which spares each journey some seconds. */
  isNewPhone: boolean;
}

const introduced = new WeakSet<BrowserContext>();

/** Leaves what `src/core/introduction.ts` leaves, in the browser's key-value store. */
async function markAsIntroduced(context: BrowserContext) {
  introduced.add(context);
  await context.addInitScript(() => {
    if (!location.host || window !== top) return;
    const opening = indexedDB.open('keyValueStore');
    opening.onupgradeneeded = () => opening.result.createObjectStore('entries').put('{"onboardPopup":1}', 'onboardPopup');
    opening.onsuccess = () => opening.result.close();
  });
}

export const test = base.extend<Journey, { server: { origin: string } }>({
  server: [
    async ({}, use) => {
      const server = await startServer();
      await use(server);
      server.stop();
    },
    { scope: 'worker' },
  ],
  baseURL: ({ server }, use) => use(server.origin),
  backend: [
    async ({ server }, use) => {
      const backend = backendAt(server.origin);
      await backend.reset();
      await backend.state({ now: MORNING });
      await use(backend);
    },
    { auto: true },
  ],
  isNewPhone: [false, { option: true }],
  phone: [
    async ({ context, server, backend, isNewPhone }, use) => {
      if (!isNewPhone) await markAsIntroduced(context);
      await context.clock.install({ time: MORNING });
      noteRequests(context);
      const faults: Error[] = [];
      context.on('weberror', fault => faults.push(fault.error()));
      // What a timer throws is caught by the clock just set, which writes it to the console from no file of the app.
      context.on('console', entry => {
        if (entry.type() === 'error' && !entry.location().url) faults.push(new Error(entry.text()));
      });
      const secretsShown = await watchForSecrets(context, backend);
      await use(phoneOf(context, server.origin));
      expect(faults, 'errors that nothing in the app caught').toEqual([]);
      expect(await secretsShown(), 'secrets that the app let out').toEqual([]);
      await expectListsUpToDate(context, backend);
    },
    { auto: true },
  ],
});

/** The pages with which a phone meets its first user, and the choice of a language after them. */
export async function passIntroduction(page: Page, language = 'English') {
  await page.getByRole('tab', { name: 'Keeps Track' }).click();
  await page.getByRole('button', { name: 'Done' }).click();
  await page.getByRole('radio', { name: language }).click();
  await page.getByRole('button', { name: 'CONFIRM' }).click();
  // The sign-in window would stop the sheet on its way out, and that then keeps the keyboard's focus. Its texts change earlier.
  await expect(page.locator('[aria-modal]')).toHaveCount(0);
}

/** From the sign-in screen to the identity provider's page, which signs in and closes. */
export async function logIn(page: Page, mobileNumber: string, mpin = '1234') {
  const opened = page.waitForEvent('popup');
  await page.getByRole('button', { name: /LOGIN|लॉग इन/ }).click();
  const signInPage = await opened;
  await signInPage.getByLabel('Mobile number').fill(mobileNumber);
  await signInPage.getByLabel('MPIN').fill(mpin);
  await Promise.all([signInPage.waitForEvent('close'), signInPage.getByRole('button', { name: 'Sign in' }).click()]);
}

/** The whole way from the welcome screen; on a new phone it leads through the introduction. */
export async function signIn(page: Page, mobileNumber: string, mpin = '1234') {
  await page.getByRole('button', { name: 'Anganwadi Worker' }).click();
  if (!introduced.has(page.context())) await passIntroduction(page);
  introduced.add(page.context());
  await logIn(page, mobileNumber, mpin);
}

/** A worker's chosen logout, in whatever language, from a screen with the tabs. */
export async function logOut(page: Page) {
  await page.getByRole('tablist').last().getByRole('tab').last().click();
  await page.getByText(/^(Logout|लॉग ?आउट)$/).click();
  await page.getByRole('alertdialog').getByRole('button').last().click();
  await expect(page.getByRole('button', { name: /Anganwadi Worker|आंगनवाड़ी कार्यकर्ता/ })).toBeVisible();
}

/** A store works in the order asked for, so this one answers once all is written that the app has asked for. */
const finishWriting = (page: Page) =>
  page.evaluate(async () => {
    const { app } = window as any;
    const databases = app ? [app('dbase'), app('cache', 'replaceList')] : [];
    await Promise.all(databases.map(database => database.statement(({ all }: any) => all('SELECT 1'))));
  });

/** Ends the app at this moment, with whatever it is doing, and starts it again. */
export async function kill(page: Page, whileClosed: () => Promise<unknown> = async () => undefined) {
  await page.goto('about:blank');
  await whileClosed();
  await page.goto('/');
}

/** Closes the app and starts it again. Nobody does that within a second, and the phone finishes its writing in it. */
export async function restart(page: Page, whileClosed?: () => Promise<unknown>) {
  await page.waitForTimeout(1000);
  await finishWriting(page);
  await kill(page, whileClosed);
}

/** What only a signed-in worker sees. */
export const workerTabs = (page: Page) => page.getByRole('tablist').getByRole('tab', { name: 'Beneficiaries' });

/** What anybody sees who isn't signed in. */
export const welcome = (page: Page) => page.getByText('To continue, select user type');
