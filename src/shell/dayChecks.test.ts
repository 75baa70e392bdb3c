/*
 * Pins the seconds at which the night block starts and ends, and the day comparison of the clock
 * check.
 */
import { clockIsWrong, isNightBlocked } from './dayChecks';

test.each([
  ['21:59:55', false],
  ['21:59:56', true],
  ['00:00:00', true],
  ['07:00:00', true],
  ['07:00:01', false],
  ['12:00:00', false],
])('at %s blocked is %s', (time, blocked) => expect(isNightBlocked(time)).toBe(blocked));

// The phone stands one second past midnight; months count from 0, so 11 is December.
test.each([
  ['2026-12-26 23:59:59', false],
  ['2026-12-27 00:00:00', true],
  ['', true],
])('on 26 December a server date of "%s" makes the clock wrong: %s', (data, wrong) =>
  expect(clockIsWrong({ message: 'OK', code: 20001, status_code: 200, data }, new Date(2026, 11, 26, 0, 0, 1))).toBe(wrong),
);
