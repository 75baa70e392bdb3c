import { columnWidth } from './columns';

test.each([2, 3, 4, 6, 7])('%i columns fit side by side in the numbers that a phone lays out with', columns => {
  let width = 0;
  for (let column = 0; column < columns; column += 1)
    width = Math.fround(width + Math.fround((360 * parseFloat(columnWidth(columns))) / 100));
  expect(width).toBeLessThanOrEqual(360);
  expect(width).toBeGreaterThan(359);
});
