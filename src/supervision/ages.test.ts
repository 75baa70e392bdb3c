/*
 * Runs the three ways of counting an age over the same pairs of birth and visit days, so that
 * their differences stand side by side, then checks the age asked for at two other types of
 * beneficiary.
 */
import dayjs from 'dayjs';
import { askedAge, exactAge, roughAge } from './ages';

// Born on 31 January and seen on 1 March, the calendar gives 2 months. The exact age takes one
// off, since day 1 comes before day 31, and counts 1 day on from 28 February.
test.each([
  ['2026-03-25', '2026-05-05', '2 months', 2, '1 month 10 days'],
  ['2026-05-01', '2026-05-05', '4 days', 0, '4 days'],
  ['2026-04-30', '2026-05-01', '1 month', 1, '1 day'],
  ['2025-05-06', '2026-05-05', '12 months', 12, '11 months 29 days'],
  ['2025-05-05', '2026-05-05', '1 year', 12, '1 year 0 months'],
  ['2024-04-05', '2026-05-05', '2 years', 25, '2 years 1 month'],
  ['2026-01-31', '2026-03-01', '2 months', 2, '1 month 1 day'],
  ['2026-06-01', '2026-05-05', '0 days', 0, '0 days'],
  [null, '2026-05-05', '', undefined, ''],
])('born on %s and seen on %s', (dob, day, rough, months, exact) => {
  const today = dayjs(day);
  expect([roughAge(dob, today), askedAge(dob, 'children_6m_3y', today)?.value, exactAge(dob, today)]).toEqual([rough, months, exact]);
});

test.each([
  ['adolescent_girl', { value: 15, unit: 'years' }],
  ['lactating_mother', undefined],
])("the child's age at the home of a visited %s", (type, age) => expect(askedAge('2010-05-06', type, dayjs('2026-05-05'))).toEqual(age));
