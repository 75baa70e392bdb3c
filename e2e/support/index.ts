import { test as base, expect, type Page } from '@playwright/test';
import { backendAt, startServer, type Backend } from './backend';
import { phoneOf, type Phone } from './phone';

export { expect };

/** An ordinary working day; the app rests at night. The phone's clock and the servers' start here and run on. */
export const MORNING = '2026-07-15T10:00:00+05:30';

interface Journey {
  /** The programme's servers: what they were asked, and what they answer next. */
  backend: Backend;
  phone: Phone;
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
  phone: [
    async ({ context, server }, use) => {
      const phone = phoneOf(context, server.origin);
      await context.clock.install({ time: MORNING });
      await use(phone);
    },
    { auto: true },
  ],
});

/** From the welcome screen through the identity provider's page, until that page has closed. */
export async function signIn(page: Page, mobileNumber: string, mpin = '1234') {
  await page.getByText('Anganwadi Worker').click();
  const opened = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'LOGIN' }).click();
  const signInPage = await opened;
  await signInPage.getByLabel('Mobile number').fill(mobileNumber);
  await signInPage.getByLabel('MPIN').fill(mpin);
  await Promise.all([signInPage.waitForEvent('close'), signInPage.getByRole('button', { name: 'Sign in' }).click()]);
}
