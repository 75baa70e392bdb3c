import { pinchedScale } from '../kit/MovableImage';
import { offerOf, shortDate } from './growth/rules';

test.each([
  [0, 1, 'correction'],
  ['0', '5', 'supervisorsEntry'],
  [2, 1, undefined],
])('a measurement with %s corrections, entered by role %s', (supervisor_entry_count, user_role, offer) =>
  expect(offerOf({ supervisor_entry_count, user_role })).toBe(offer),
);

test.each([
  ['2024-01-31', '31 Jan'],
  ['2024-12-05', '05 Dec'],
  [undefined, ''],
])('the day %s of a measurement is shown as "%s"', (date, shown) => expect(shortDate(date)).toBe(shown));

test.each([
  [1, 400, 2],
  [1, 100, 1],
  [1, 700, 3],
  [2, 200, 2],
])('a picture at the scale %s, pinched with the fingers %s apart', (last, distance, scale) =>
  expect(pinchedScale(last, distance)).toBe(scale),
);
