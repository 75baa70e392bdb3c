import dayjs from 'dayjs';
import { OUT_OF_RANGE } from './definitions';
import { cleaned, faultsOnLeaving, faultsOnProceeding, hasShrunk, isDoneForMonth, MISSING, monthsOld, titleOf } from './rules';

const today = dayjs('2026-07-15');
const { height: HEIGHT, weight: WEIGHT } = OUT_OF_RANGE;

test.each([
  [0, 'weight', '', '0.95', { weight: '' }],
  [0, 'weight', '500', '0.94', { weight: WEIGHT }],
  [0, 'height', '', '0.94', { height: MISSING }],
  [72, 'weight', '60', '14', { weight: '' }],
  [73, 'weight', '60', '14', { height: HEIGHT, weight: WEIGHT }],
  [73, 'height', '76.2', '', { height: '', weight: '' }],
  [undefined, 'height', '500', '', { height: '' }],
] as const)('at %s months, leaving the %s with %j cm and %j kg tells %j', (months, left, height, weight, faults) =>
  expect(faultsOnLeaving(left, { height, weight }, months)).toEqual(faults),
);

test.each([
  ['children_0m_6m', '2025-12-15', '82.21', '9', '', ''],
  ['children_0m_6m', '2025-12-15', '82.22', '9', HEIGHT, ''],
  ['children_0m_6m', '2026-07-01', '80', '', HEIGHT, MISSING],
  ['children_6m_3y', '2024-07-15', '100', '.', '', WEIGHT],
  ['children_6m_3y', '2027-01-01', '119.26', '29.96', '', WEIGHT],
  ['children_3y_6y', '2022-07-15', '100.', '15', '', ''],
  ['adolescent_girl', null, '304.81', '14.99', 'Cannot be more than 304.8 cm', 'Cannot be less than 15 kg'],
])('PROCEED for %s born %s with %j cm and %j kg', (type, dob, height, weight, ofHeight, ofWeight) =>
  expect(faultsOnProceeding({ height, weight }, monthsOld(dob, today), type)).toEqual({ height: ofHeight, weight: ofWeight }),
);

test.each([
  [{ date: '2026-07-01' }, true],
  [{ date: '', data_entered_date: '2026-07-01', child_sam_mam_type: 'mam' }, true],
  [{ date: '2026-07-01', child_sam_mam_type: 'sam' }, false],
  [{ date: '2026-07-01', underweight: 'severly underweight' }, false],
  [{ date: '2025-07-01' }, false],
  [{}, false],
])('after %j the month is done: %s', (reading, isDone) => expect(isDoneForMonth(reading, today)).toBe(isDone));

test.each([
  ['100', '99.5', false],
  ['99.5', 99.5, false],
  ['99.49', '99.5', true],
  ['50', null, false],
])('%s cm after %j is too little: %s', (height, before, refused) => expect(hasShrunk(height, { height: before })).toBe(refused));

test('typing keeps two decimals and a point on its way, and the title is the bare name', () => {
  expect(['12.', '12.345', '7a', '-1', '005'].map(cleaned)).toEqual(['12.', '12.34', '7', '', '5']);
  expect(['Rani d/o Mohan', 'Rani', undefined].map(titleOf)).toEqual(['Rani', 'Rani', '']);
});
