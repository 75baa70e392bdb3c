import { readdirSync } from 'node:fs';
import { screensOf } from '../core/feature';
import { initialsOf } from '../core/text/labels';
import { branchOf } from './branch';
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

test('no two features register the same screen', () => {
  const features = readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter(file => /^(?!core\/).*\/feature\.ts$/.test(file))
    .map(file => require(`../${file}`).default);

  expect(Object.keys(screensOf(features))).toContain('Login');
  expect(() => screensOf([...features, { screens: { Login: () => () => null } }])).toThrow('Login');
});
