import { existsSync, readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { expect, logIn, logOut, passIntroduction, test } from './support';
import type { Backend, Rule } from './support/backend';
import { leftOnPhone } from './support/secrets';

/**
 * A push message can open any route, and brings none of its parameters. `ROUTES=home_visits,DataSync` opens only those
 * routes, or those whose screens the feature in that folder registers.
 */
interface RouteTable {
  stacksOfRoute: Record<string, string[]>;
  screenOfRoute: Record<string, string>;
}
const [workers, officers] = ['src/shell/routes.json', 'src/shell/supervision/routes.json'].map(
  (file): RouteTable => JSON.parse(readFileSync(file, 'utf8')),
);

const WORKER = '9000000001';
const SUPERVISOR = '9000000004';
const ROUTES_PER_SIGN_IN = 50;

/** What a screen that asks the back end meets before its true answer. All three: `TROUBLES=502,silence,empty`. */
const TROUBLES: Record<string, Omit<Rule, 'key'>> = { 502: { httpStatus: 502 }, silence: { noAnswer: true }, empty: { emptyLists: true } };
const troubles = (process.env.TROUBLES ?? '502').split(',');

/** The messages that bring a worker's stack to the front, with only its first screen in it. */
const WAY_TO: Record<string, string[]> = {
  home: ['Home'],
  worker: ['Home'],
  allFiveTabs: ['Home'],
  allTabsButMore: ['Home'],
  dailyTracking: ['DailyActivity', 'DailyTracking'],
  more: ['More', 'NewMore'],
  // A tab that a stack knows by the same name is selected only from above the tabs.
  beneficiaries: ['TestUsermore', 'BeneficiaryHome'],
  homeVisits: ['TestUsermore', 'AwwHome'],
};

const SAVES = /(^|_)(SAVE|SET|CREATE|UPDATE|DELETE|ADD|ADDED|SUBMIT|UPLOAD|SEND|RESEND|RAISE|REPLY|DECEASED|MIGRATE|TRANSFER|POST|RE_SCHEDULE)(_|\d|$)|UPDATEISSUE/i;

/** It asks for an OTP whenever it opens; without a number that is refused. */
const ASKS_FOR_OTP = 'VerifyBeneficiaryMobileNo';

/** A message opens these only once their content has come, and the voice-over's spinner stays without its file. */
const NEED_AN_ANSWER = ['EventsDetails', 'Introduction', 'EccsLearningVoiceOver'];
/** The app sends these by itself, whatever screen is open. */
const UNASKED = ['LANG_TRANSLATIONS', 'LAST_LOGIN', 'TIMESTAMP', 'GET_AWCOPEN_STATUS', 'GET_HCM_THR'];
/** They have no header of their own: the phone's back button leads on. */
const BARE = ['JobAidsScreen', 'BeneficiarySelfRegistration', 'VHSNDAndCBE'];

function isWanted(route: string, { screenOfRoute }: RouteTable): boolean {
  const screen = screenOfRoute[route] ?? route;
  const registers = (file: string) => existsSync(file) && new RegExp(`\\b${screen}'?: `).test(readFileSync(file, 'utf8'));
  return process.env.ROUTES?.split(',').some(name => name === route || registers(`src/${name}/feature.ts`)) ?? true;
}

const wantedOf = (table: RouteTable) => Object.keys(table.stacksOfRoute).filter(route => isWanted(route, table));
const workersStackOf = (route: string) => Object.keys(WAY_TO).find(stack => workers.stacksOfRoute[route].includes(stack));
/** A centre's tabs need a chosen centre, which no message brings. */
const isSupervisors = (route: string) => officers.stacksOfRoute[route].includes('main') && route !== 'SSTabScreen';

/** Texts on show that betray a missing value, or that leave the window without lying in a strip that scrolls sideways. */
const faultsOn = (page: Page) =>
  page.evaluate(() => {
    const scrollsSideways = (element: Element | null): boolean =>
      !!element && (/auto|scroll/.test(getComputedStyle(element).overflowX) || scrollsSideways(element.parentElement));
    const ownText = (element: Element) =>
      element instanceof HTMLInputElement
        ? element.value
        : Array.from(element.childNodes, node => (node.nodeType === Node.TEXT_NODE ? node.textContent : '')).join('');

    return Array.from(document.body.querySelectorAll('*')).flatMap(element => {
      const text = ownText(element).trim();
      if (!text || !element.checkVisibility({ checkOpacity: true }) || element.closest('[aria-hidden=true]')) return [];
      if (/\b(undefined|null|NaN|Invalid Date)\b|\[object /.test(text)) return [`shows "${text}"`];
      const { left, right } = element.getBoundingClientRect();
      return (left < -1 || right > innerWidth + 1) && !scrollsSideways(element) ? [`leaves the window: "${text}"`] : [];
    });
  });

/** A bar that tells how far something is has a value; a spinner has none. */
const spinners = (page: Page) => page.locator('[role=progressbar]:not([aria-valuenow]):not([aria-hidden=true] *):visible');
const waysOn = (page: Page) => page.getByRole('button', { disabled: false }).or(page.getByRole('tab'));

/** Watches the app: which screens it has drawn, what it threw, and whether it still waits for the back end. */
async function watch(page: Page) {
  const drawn = new Set<string>();
  const thrown: string[] = [];
  const asking = new Set<unknown>();
  page.on('pageerror', error => thrown.push(`throws "${error.message}"`));
  page.on('request', request => request.resourceType() !== 'eventsource' && request.url().includes('//localhost') && asking.add(request));
  page.on('requestfinished', request => asking.delete(request));
  page.on('requestfailed', request => asking.delete(request));

  // A screen that has nothing to show may leave again at once.
  await page.exposeFunction('noteScreen', (id: string) => drawn.add(id));
  await page.addInitScript(() =>
    new MutationObserver(() =>
      document.querySelectorAll<HTMLElement>('[data-testid^="route:"]:not([data-noted])').forEach(screen => {
        screen.dataset.noted = '';
        (window as any).noteScreen(screen.dataset.testid);
      }),
    ).observe(document, { childList: true, subtree: true }),
  );

  async function until(isSo: () => boolean | Promise<boolean>, limitMs: number): Promise<boolean> {
    for (const end = Date.now() + limitMs; Date.now() < end; await page.waitForTimeout(25)) if (await isSo()) return true;
    return false;
  }
  return {
    thrown,
    stopsSpinning: () => until(async () => (await spinners(page).count()) === 0, 12_000),
    forget: () => drawn.clear(),
    opened: (route: string) =>
      until(async () => drawn.has(`route:${route}`) || thrown.length > 0 || page.getByTestId(`route:${route}`).last().isVisible(), 10_000),
    async settled() {
      do await page.waitForTimeout(120);
      while (asking.size > 0 && (await until(() => asking.size === 0, 5000)));
      asking.clear();
    },
  };
}

async function openEach(page: Page, backend: Backend, mobileNumber: string, routes: string[]) {
  const app = await watch(page);
  const started = () =>
    expect(mobileNumber === WORKER ? page.getByRole('tablist').first() : page.getByTestId('route:SupportiveSupervissionHome')).toBeVisible();
  await page.goto('/');
  await page.getByRole('button', { name: 'Anganwadi Worker' }).click();
  await passIntroduction(page, 'हिंदी');
  await logIn(page, mobileNumber);
  await started();
  // The last request of the start, which no trouble is meant for.
  if (mobileNumber === WORKER) await expect.poll(() => backend.log('LAST_LOGIN')).not.toEqual([]);
  await app.settled();
  const firstScreen = (await page.getByTestId(/^route:/).last().getAttribute('data-testid'))!.replace('route:', '');

  const faults: string[] = [];

  /** Tells whether the screen asked the back end. */
  async function open(route: string, trouble?: string): Promise<boolean> {
    const way = mobileNumber === WORKER ? WAY_TO[workersStackOf(route)!] : [firstScreen];
    for (const step of way) await backend.open(step);
    await app.opened(way.at(-1) === 'AwwHome' ? 'HomeVisitList' : way.at(-1)!);
    if (trouble) await app.settled();
    const askedBefore = (await backend.log()).length;

    app.forget();
    if (trouble) await backend.rules({ key: '*', times: 1000, ...TROUBLES[trouble] });
    await backend.open(route);
    const found = (await app.opened(route)) ? [] : ['does not open'];
    await app.settled();
    const asked = (await backend.log()).slice(askedBefore).map(({ key }) => key).filter(key => !UNASKED.includes(key));
    const isTroubled = trouble && asked.length > 0;
    if (isTroubled && !(await app.stopsSpinning())) found.push('spins for ever');
    if (isTroubled && !BARE.includes(route) && (await waysOn(page).count()) === 0) found.push('offers no way on');
    const crashes = app.thrown.splice(0);
    const saves = asked.filter(key => SAVES.test(key) && route !== ASKS_FOR_OTP);
    found.push(...crashes, ...saves.map(key => `saves with ${key}`), ...(await faultsOn(page)));
    faults.push(...found.map(fault => `${route} ${fault}${isTroubled ? ` (${trouble})` : ''}`));

    await backend.rules();
    app.forget();
    if (crashes.length > 0) await page.reload().then(started);
    return asked.length > 0;
  }

  for (const route of routes) {
    // The troubles come first: a true answer may stay on the phone and hide them. Who asks nothing is opened once.
    for (const trouble of [...(NEED_AN_ANSWER.includes(route) ? [] : troubles), undefined]) if (!(await open(route, trouble))) break;
  }
  expect.soft(faults).toEqual([]);

  if (mobileNumber === WORKER) {
    await backend.open('Home');
    await logOut(page);
  } else await page.evaluate(() => (window as any).app('resetUser')());
  await app.settled();
  expect(await leftOnPhone(page), 'left after the logout').toEqual([]);
}

test.use({ viewport: { width: 320, height: 640 }, isNewPhone: true });

for (const [who, mobileNumber, routes] of [
  ['worker', WORKER, wantedOf(workers).filter(workersStackOf)],
  ['supervisor', SUPERVISOR, wantedOf(officers).filter(isSupervisors)],
] as const) {
  for (let from = 0; from < routes.length; from += ROUTES_PER_SIGN_IN) {
    const some = routes.slice(from, from + ROUTES_PER_SIGN_IN);
    test(`a message opens the ${who}'s routes from ${some[0]} to ${some.at(-1)}, in Hindi on a narrow phone`, async ({ page, backend }) => {
      test.setTimeout(90_000 + some.length * 5000 * troubles.length);
      await openEach(page, backend, mobileNumber, some);
    });
  }
}
