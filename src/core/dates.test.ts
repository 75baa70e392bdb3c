import { calculateAge, FormataStringData, getyearMonths, isDateDD } from './dates';
import { resetTimer, setNewTimer } from './otpCountdown';

beforeEach(() => jest.useFakeTimers({ now: new Date('2024-03-31T10:00:00') }));
afterEach(() => jest.useRealTimers());

test.each([
  ['', true],
  ['1/1/2024', true],
  ['01-01-2024', true],
  ['31/02/2021', true],
  ['32/01/2024', false],
  ['1/13/2024', false],
  ['01/01/24', false],
])('%j is written like a date: %s', (text, expected) => {
  expect(isDateDD(text)).toBe(expected);
});

test.each([
  ['1/12/2024', '2024-12-01'],
  ['', ''],
])('%j goes out as %j', (text, expected) => expect(FormataStringData(text)).toBe(expected));

test.each([
  ['2024-04-01', undefined],
  ['2023-02-30', undefined],
  ['2023-2-3', undefined],
  ['2024-03-31', '0 days'],
  ['2024-03-30', '1 day'],
  ['2024-02-29', '1 month'],
  ['2023-03-31', '1 year'],
  ['2021-12-31', '2 years 3 months'],
  ['2023-02-28', '1 year 1 month'],
])('born on %s is %s old', (dob, expected) => expect(calculateAge(dob)).toBe(expected));

test.each([
  ['2024-03-10', '0M'],
  ['2023-04-01', '11M'],
  ['2022-03-31', '2Y'],
  ['2021-09-30T00:00:00', '2Y 6M'],
  ['2024-05-01', ''],
  ['soon', ''],
  [undefined, ''],
])('born on %s, the short age is %j', (dob, age) => expect(getyearMonths(dob)).toBe(age));

test.each([
  ['another app was in front for four minutes', 240_000, '01:38'],
  ['another app was in front for long', 3_600_000, '00:00'],
  ['the clock was set back by an hour', -3_600_000, '04:58'],
])('after %s, the OTP countdown reads on from its start', (_, passed, time) => {
  const report = jest.fn();
  setNewTimer(report);
  jest.advanceTimersByTime(1200);
  jest.setSystemTime(Date.now() + passed);
  jest.advanceTimersByTime(1200);
  expect(report).toHaveBeenLastCalledWith(time);
  resetTimer(report);
});

test('a new OTP countdown takes over from the one that runs', () => {
  const first = jest.fn();
  const second = jest.fn();
  setNewTimer(first);
  jest.advanceTimersByTime(1200);
  expect(first.mock.calls).toEqual([['05:00'], ['04:59']]);

  setNewTimer(second);
  jest.advanceTimersByTime(360_000);
  expect(first).toHaveBeenCalledTimes(2);
  expect(second).toHaveBeenLastCalledWith('00:00');
  expect(jest.getTimerCount()).toBe(0);

  setNewTimer(first);
  resetTimer(first);
  expect(first).toHaveBeenLastCalledWith('00:00');
  expect(jest.getTimerCount()).toBe(0);
});
