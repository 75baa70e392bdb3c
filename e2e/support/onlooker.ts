import type { Page, Request } from '@playwright/test';

export const FAILURE_NOTICE = 'load failed';

/** A screen's own tabs; those at the window's foot lie outside every screen, or in one that holds others. */
const OWN_TABS = '[data-testid^="route:"]:not(:has([data-testid^="route:"])) [role=tab]';

/** What is on show. A toast and the notice of a failure are not among `texts`. */
const lookAt = (page: Page) =>
  page.evaluate(
    ([notice, ownTabs]) => {
      const scrollsSideways = (element: Element | null): boolean =>
        !!element && (/auto|scroll/.test(getComputedStyle(element).overflowX) || scrollsSideways(element.parentElement));
      const ownText = (element: Element) =>
        element instanceof HTMLInputElement
          ? element.value
          : Array.from(element.childNodes, node => (node.nodeType === Node.TEXT_NODE ? node.textContent : '')).join('');
      const isOnShow = (element: Element) => element.checkVisibility({ checkOpacity: true }) && !element.closest('[aria-hidden=true]');
      const shows = (selector: string) => Array.from(document.querySelectorAll(selector)).some(isOnShow);

      const texts: string[] = [];
      /** Texts that betray a missing value, or that leave the window without lying in a strip that scrolls sideways. */
      const faults: string[] = [];
      for (const element of Array.from(document.body.querySelectorAll('*'))) {
        const text = ownText(element).trim();
        if (!text || !isOnShow(element)) continue;
        if (!element.closest(`[data-testid=toast], [data-testid="${notice}"]`)) texts.push(text);
        const { left, right } = element.getBoundingClientRect();
        if (/\b(undefined|null|NaN|Invalid Date)\b|\[object /.test(text)) faults.push(`shows "${text}"`);
        else if ((left < -1 || right > innerWidth + 1) && !scrollsSideways(element)) faults.push(`leaves the window: "${text}"`);
      }
      return {
        texts,
        faults,
        hasNotice: shows(`[data-testid="${notice}"]`),
        // A bar that tells how far something is has a value; a spinner has none.
        spins: shows('[role=progressbar]:not([aria-valuenow])'),
        /** For each tab, whether it is the chosen one. */
        tabs: Array.from(document.querySelectorAll(ownTabs))
          .filter(isOnShow)
          .map(tab => tab.ariaSelected === 'true'),
        hasAlert: shows('dialog[open]'),
        hasControl: shows(':is([role=button], button, [role=tab]):not([aria-disabled=true])'),
      };
    },
    [FAILURE_NOTICE, OWN_TABS],
  );

export type View = Awaited<ReturnType<typeof lookAt>>;

/** Fills the first field on show, or makes the first choice, and says what that holds then. A search isn't one. */
async function enterSomething(page: Page): Promise<string | undefined> {
  const isFound = await page.evaluate(() => {
    const isFree = (element: Element) =>
      element.checkVisibility({ checkOpacity: true }) &&
      !element.closest('[aria-hidden=true]') &&
      !element.matches(':disabled, :read-only:is(input, textarea), [aria-disabled=true], [aria-checked=true]') &&
      getComputedStyle(element).pointerEvents !== 'none';
    const kinds = ['input:not([type=file], [type=search], [role=searchbox]), textarea', '[role=radio], [role=checkbox], [role=switch]'];
    const entry = kinds.map(kind => Array.from(document.querySelectorAll(kind)).find(isFree)).find(Boolean);
    document.querySelector('[data-entry]')?.removeAttribute('data-entry');
    entry?.setAttribute('data-entry', '');
    return !!entry;
  });
  if (!isFound) return undefined;
  await page.locator('[data-entry]').click();
  // One field takes letters only, another one digits.
  await page.keyboard.type('a9');
  return page.evaluate(() => {
    const entry = document.querySelector('[data-entry]');
    if (!entry) return 'gone';
    return 'value' in entry ? `"${entry.value}"` : `checked: ${entry.ariaChecked}`;
  });
}

/** Presses the phone's back button once. What the screen in front doesn't answer leads home. */
const pressBackButton = (page: Page) =>
  page.evaluate(
    () =>
      new Promise<{ screen: string; hasArrow: boolean; isAnswered: boolean }>(resolve => {
        const { app } = window as any;
        const { name: screen } = app('navigationRef').getCurrentRoute();
        const arrows = document.querySelectorAll(`[aria-label="${app('translate')('Back')}"]`);
        const hasArrow = Array.from(arrows).some(arrow => arrow.checkVisibility() && !arrow.closest('[aria-hidden=true]'));
        let isAnswered = true;
        // Asked after every screen and before the shell, from which it takes the press.
        const stopListening = app('onBackButton')(() => {
          isAnswered = false;
          return true;
        }, 'navigator');
        const tell = () => {
          stopListening();
          resolve({ screen, hasArrow, isAnswered });
        };
        addEventListener('popstate', tell, { once: true });
        history.back();
      }),
  );

const QUIET_MS = 40;

/** A request goes out once the session has been read, so one that is on its way is out before these two readings end. */
const caughtUp = (page: Page) =>
  page.evaluate(async () => {
    const readSession = ((window as any).readSession ??= (window as any).app('readSession'));
    await new Promise(requestAnimationFrame);
    await readSession().then(readSession);
  });

/** Watches the app: which screens it has drawn, what it threw, and what it asks the back end. */
export async function onlooker(page: Page) {
  const drawn = new Set<string>();
  const thrown: string[] = [];
  const asking = new Set<Request>();
  const paths = new Set<string>();
  let stirredAt = 0;
  const ended = (request: Request) => asking.delete(request) && (stirredAt = Date.now());
  page.on('pageerror', error => thrown.push(`throws "${error.message}"`));
  page.on('request', request => {
    const { hostname, pathname, search } = new URL(request.url());
    if (hostname !== 'localhost' || !['fetch', 'xhr', 'document'].includes(request.resourceType())) return;
    asking.add(request);
    paths.add(pathname + search);
  });
  page.on('requestfinished', ended);
  page.on('requestfailed', ended);

  // A screen that has nothing to show may leave again at once, and a toast doesn't stay.
  await page.exposeFunction('noteScreen', (id: string) => drawn.add(id));
  await page.addInitScript(() =>
    new MutationObserver(() =>
      document.querySelectorAll<HTMLElement>(':is([data-testid^="route:"], [data-testid=toast]):not([data-noted])').forEach(screen => {
        screen.dataset.noted = '';
        (window as any).noteScreen(screen.dataset.testid);
      }),
    ).observe(document, { childList: true, subtree: true }),
  );

  async function until(isSo: () => boolean | Promise<boolean>, limitMs = 15_000): Promise<boolean> {
    for (const end = Date.now() + limitMs; Date.now() < end; await new Promise(resolve => setTimeout(resolve, 15))) {
      if (await isSo()) return true;
    }
    return false;
  }

  return {
    thrown,
    /** Of the requests since `forget`. */
    paths,
    until,
    look: () => lookAt(page),
    enterSomething: () => enterSomething(page),
    pressBackButton: () => pressBackButton(page),
    chooseTab: (place: number) => page.locator(OWN_TABS).filter({ visible: true }).nth(place).dispatchEvent('click'),
    isAsking: () => asking.size > 0,
    forget() {
      drawn.clear();
      paths.clear();
    },
    drawnSince: () => [...drawn],
    hasToasted: () => drawn.has('toast'),
    hasOpened: async (route: string) => drawn.has(`route:${route}`) || page.getByTestId(`route:${route}`).last().isVisible(),
    /** Waits until nothing has been asked for a moment. `meanwhile` is done again and again while a request is open. */
    async settled(meanwhile?: () => Promise<unknown>) {
      stirredAt = Date.now();
      await until(async () => {
        await (asking.size > 0 ? meanwhile?.() : caughtUp(page));
        return asking.size === 0 && Date.now() - stirredAt >= QUIET_MS;
      });
      asking.clear();
    },
  };
}
