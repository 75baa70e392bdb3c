/*
 * Pins down when the clock jumps over closed hours and when it stays put. The table starts from a
 * reset clock and the last test from a set one; both read the time only after `passOverRest` has
 * had its chance to move it.
 */
import { clock } from '../clock';
import { passOverRest, setClock } from './workingDay';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const timeInTheApp = () => {
  passOverRest();
  return clock.now().format('ddd HH:mm');
};

// Saturday 23:00 plus a day is a Sunday, so one more day is added and it opens on Monday.
test.each([
  ['Wed 07:00', '2026-07-15T07:00', 'Wed 10:00'],
  ['Wed 07:01', '2026-07-15T07:01', 'Wed 07:01'],
  ['Wed 22:00', '2026-07-15T22:00', 'Thu 10:00'],
  ['Sat 21:58', '2026-07-18T21:58', 'Sat 21:58'],
  ['Sat 23:00', '2026-07-18T23:00', 'Mon 10:00'],
  ['Sun 12:00', '2026-07-19T12:00', 'Mon 10:00'],
])('who tries the app at %s finds it open', (_, now, expected) => {
  clock.reset();
  jest.setSystemTime(new Date(now));
  expect(timeInTheApp()).toBe(expected);
});

test('a Sunday can be looked at, and the clock runs on from there without its nights', () => {
  setClock('2026-07-19T12:00');
  expect(timeInTheApp()).toBe('Sun 12:00');
  // Monday noon is working time, which ends the wish to see rest, so the midnight that follows is
  // skipped.
  jest.advanceTimersByTime(24 * 3_600_000);
  expect(timeInTheApp()).toBe('Mon 12:00');
  jest.advanceTimersByTime(12 * 3_600_000);
  expect(timeInTheApp()).toBe('Tue 10:00');
  setClock('next morning');
  expect(timeInTheApp()).toBe('Wed 10:00');
});
