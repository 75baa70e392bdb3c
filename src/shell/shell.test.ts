import { readdirSync } from 'node:fs';
import { destinationOf, MENU_OF_LIST } from '../beneficiaries';
import { SCREEN_OF_TYPE } from '../core/constants/beneficiaryLists';
import { screensOf } from '../core/feature';
import { initialsOf } from '../core/text/labels';
import { branchOf } from './branch';
import { routesIn } from './routes';
import workers from './routes.json';
import officers from './supervision/routes.json';
import { showsBar } from './tabBarRule';

// The phone's own half of it can't be loaded here.
jest.mock('../platform/push', () => ({}));

test.each([
  ['nobody', { isLogin: false, role: '', roles: [] }, 'signedOut'],
  ['a worker', { isLogin: true, role: 'AWW', roles: [] }, 'worker'],
  ['a role in small letters', { isLogin: true, role: 'aww', roles: [] }, 'supervision'],
  ['several roles, none chosen', { isLogin: true, role: '', roles: ['AWW', 'SECTOR_LEVEL_USER'] }, 'roleChoice'],
  ['a session that has not been read yet', { isLogin: true, role: '', roles: [] }, 'waiting'],
])('%s sees the right branch', (_, state, branch) => expect(branchOf(state)).toBe(branch));

const options = { label: '', icon: 'home', firstScreen: '' } as const;
test.each([
  ['Home', 'Home', undefined, true],
  ['Home', 'PreHome', undefined, true],
  ['Home', 'BeneficiaryList', undefined, false],
  ['Home', 'BeneficiaryList', 'flex', true],
  ['More', 'NewMore', undefined, false],
  ['DailyActivity', 'DataSync', undefined, true],
] as const)('the tab %s on %s with style %s shows the bar: %s', (name, shown, display, expected) =>
  expect(showsBar({ route: { key: name, name }, options: { ...options, tabBarStyle: display && { display } } }, shown, true)).toBe(
    expected,
  ),
);

test('without a state of the day the tracker keeps the worker: no bar leads away', () =>
  expect(showsBar({ route: { key: 'x', name: 'DailyActivity' }, options }, 'DailyTracking', false)).toBe(false));

test.each([
  ['Alpha Beta Gamma', 'AG'],
  ['sunita', 'S'],
  ['', ''],
])('the initials of "%s" are "%s"', (name, initials) => expect(initialsOf(name)).toBe(initials));

const features = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .filter(file => /^(?!core\/).*\/feature\.ts$/.test(file))
  .map(file => require(`../${file}`).default);

test('no two features register the same screen', () =>
  expect(() => screensOf([...features, { screens: { Login: () => () => null } }])).toThrow('Login'));

test('every route has a screen, and every screen a route', () => {
  const routed = [workers, officers].flatMap(({ stacksOfRoute, screenOfRoute }) =>
    Object.keys(stacksOfRoute).map(route => (screenOfRoute as Record<string, string>)[route] ?? route),
  );
  const registered = Object.keys(screensOf(features));
  const shellsOwn = ['AuthScreen', 'SSTabScreen'];
  expect(routed.filter(screen => !registered.includes(screen) && !shellsOwn.includes(screen))).toEqual([]);
  // The choice of a role is a branch of the router, and stands in no table.
  expect(registered.filter(screen => !routed.includes(screen))).toEqual(['UserRole']);
});

// More leads to profiles and lists, in its own stack and above the tabs. A name that neither holds is a dead button.
test('what a beneficiary’s menu opens, and each category’s forms, open from the More tab too', () => {
  const forms = Object.values(SCREEN_OF_TYPE).flatMap(screen => [screen, `${screen}2`]);
  const guidedForms = routesIn('allFiveTabs', 'allTabsButMore').filter(route => route.endsWith('New'));
  const ofMenus = Object.entries(MENU_OF_LIST).flatMap(([screenName, entries]) =>
    entries.flatMap(entry => destinationOf(entry, { item: {}, screenName })?.route ?? []),
  );
  const served = routesIn('worker', 'more', 'allFiveTabs');
  expect([...forms, ...guidedForms, ...ofMenus].filter(route => !served.includes(route))).toEqual([]);
});

// A message opens a register's list in whichever tab is in front, and the list offers a new registration.
test('a registration finds its whole road in every tab', () => {
  const road = ['withAadhaar', 'withoutAadhaar', 'guided'].flatMap(part =>
    Object.keys(require(`../registration/${part}/feature`).default.screens),
  );
  const served = routesIn('worker', 'allFiveTabs');
  // Nothing leads to the first, and only a tile of the home to the second.
  expect(routesIn('home', 'allTabsButMore').filter(route => road.includes(route) && !served.includes(route))).toEqual([
    'AadhaarDataFetch',
    'VerificationBySupervisor',
  ]);
});
