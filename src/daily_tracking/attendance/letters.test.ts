import { mark, onLatest, withLetter } from './letters';

test.each([
  ['A', 'M', true, 'MA'],
  ['AM', 'M', false, 'A'],
  ['H', 'A', true, 'AH'],
  ['AH', 'A', false, 'H'],
  [null, 'A', true, 'A'],
] as const)('%s with %s set to %s becomes %s', (amh_flag, letter, isOn, expected) =>
  expect(withLetter({ amh_flag }, letter, isOn).amh_flag).toBe(expected),
);

test('a child changed twice, from a row that is drawn late, is sent once, with all letters and behind the others', () => {
  const [ravi, rani] = [
    { beneficiary_id: 1, amh_flag: '' },
    { beneficiary_id: 2, amh_flag: '' },
  ];
  let marks = mark({ list: [ravi, rani], changes: [] }, ravi, 'A', true);
  marks = mark(marks, rani, 'A', true);
  marks = mark(marks, ravi, 'M', true);

  expect(marks.changes.map(({ beneficiary_id, amh_flag }) => [beneficiary_id, amh_flag])).toEqual([
    [2, 'A'],
    [1, 'MA'],
  ]);
  expect(marks.list.map(({ amh_flag }) => amh_flag)).toEqual(['MA', 'A']);
});

test.each([
  ['A', 'H', 'AH'],
  ['AH', 'A', 'A'],
  ['', 'AMH', 'H'],
])('letters %j on screen over the latest %j become %j; another child keeps her newer ones', (amh_flag, latest, expected) => {
  const other = { beneficiary_id: 2, amh_flag: 'MH' };
  const change = { beneficiary_id: 1, amh_flag };
  const marks = onLatest({ list: [change, { ...other, amh_flag: '' }], changes: [change] }, [{ ...change, amh_flag: latest }, other]);
  const changed = { ...change, amh_flag: expected };
  expect(marks).toEqual({ list: [changed, other], changes: [changed] });
});
