import { dayValue } from './dayValue';

test("a day doesn't begin with the value of the one before", () => {
  jest.useFakeTimers({ now: new Date('2026-07-15T21:00:00') });
  const counts = dayValue({ due: 0 });
  counts.set({ due: 20 });
  expect(counts.get()).toEqual({ due: 20 });
  jest.setSystemTime(new Date('2026-07-16T07:30:00'));
  expect(counts.get()).toEqual({ due: 0 });
});
