import dayjs from 'dayjs';
import { measureFilter } from '../../core/forms/inputFilters';
import { OUT_OF_RANGE } from './definitions';
import { EMPTY, faultsOnLeaving, faultsOnProceeding, hasShrunk, isDoneForMonth, lastBefore, MISSING, monthsOld, ownNameIn } from './rules';

const today = dayjs('2026-07-15');
const { height: HEIGHT, weight: WEIGHT } = OUT_OF_RANGE;

test.each([
  [0, 'weight', '', '0.95', '', ''],
  [0, 'weight', '500', '0.94', '', WEIGHT],
  [0, 'height', '', '0.94', MISSING, ''],
  [72, 'weight', '60', '14', '', ''],
  [73, 'weight', '60', '14', HEIGHT, WEIGHT],
  [73, 'height', '76.2', '', '', ''],
  [undefined, 'height', '500', '', '', ''],
] as const)('at %s months, leaving the %s with %j cm and %j kg tells %j and %j', (months, left, height, weight, ofHeight, ofWeight) =>
  expect(faultsOnLeaving(left, { height, weight }, months, EMPTY)).toEqual({ height: ofHeight, weight: ofWeight }),
);

test('what PROCEED has found outlasts the field that the press leaves', () => {
  const values = { height: '82.22', weight: '.' };
  const found = faultsOnProceeding(values, 7, 'children_0m_6m');
  expect(faultsOnLeaving('weight', values, 7, found)).toEqual({ height: HEIGHT, weight: WEIGHT });
});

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

test.each([
  ['the latest', ['2026-06-12', '2026-07-14'], '2026-07-14'],
  ['none of the same day', ['2026-07-15', '2026-06-12', '2026-05-12'], '2026-06-12'],
  ['nothing at a first measurement', ['2026-07-15'], undefined],
])('a measurement of 15 July is compared with %s', (_, days, day) =>
  expect(
    lastBefore(
      '2026-07-15',
      days.map(data_entered_date => ({ data_entered_date })),
    )?.data_entered_date,
  ).toBe(day),
);

test('typing keeps two decimals and a point on its way, and the title is the bare name', () => {
  expect(['12.', '12.345', '7a', '-1', '005'].map(measureFilter)).toEqual(['12.', '12.34', '7', '', '5']);
  expect(['Rani d/o Mohan', 'Rani', undefined].map(ownNameIn)).toEqual(['Rani', 'Rani', '']);
});
