import type { BrowserContext, Page } from '@playwright/test';

/** The browser's word that the page is hidden, or shown. */
const setVisibility = (page: Page, value: 'hidden' | 'visible') =>
  page.evaluate(visibility => {
    Object.defineProperty(document, 'visibilityState', { value: visibility, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  }, value);

/** What a person does with the phone itself, beside using the app. */
export function phoneOf(context: BrowserContext, origin: string) {
  const appFiles = /^\/($|index\.html$|_expo\/|assets\/)/;

  return {
    /** The line is down. The app's own files lie on a phone, so it can still be started again. */
    async goOffline() {
      await context.route(
        url => url.origin === origin && appFiles.test(url.pathname),
        async route => {
          const file = await fetch(route.request().url());
          await route.fulfill({
            status: file.status,
            headers: Object.fromEntries(file.headers),
            body: Buffer.from(await file.arrayBuffer()),
          });
        },
      );
      await context.setOffline(true);
    },
    async goOnline() {
      await context.setOffline(false);
      await context.unrouteAll({ behavior: 'wait' });
    },
    /** Another app comes to the front, and as on Android this one's timers stand still. */
    async leaveApp(page: Page) {
      await context.clock.pauseAt((await page.evaluate(() => Date.now())) + 500);
      await setVisibility(page, 'hidden');
    },
    async returnToApp(page: Page) {
      await context.clock.resume();
      await setVisibility(page, 'visible');
    },
    /** Sets the clock; it runs on from there. */
    setClock: (time: string) => context.clock.setSystemTime(time),
    /** Sets the clock and holds it, for what depends on a second. */
    stopClock: (time: string) => context.clock.setFixedTime(time),
  };
}
export type Phone = ReturnType<typeof phoneOf>;
