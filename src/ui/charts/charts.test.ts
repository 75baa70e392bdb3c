import { getTensDecimal } from '.';
import { arcsOf } from './arcs';

test.each([
  [[3, 0, 1], [[0, 72], [74, 0], [74, 24]]],
  [[0, 5], [[0, 0], [0, 100]]],
  [[0, NaN], [[0, 0], [0, 0]]],
])('the values %j share a ring of 100 as %j', (values, arcs) =>
  expect(arcsOf(values, 100, 2).map(({ start, length }) => [start, length])).toEqual(arcs),
);

test.each([
  [150, 1],
  [-5, 0],
  ['33.335%', 0.33],
  [null, 0],
])('%j per cent fills %d of a bar', (percentage, part) => expect(getTensDecimal(percentage)).toBe(part));
