import { act, renderHook } from '@testing-library/react-native';
import { Api, postSealed } from '../../core/request';
import { showError } from '../../core/toast';
import { getAge, lookOf } from './history';
import { bandLegend, mayShowMarker, rangeOf, readSeries } from './reply';
import { useChildCharts } from './useChildCharts';

jest.mock('../../core/request', () => ({ ...jest.requireActual('../../core/request'), postSealed: jest.fn() }));
jest.mock('../../core/toast');

test.each([
  ['underweight', 'severly underweight', '#E31217'],
  ['underweight', 'moderately overweight', '#F58634'],
  ['wasted', 'sam', '#E31217'],
  ['wasted', 'obese overweight', 'brown'],
  ['stunted', 'obese overweight', 'blue'],
  ['stunted', 'Normal', 'black'],
  ['stunted', null, 'black'],
] as const)('%s %j is %s', (status, word, color) =>
  expect(lookOf(status, word)).toEqual({ color, text: color === 'black' ? 'No Ref Data Found' : word }),
);

test('the age at a measurement', () =>
  expect(['2024-12-31', '2025-01-01', '2025-02-01', '2026-01-01', null].map(day => getAge('2024-01-01', day))).toEqual([
    '11M',
    '1Y',
    '1Y 1M',
    '2Y 0M',
    '',
  ]));

test('a series is read from numbers and texts alike, without the points that are neither', () => {
  const values = [
    { x: '12', y: '3.5 kg' },
    { x: 13, y: 0 },
    { x: 'none', y: 1 },
    { x: 14, y: null },
  ];
  expect(readSeries({ values, config: { color: 'red', drawCircles: 'false', drawFilled: 'true', fillAlpha: '255' } })).toEqual({
    points: [
      { x: 12, y: 3.5 },
      { x: 13, y: 0 },
    ],
    color: 'red',
    lineWidth: 1,
    fill: { color: 'red', opacity: 1 },
  });
});

test.each([
  [{ axisMinimum: '0', axisMaximum: '40' }, [0, 40]],
  [{ axisMinimum: 0, axisMaximum: '' }, [14, 19]],
  [null, [14, 19]],
])('the bounds %j give %j', (given, range) => expect(rangeOf(given, [14, 19])).toEqual(range));

test("the child's own line has no legend entry, and only it shows values", () => {
  const lines = (last: string) =>
    ['A', 'B', 'C', last].map((label, y) => ({ label, values: [{ x: 1.04, y }], config: y === 0 ? { label: 'Top' } : {} }));
  expect(bandLegend(lines('Line 4')).map(({ label }) => label)).toEqual(['C', 'B', 'Top']);
  expect([3, 2].map(y => mayShowMarker(lines('Line 4'), { x: 1.04, y }))).toEqual([true, false]);
  expect(mayShowMarker(lines('D'), { x: 1.04, y: 3 })).toBe(false);
});

test('the poll waits after each reply, and ends with the switch, a failure or the screen', async () => {
  jest.useFakeTimers();
  const post = jest.mocked(postSealed).mockResolvedValue({ error: false, data: { data: { status: 'pending' } } } as never);
  const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
  const { result, rerender, unmount } = renderHook((isFull: boolean) => useChildCharts({ id: 1 }, isFull), { initialProps: false });
  await pass(5999);
  expect(post).toHaveBeenCalledTimes(2);

  post.mockClear().mockResolvedValueOnce({ error: true, data: { message: 'Refused' } } as never);
  rerender(true);
  await pass(9000);
  expect(post.mock.calls.map(([url]) => url)).toEqual([Api.CHILD_GROWTH_HISTORY]);
  expect([result.current, jest.mocked(showError).mock.calls]).toEqual([[], [['Refused']]]);

  rerender(false);
  await pass(1);
  unmount();
  await pass(9000);
  expect(post).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});
