import { expect, type BrowserContext, type Page, type Request } from '@playwright/test';

const underWay = new WeakMap<Page, Set<Request>>();

/** Notes what each of the phone's pages asks, for `passTime`. */
export const noteRequests = (context: BrowserContext) =>
  context.on('page', page => {
    const requests = new Set<Request>();
    underWay.set(page, requests);
    page.on('request', request => ['fetch', 'xhr'].includes(request.resourceType()) && requests.add(request));
    // A long body that nobody reads yet would count as one that is still on its way.
    page.on('response', response => requests.delete(response.request()));
    page.on('requestfailed', request => requests.delete(request));
  });

/**
 * Runs the clock on once the page has its answers. The app decides by what it knows when its patience ends, and a busy back
 * end would only have seemed silent.
 */
export async function passTime(page: Page, milliseconds: number) {
  // A request goes out a moment after the press.
  await page.waitForTimeout(100);
  await expect.poll(() => underWay.get(page)!.size).toBe(0);
  await page.clock.fastForward(milliseconds);
}
