import dayjs from 'dayjs';
import { longAge } from './people';
import { actionOf, isHerAadhaar, isUnverified, transferBody, verifiedMarks } from './transfer/candidates';

test.each([
  ['children_0m_6m', { dob: '2026-06-16' }, '0 month'],
  ['children_0m_6m', { dob: '2026-02-15' }, '5 months'],
  ['children_6m_3y', { dob: '2025-07-15' }, '1 year'],
  ['children_6m_3y', { dob: '2025-06-15' }, '1 year 1 month'],
  ['children_3y_6y', { dob: '2023-07-15' }, '3 years 0 month'],
  ['children_6m_3y', { yob: 2024 }, '2 years 6 months'],
  ['lactating_mother', { dob: '1999-03-15' }, '27 Years'],
  ['lactating_mother', { dob: null }, ''],
])('%s born %j is "%s"', (beneficiary_type, birth, age) => expect(longAge({ beneficiary_type, ...birth }, dayjs('2026-07-15'))).toBe(age));

test.each([
  ['verified_success', 'verified', 'Migrate', false, [true, true]],
  ['verified_success', 'not_verified', 'Verify & migrate', false, [true, false]],
  ['migrated', 'migrated', 'In progress', false, [true, true]],
  ['verified', 'verified', undefined, false, [false, true]],
  ['not_verified', 'verified', undefined, true, [false, true]],
  ['verified_error', 'not_verified', undefined, true, [false, false]],
  ['verify_pending', 'not_verified', undefined, false, [false, false]],
])('Aadhaar %s, mobile %s: action %s, unverified %s', (aadhar_verified, mobile_verified, action, unverified, ticks) => {
  const states = { aadhar_verified, mobile_verified };
  expect([actionOf(states), isUnverified(states), Object.values(verifiedMarks(states))]).toEqual([action, unverified, ticks]);
});

test.each([
  [123456789012, '123456789012', true],
  ['123456789012', '000000009012', false],
  [null, '', false],
])('the number %s against %s is %s', (aadhar_number, typed, matches) => expect(isHerAadhaar({ aadhar_number }, typed)).toBe(matches));

test('a transfer names both centres, and the signed-in worker for the new one', () => {
  const place = (n: number) => ({
    awc_id: n,
    state_id: n + 1,
    district_id: n + 2,
    project_id: n + 3,
    sector_id: n + 4,
    awc_code: `c${n}`,
    awc_name: `n${n}`,
  });
  const candidate = {
    id: 7,
    beneficiary_id: 8,
    beneficiary_type: 'pregnant_woman',
    name: 'Rani',
    lmp: '2026-03-01',
    aww_id: 5,
    ...place(10),
  };
  expect(transferBody(candidate, place(20), 6)).toEqual({
    ...{ b_id: 7, b_type: 'pregnant_woman', name: 'Rani', lmp: '2026-03-01' },
    ...{ fawc_id: 10, faww_id: 5, fstate_id: 11, fdistrict_id: 12, fproject_id: 13, fsector_id: 14, fawc_code: 'c10', fawc_name: 'n10' },
    ...{ tawc_id: 20, taww_id: 6, tstate_id: 21, tdistrict_id: 22, tproject_id: 23, tsector_id: 24, tawc_code: 'c20', tawc_name: 'n20' },
  });
});
