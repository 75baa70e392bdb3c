import { expect, type Page } from '@playwright/test';

/**
 * From now on each answer takes its time, by the page's clock, so that a journey can run it forward. Like a phone the page
 * sends a host five requests at a time. All servers share one origin here; the start of a path stands for the host.
 */
export function slowDown(page: Page, milliseconds: number) {
  return page.evaluate(takes => {
    const PLACES = 5;
    const inside = window as any;
    inside.realAnswersDue = 0;
    const lines: Record<string, { running: number; waiting: (() => void)[] }> = {};
    const send = window.fetch.bind(window);
    window.fetch = async (input, init) => {
      const { pathname } = new URL(input instanceof Request ? input.url : String(input), location.href);
      const line = (lines[pathname.split('/', 3).join('/')] ??= { running: 0, waiting: [] });
      if (line.running < PLACES) line.running += 1;
      else await new Promise<void>(begin => line.waiting.push(begin));
      inside.realAnswersDue += 1;
      try {
        const [reply] = await Promise.all([
          send(input, init).finally(() => (inside.realAnswersDue -= 1)),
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

/** Runs the clock on. What the back end is still answering comes first, or a busy machine would let the request give up. */
export async function passTime(page: Page, milliseconds: number) {
  await expect.poll(() => page.evaluate(() => (window as any).realAnswersDue)).toBe(0);
  await page.clock.runFor(milliseconds);
}
