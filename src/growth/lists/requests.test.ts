import dayjs from 'dayjs';
import { reportDateOf } from './requests';

test.each([
  [0, { month: 12, year: 2023 }, 'December 2023'],
  [0, undefined, 'December 2025'],
  [1, undefined, 'January 2026'],
] as const)('the list of month %s with filter %j is headed %s', (month, filter, expected) =>
  expect(reportDateOf(month, filter, dayjs('2026-01-31'))).toBe(expected),
);
