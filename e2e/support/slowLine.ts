import type { Page } from '@playwright/test';

/**
 * From now on each answer takes its time, by the page's clock, so that a journey can run it forward. Like a phone the page
 * sends a host five requests at a time. All servers share one origin here; the start of a path stands for the host.
 */
export function slowDown(page: Page, milliseconds: number) {
  return page.evaluate(takes => {
    Object.assign(window, { isNotCompared: true });
    const PLACES = 5;
    const lines: Record<string, { running: number; waiting: (() => void)[] }> = {};
    const send = window.fetch.bind(window);
    window.fetch = async (input, init) => {
      const { pathname } = new URL(input instanceof Request ? input.url : String(input), location.href);
      const line = (lines[pathname.split('/', 3).join('/')] ??= { running: 0, waiting: [] });
      if (line.running < PLACES) line.running += 1;
      else await new Promise<void>(begin => line.waiting.push(begin));
      try {
        const [reply] = await Promise.all([
          send(input, init),
          new Promise<void>((arrive, breakOff) => {
            setTimeout(arrive, takes);
            init?.signal?.addEventListener('abort', () => breakOff(new Error('Broken off')));
          }),
        ]);
        return reply;
      } finally {
        const next = line.waiting.shift();
        if (next) next();
        else line.running -= 1;
      }
    };
  }, milliseconds);
}

/** Keeps the requests to an address from going out until the function that it gives is called. */
export async function holdBack(page: Page, address: string | RegExp, options?: { times: number }) {
  let letGo = () => {};
  const isFree = new Promise<void>(resolve => (letGo = resolve));
  await page.route(address, route => isFree.then(() => route.continue()), options);
  return letGo;
}
