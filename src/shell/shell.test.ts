import { initialsOf } from '../core/text/labels';
import { branchOf } from './branch';
import routes from './routes.json';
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

test('no stack holds a route twice', () => {
  const { allFiveTabs, allTabsButMore, home, beneficiaries, dailyTracking, homeVisits, more, worker, signedOut } = routes;
  const tabs = [home, beneficiaries, dailyTracking, homeVisits].map(own => [...own, ...allFiveTabs, ...allTabsButMore]);
  for (const names of [...tabs, [...more, ...allFiveTabs], worker, signedOut]) {
    expect(names.filter((name, place) => names.indexOf(name) !== place)).toEqual([]);
  }
});
