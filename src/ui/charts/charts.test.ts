import { shareOfBar } from '.';
import { arcsOf } from './arcs';
import { frameAfter, ticksOf, type Frame } from './plane';

test.each([
  [
    [3, 0, 1],
    [
      [0, 72],
      [74, 0],
      [74, 24],
    ],
  ],
  [
    [0, 5],
    [
      [0, 0],
      [0, 100],
    ],
  ],
  [
    [0, NaN],
    [
      [0, 0],
      [0, 0],
    ],
  ],
])('the values %j share a ring of 100 as %j', (values, arcs) =>
  expect(arcsOf(values, 100, 2).map(({ start, length }) => [start, length])).toEqual(arcs),
);

test.each([
  [150, 1],
  [-5, 0],
  ['33.335%', 0.33],
  [null, 0],
])('%j per cent fills %d of a bar', (percentage, part) => expect(shareOfBar(percentage)).toBe(part));

test.each([
  [14, 19, 6, 1, [14, 15, 16, 17, 18, 19]],
  [0, 1, 10, 1, [0, 1]],
  [0.25, 0.7, 4, 0, [0.3, 0.4, 0.5, 0.6, 0.7]],
  [-3, 22, 5, 0, [0, 5, 10, 15, 20]],
])('from %d to %d, about %i labels at least %d apart are %j', (from, to, count, step, ticks) =>
  expect(ticksOf([from, to], count, step)).toEqual(ticks),
);

test('a pinch keeps its middle in place, and neither it nor a drag leaves the chart', () => {
  const whole: Frame = { x: [0, 40], y: [10, 20] };
  const zoomed = frameAfter(whole, whole, { x: 0.5, y: 0, spread: 50 }, { x: 0.5, y: 0, spread: 100 });
  expect(zoomed).toEqual({ x: [10, 30], y: [10, 15] });
  expect(frameAfter(zoomed, whole, { x: 1, y: 0, spread: 0 }, { x: 0, y: 1, spread: 0 })).toEqual({ x: [20, 40], y: [10, 15] });
  expect(frameAfter(zoomed, whole, { x: 0, y: 0, spread: 100 }, { x: 0, y: 0, spread: 10 })).toEqual(whole);
});
