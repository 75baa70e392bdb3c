import { existsSync, readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import type { Rule } from '../backend/dev/protocol';
import { expect, logIn, logOut, passIntroduction, test } from './support';
import type { Backend } from './support/backend';
import { FAILURE_NOTICE, onlooker, type View } from './support/onlooker';
import { supervisorsSamples, workersSamples } from './support/routeSamples';
import { pressBack } from './support/screen';
import { leftOnPhone } from './support/secrets';

/**
 * Every route is opened bare, as a push message can do, and again with its sample parameters if it has some. One that
 * asks the back end meets a trouble before its true answer, on each of its tabs. `ROUTES=home_visits,DataSync` opens
 * only those routes, or those whose screens the feature in that folder registers.
 */
interface RouteTable {
  stacksOfRoute: Record<string, string[]>;
  screenOfRoute: Record<string, string>;
}
const [workers, officers] = ['src/shell/routes.json', 'src/shell/supervision/routes.json'].map((file): RouteTable =>
  JSON.parse(readFileSync(file, 'utf8')),
);

const ROUTES_PER_SIGN_IN = 65;

/** All of them: `TROUBLES=502,silence,empty,late`, which also names the screens that met them. */
const TROUBLES: Record<string, Omit<Rule, 'key'>> = { 502: { httpStatus: 502 }, silence: { delayMs: 1e8 }, empty: { emptyLists: true } };
const chosen = (process.env.TROUBLES ?? '502').split(',');
const troubles = chosen.filter(trouble => trouble in TROUBLES);
/** How many routes share one visit whose answers come only after the screen was left. Each costs most of a second. */
const ROUTES_PER_LATE_VISIT = !process.env.TROUBLES ? 10 : chosen.includes('late') ? 1 : Infinity;

const HOME = ['Home'];
const OFFICERS_HOME = ['SupportiveSupervissionHome'];

const WORKER = {
  name: 'worker',
  /** Asks nothing, and opens over everything. */
  quiet: 'Support',
  mobileNumber: '9000000001',
  table: workers,
  samples: workersSamples,
  /** Their fields and choices only say what is shown, or who is looked up. */
  holdNothing: ['AddFamily', 'GrowthMonitoringTable', 'MissedList', 'PostAwwHome', 'SamUnderweightList', 'SearchTicket', 'VerifyAadhaar'],
  /** The phone's back button is meant to lead home from the dashboard, a profile and the registrations on one page. */
  leadHome: [
    'Adolescent_girl',
    'AWHProfileScreen',
    'Children_0m_6m',
    'Childrend_3y_6y',
    'Childrend_6m_3y',
    'LactatingWoman',
    'Orphan',
    'PostAwwHome',
    'PregnantWomen',
  ],
  /** The routes that bring a stack to the front, with only its first screen in it. */
  wayTo: {
    home: HOME,
    worker: HOME,
    allFiveTabs: HOME,
    allTabsButMore: HOME,
    dailyTracking: ['DailyActivity', 'DailyTracking'],
    more: ['More', 'NewMore'],
  } as Record<string, string[]>,
};
const SUPERVISOR: typeof WORKER = {
  name: 'supervisor',
  quiet: 'TermsOfServices',
  mobileNumber: '9000000004',
  table: officers,
  samples: supervisorsSamples,
  holdNothing: ['GrowthMonitoring'],
  leadHome: [],
  wayTo: {
    main: OFFICERS_HOME,
    // Another tab is in front, as the tab's own first screen would ask before the trouble begins.
    SSDashBoard: [...OFFICERS_HOME, 'SSTabScreen', 'Meeting'],
    Meeting: [...OFFICERS_HOME, 'SSTabScreen'],
    Preferences: [...OFFICERS_HOME, 'SSTabScreen'],
  },
};
type User = typeof WORKER;

const stackOf = ({ table, wayTo }: User, route: string) => Object.keys(wayTo).find(stack => table.stacksOfRoute[route].includes(stack));
/** A centre's tabs, each with a stack of its name, exist only once the supervisor has chosen one. */
const isInCentre = (user: User, route: string) => user === SUPERVISOR && stackOf(user, route) !== 'main';
const isForSignedOut = (route: string) => workers.stacksOfRoute[route].join() === 'signedOut';

const SAVES =
  /(^|_)(SAVE|SET|CREATE|UPDATE|DELETE|ADD|ADDED|SUBMIT|UPLOAD|SEND|RESEND|RAISE|REPLY|DECEASED|MIGRATE|TRANSFER|POST|RE_SCHEDULE)(_|\d|$)|UPDATEISSUE/i;

/** The app sends these by itself, whatever screen is open. */
const UNASKED = ['LANG_TRANSLATIONS', 'LAST_LOGIN', 'TIMESTAMP', 'GET_AWCOPEN_STATUS'];

/** How a page that is all about a failure begins. */
const WENT_WRONG = /^(Something went wrong|An error occur|कुछ गड़बड़)/i;

function isWanted(route: string, { screenOfRoute }: RouteTable): boolean {
  const screen = screenOfRoute[route] ?? route;
  const registers = (file: string) => existsSync(file) && new RegExp(`\\b${screen}'?: `).test(readFileSync(file, 'utf8'));
  return process.env.ROUTES?.split(',').some(name => name === route || registers(`src/${name}/feature.ts`)) ?? true;
}
const wantedOf = (table: RouteTable) => Object.keys(table.stacksOfRoute).filter(route => isWanted(route, table));

/** As a screen does it, one route after the other. The toast of the screen before goes. */
const navigate = (page: Page, routes: string[], params?: object) =>
  page.evaluate(
    async ({ routes, params }) => {
      const [open, hideToast] = ((window as any).moves ??= ['openNamed', 'hideToast'].map(name => (window as any).app(name)));
      hideToast();
      for (const route of routes) {
        open(route, params);
        await new Promise(requestAnimationFrame);
      }
    },
    { routes, params },
  );

/** Answers arrive, but the app doesn't get them before `releaseAnswers`. */
const holdAnswers = (page: Page) =>
  page.evaluate(() => {
    const held = window as any;
    if (!held.holdAnswers) {
      let gate: Promise<void> | undefined;
      held.holdAnswers = () => (gate = new Promise(open => (held.releaseAnswers = () => ((gate = undefined), open()))));
      const send = window.fetch.bind(window);
      window.fetch = async (...request) => {
        const reply = await send(...request);
        // A long body that nobody reads would count as one that is still on its way.
        if (gate) await reply.clone().arrayBuffer();
        await gate;
        return reply;
      };
    }
    void held.holdAnswers();
  });
const releaseAnswers = (page: Page) => page.evaluate(() => (window as any).releaseAnswers());

const tellsFailure = ({ hasNotice, texts }: View) => hasNotice || texts.some(text => WENT_WRONG.test(text));
const onlyIn = (one: View, other: View) => one.texts.filter(text => !other.texts.includes(text));

/** A screen says that it has failed, unless it has all that it shows on the phone; and it never says what only an empty list may. */
function misleads(failed: View, answered: View, empty = answered): string[] {
  const nothing = onlyIn(empty, answered).filter(text => failed.texts.includes(text) && /\p{L}|^0$/u.test(text));
  const missing = tellsFailure(failed) ? [] : onlyIn(answered, failed);
  return [
    ...(nothing.length > 0 ? [`reads as empty: "${nothing.join('", "')}"`] : []),
    ...(missing.length > 0 ? [`lacks "${missing[0]}" and doesn't say why`] : []),
  ];
}

async function tour(page: Page, backend: Backend, user: User) {
  const app = await onlooker(page);
  const started = () =>
    expect(user === WORKER ? page.getByRole('tablist').first() : page.getByTestId(`route:${OFFICERS_HOME}`)).toBeVisible();
  await page.goto('/');
  await page.getByRole('button', { name: 'Anganwadi Worker' }).click();
  await passIntroduction(page, 'हिंदी');
  await logIn(page, user.mobileNumber);
  await started();
  // The last requests of the start, which no trouble is meant for.
  for (const key of user === WORKER ? ['LAST_LOGIN', 'GET_AWCOPEN_STATUS', 'AWC_USER_LIST'] : ['AWC_DAILY_STATUS']) {
    await expect.poll(() => backend.log(key)).not.toEqual([]);
  }
  await app.settled();

  const nothingToShow = await page.evaluate(() => (window as any).app('translate')('No data available'));
  const faults: string[] = [];
  let visits = 0;

  /** The endpoints that the screen has asked. */
  async function asked(): Promise<string[]> {
    const log = app.paths.size > 0 ? await backend.log() : [];
    return [...new Set(log.filter(({ key, path }) => app.paths.has(path) && !UNASKED.includes(key)).map(({ key }) => key))];
  }

  const settled = (trouble?: string) => app.settled(trouble === 'silence' ? () => page.clock.fastForward(31_000) : undefined);

  /** The screen once it has come to rest. The phone's clock runs through the waits of its own. */
  async function atRest(trouble?: string): Promise<View> {
    let view!: View;
    await app.until(async () => {
      await settled(trouble);
      const askedBefore = app.paths.size;
      view = await app.look();
      if (app.isAsking() || app.paths.size > askedBefore) return false;
      if (!view.spins) return true;
      // At its first opening a screen may be reading the phone before it asks, or ask nothing and spin for reasons of its own.
      const movesOn = async () => app.paths.size > 0 || !(await app.look()).spins;
      if (askedBefore === 0 && trouble === troubles[0]) return !(await app.until(movesOn, 2000));
      await page.clock.fastForward(2000);
      return false;
    });
    // A system's alert would stay over the next screens.
    if (view.hasAlert) await page.getByRole('alertdialog').getByRole('button').last().click();
    return view;
  }

  async function open(route: string, params: object | undefined, trouble?: string) {
    await backend.rules();
    const stack = stackOf(user, route)!;
    await navigate(page, user.wayTo[stack]);
    await (user.wayTo[stack].length > 1 ? app.settled() : app.until(() => !app.isAsking()));
    if (trouble) await backend.rules({ key: '*', times: 1000, ...TROUBLES[trouble] });
    app.forget();
    await (params ? navigate(page, isInCentre(user, route) ? [stack, route] : [route], params) : backend.open(route));

    // Without a chosen centre its tabs lead to the list of centres. A message that has to fetch first may only say why not.
    const shown = route === 'SSTabScreen' ? 'AWCList' : route;
    let isTurnedBack = false;
    const hasOpened = await app.until(async () => {
      if ((await app.hasOpened(shown)) || app.thrown.length > 0) return true;
      if (!trouble || trouble === 'empty' || app.paths.size === 0) return false;
      await settled(trouble);
      return (isTurnedBack = app.hasToasted() && !(await app.hasOpened(shown)));
    });
    if (!hasOpened) faults.push(`${route} does not open (${trouble})`);
    // Some ask only a few seconds after they have opened.
    if (params) await settled(trouble).then(() => page.clock.fastForward(4000));
    const view = await atRest(trouble);
    return { ...view, hasNotice: view.hasNotice || isTurnedBack, isTurnedBack };
  }

  async function check(route: string, view: View, when: string): Promise<void> {
    const crashes = app.thrown.splice(0);
    const found = [...crashes, ...view.faults];
    if (view.spins && when !== 'unasked') found.push('spins for ever');
    if (!view.hasControl && when in TROUBLES) {
      await pressBack(page);
      if (!(await app.until(() => page.getByTestId(`route:${route}`).last().isHidden()))) found.push('offers no way on');
    }
    if (when === 'answered' && view.hasNotice && (await backend.log()).slice(-app.paths.size).every(({ status }) => status === 200)) {
      found.push('tells of a failure though it has its answers');
    }
    faults.push(...found.map(fault => `${route} ${fault} (${when})`));
    if (crashes.length > 0) await backend.rules().then(() => page.reload().then(started));
  }

  /** Presses the notice's button, which has to ask again. */
  async function tryAgain(route: string): Promise<View> {
    await backend.rules();
    app.forget();
    // A dialog may lie above it.
    await page
      .getByTestId(FAILURE_NOTICE)
      .filter({ visible: true })
      .last()
      .getByRole('button', { includeHidden: true })
      .dispatchEvent('click');
    if (!(await app.until(() => app.paths.size > 0))) faults.push(`${route} doesn't try again`);
    return atRest();
  }

  /** Without a spinner nothing shows that the app is still reading its reply. */
  async function onceTold<Seen extends View>(view: Seen, trouble: string): Promise<Seen> {
    if (trouble === 'empty' || tellsFailure(view) || (await asked()).length === 0) return view;
    await app.until(async () => tellsFailure((view = { ...view, ...(await app.look()) })), 1000);
    return view;
  }

  /** What the other tabs show, each at its place. Under a trouble, the screen is left on the tab that it opened with. */
  async function otherTabs(route: string, { tabs }: View, trouble?: string): Promise<Map<number, View>> {
    const views = new Map<number, View>();
    for (const [place, isChosen] of tabs.entries()) {
      if (isChosen) continue;
      await app.chooseTab(place);
      let view = await atRest(trouble);
      if (trouble) view = await onceTold(view, trouble);
      else if (view.hasNotice) view = await tryAgain(route);
      await check(`${route}'s tab ${place + 1}`, view, trouble && app.paths.size === 0 ? 'unasked' : (trouble ?? 'answered'));
      views.set(place, view);
    }
    if (trouble && views.size > 0) await app.chooseTab(Math.max(0, tabs.indexOf(true))).then(() => atRest(trouble));
    return views;
  }

  /** Leaves the screen before its answers come. Nothing of them may show over the one that is in front instead. */
  async function answerLate(route: string, params?: object): Promise<void> {
    const first = user.wayTo[stackOf(user, route)!];
    const ways = { 'covered by another': [user.quiet], closed: [...first, user.quiet] };
    const visits = Object.entries(ways).flatMap(([how, way]) => ['502', 'answered'].map(reply => ({ how, way, reply })));
    for (const { how, way, reply } of process.env.TROUBLES ? visits : visits.slice(0, 1)) {
      await backend.rules();
      await navigate(page, first);
      await app.settled();
      if (reply in TROUBLES) await backend.rules({ key: '*', times: 1000, ...TROUBLES[reply] });
      app.forget();
      await holdAnswers(page);
      await (params ? navigate(page, [route], params) : backend.open(route));
      // What a message fetches first lies under a loader, and nobody can leave it.
      const canBeLeft = await app.until(() => app.hasOpened(route), 1000);
      await app.settled();
      const isAsking = canBeLeft && app.paths.size > 0;
      await navigate(page, way);
      await app.until(() => page.getByTestId(`route:${user.quiet}`).last().isVisible());
      app.forget();
      const before = await app.look();
      await releaseAnswers(page);
      if (!isAsking) return;
      await app.settled();
      await page.waitForTimeout(100);
      const after = await app.look();
      const found = [
        ...app.thrown.splice(0),
        ...app.drawnSince(),
        ...(after.spins && !before.spins ? ['a spinner'] : []),
        ...onlyIn(after, before),
      ];
      if (found.length > 0) faults.push(`${route}, ${how}, still brings ${found.slice(0, 4).join(', ')} (late, ${reply})`);
      if (after.hasAlert) await page.getByRole('alertdialog').getByRole('button').last().click();
    }
  }

  /** A message to the home closes the screen, and asks before it takes entries away. Says whether it has closed. */
  async function checkEntries(): Promise<boolean> {
    const entered = await app.enterSomething();
    if (entered === undefined) return false;
    // It may have given way to another.
    const screen = await page.evaluate(
      home => {
        const { app } = window as any;
        const { name } = app('navigationRef').getCurrentRoute();
        app('openFromMessage')(home);
        return name as string;
      },
      (user === WORKER ? HOME : OFFICERS_HOME)[0],
    );
    const asks = (await app.look()).hasAlert;
    if (asks) await page.getByRole('alertdialog').getByRole('button').first().click();
    const holdsNothing = user.holdNothing.includes(screen);
    if (asks && holdsNothing) faults.push(`${screen} asks though nothing can be lost`);
    if (!asks && !holdsNothing) faults.push(`${screen} loses what is entered on it without a question (${entered})`);
    return !asks;
  }

  /** Where a screen has an arrow back, the phone's button has to lead back too. */
  async function checkWaysOut(route: string, params?: object): Promise<void> {
    const hasClosed = await checkEntries();
    if (hasClosed) await open(route, params);
    const { screen, hasArrow, isAnswered } = await app.pressBackButton();
    if (hasArrow && !isAnswered && !user.leadHome.includes(screen)) {
      faults.push(`${screen} has no useBackButton(), so the phone's button leads home`);
    }
  }

  /** The troubles come first: a true answer may stay on the phone and hide them. Who asks nothing is opened once. */
  async function visit(route: string, params?: object): Promise<void> {
    if (visits++ % ROUTES_PER_LATE_VISIT === 0) await answerLate(route, params);
    if (troubles.length === 0) return;
    const views: Record<string, View> = {};
    const tabs: Record<string, Map<number, View>> = {};
    let canTryAgain = false;
    for (const trouble of troubles) {
      const view = await open(route, params, trouble).then(opened => onceTold(opened, trouble));
      tabs[trouble] = await otherTabs(route, view, trouble);
      const keys = await asked();
      if (!params) faults.push(...keys.filter(key => SAVES.test(key)).map(key => `${route} saves with ${key}`));
      const asksNothing = keys.length === 0 && trouble === troubles[0];
      await check(route, view, asksNothing ? 'unasked' : trouble);
      if (asksNothing && params && view.texts.includes(nothingToShow)) faults.push(`${route} has nothing to show with its sample`);
      if (asksNothing) return checkWaysOut(route, params);
      views[trouble] = view;
      canTryAgain = trouble !== 'empty' && view.hasNotice && !view.isTurnedBack;
    }

    const answered = canTryAgain ? await tryAgain(route) : await open(route, params);
    await check(route, answered, 'answered');
    // Tabs that all tell of their failure need their answers only to be compared with their empty form.
    const needsAnswers = 'empty' in tabs || Object.values(tabs).some(seen => ![...seen.values()].every(tellsFailure));
    const answeredTabs = needsAnswers ? await otherTabs(route, answered) : [];
    for (const trouble of troubles.filter(one => one !== 'empty')) {
      faults.push(...misleads(views[trouble], answered, views.empty).map(fault => `${route} ${fault} (${trouble})`));
      for (const [place, answeredTab] of answeredTabs) {
        const failed = tabs[trouble].get(place);
        const found = failed ? misleads(failed, answeredTab, tabs.empty?.get(place)) : [];
        faults.push(...found.map(fault => `${route}'s tab ${place + 1} ${fault} (${trouble})`));
      }
    }
    await checkWaysOut(route, params);
    if (process.env.TROUBLES) console.log(`${user.name}'s ${route} met ${troubles.join(', ')}`);
  }

  async function leave(): Promise<void> {
    await backend.rules();
    expect.soft(faults).toEqual([]);
    if (user === WORKER) await navigate(page, HOME).then(() => logOut(page));
    else await page.evaluate(() => (window as any).app('resetUser')());
    await app.settled();
    expect(await leftOnPhone(page), 'left after the logout').toEqual([]);
  }

  return { visit, leave };
}

test.use({ viewport: { width: 320, height: 640 }, isNewPhone: true });

for (const user of [WORKER, SUPERVISOR]) {
  const routes = wantedOf(user.table).filter(route => user === SUPERVISOR || !isForSignedOut(route));
  for (let from = 0; from < routes.length; from += ROUTES_PER_SIGN_IN) {
    const some = routes.slice(from, from + ROUTES_PER_SIGN_IN);
    test(`the ${user.name}'s routes from ${some[0]} to ${some.at(-1)} open and meet trouble, in Hindi on a narrow phone`, async ({
      page,
      backend,
    }) => {
      test.setTimeout(test.info().timeout + some.length * 5000 * chosen.length);
      expect(
        some.filter(route => !stackOf(user, route)),
        'routes in a stack to which this journey knows no way',
      ).toEqual([]);
      const { visit, leave } = await tour(page, backend, user);

      for (const route of some.filter(route => !isInCentre(user, route))) await visit(route);
      await backend.rules();
      const samples = await user.samples(page);
      expect(
        Object.keys(samples).filter(route => !user.table.stacksOfRoute[route]),
        'samples of no route',
      ).toEqual([]);
      for (const route of some.filter(route => samples[route] || isInCentre(user, route))) await visit(route, samples[route] ?? {});
      await leave();
    });
  }
}

test('the routes of whoever is signed out open, and ask nothing', async ({ page, backend }) => {
  const app = await onlooker(page);
  await page.goto('/');
  await page.getByRole('button', { name: 'Anganwadi Worker' }).click();
  await passIntroduction(page, 'हिंदी');
  for (const route of wantedOf(workers).filter(isForSignedOut)) {
    await navigate(page, [route]);
    await expect(page.getByTestId(`route:${route}`)).toBeVisible();
    await app.settled();
    expect((await app.look()).faults).toEqual([]);
  }
  expect((await backend.log()).map(({ key }) => key).filter(key => !UNASKED.includes(key))).toEqual([]);
});
