import { pinchedScale } from '../kit/MovableImage';
import { offerOf, shortDate } from './growth/rules';

test.each([
  [0, 1, 'correction'],
  ['0', '5', 'supervisorsEntry'],
  [2, 1, undefined],
])('a measurement with %s corrections, entered by role %s', (supervisor_entry_count, user_role, offer) =>
  expect(offerOf({ supervisor_entry_count, user_role })).toBe(offer),
);

test('September has four letters', () => expect(shortDate('2024-09-05')).toBe('05 Sept'));

test.each([
  [1, 400, 2],
  [1, 100, 1],
  [1, 700, 3],
  [2, 200, 2],
])('a picture at the scale %s, pinched with the fingers %s apart', (last, distance, scale) => expect(pinchedScale(last, distance)).toBe(scale));
