import { readdirSync } from 'node:fs';
import { screensOf } from '../core/feature';
import { initialsOf } from '../core/text/labels';
import { branchOf } from './branch';
import workers from './routes.json';
import officers from './supervision/routes.json';
import { showsBar } from './tabBarRule';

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
  expect(
    showsBar({ route: { key: name, name }, options: { ...options, tabBarStyle: display && { display } } }, shown, true),
  ).toBe(expected),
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
