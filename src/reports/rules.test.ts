import dayjs from 'dayjs';
import { latestReportDay, monthOf, pickerDays } from './month';
import { getMalnutritionalColors } from './names/lists';
import { registersOf } from './registers/slots';
import { countIn } from './slice';

test.each([
  ['2026-01-05', '11', '2025', '2025-03-05'],
  ['2026-01-06', '12', '2025', '2025-03-06'],
  ['2026-02-01', '12', '2025', '2025-04-01'],
  ['2026-03-31', '02', '2026', '2025-05-31'],
  ['2026-12-31', '11', '2026', '2026-02-28'],
])('on %s the newest report is that of %s/%s, and the picker begins on %s', (today, month, year, first) => {
  expect(monthOf(latestReportDay(dayjs(today)))).toEqual({ month, year });
  expect(monthOf(pickerDays(dayjs(today)).last)).toEqual({ month, year });
  expect(pickerDays(dayjs(today)).first.format('YYYY-MM-DD')).toBe(first);
});

test.each([
  [{}, '–'],
  [{ isSuccess: false, fault: 'Network is not reachable.' }, '–'],
  [{ isSuccess: false, 0: { sam: 4 } }, 0],
  [{ isSuccess: true }, ''],
  [{ isSuccess: true, 0: { sam: null } }, ''],
  [{ isSuccess: true, 0: { sam: 0 } }, 0],
  [{ isSuccess: true, 0: { sam: '4' } }, '4'],
])('a count of %j shows as %j', (result, shown) => expect(countIn(result, '0', 'sam')).toBe(shown));

test.each([
  ['sam, now normal', '#2BCA3C'],
  ['severly underweight', '#E31217'],
  ['moderately overweight', '#F58634'],
  ['obese', 'blue'],
  ['SAM', '#000000'],
])('the status "%s" is %s', (status, color) => expect(getMalnutritionalColors(status)).toBe(color));

test("a register is known by its slot's number, and the last record of a slot counts", () => {
  const listed = ['register-6', 'register-11', 'register', '../x-8', 'register-10'].map(report_type => ({
    report_type,
    status: 'pending',
  }));
  const registers = registersOf([...listed, { report_type: 'register-10', status: 'complete' }]);
  expect(registers).toHaveLength(9);
  expect(registers.filter(({ status }) => status !== 'no_data').map(({ name, status }) => [name, status])).toEqual([
    ['Home Visits', 'pending'],
    ['Growth Record of Children', 'complete'],
  ]);
});
