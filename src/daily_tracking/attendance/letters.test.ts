import { mark, withLetter } from './letters';

test.each([
  ['A', 'M', true, 'MA'],
  ['AM', 'M', false, 'A'],
  ['H', 'A', true, 'AH'],
  ['AH', 'A', false, 'H'],
  [null, 'A', true, 'A'],
] as const)('%s with %s set to %s becomes %s', (amh_flag, letter, isOn, expected) =>
  expect(withLetter({ amh_flag }, letter, isOn).amh_flag).toBe(expected),
);

test('a child changed twice is sent once, with its latest letters and behind the others', () => {
  const [ravi, rani] = [{ beneficiary_id: 1, amh_flag: '' }, { beneficiary_id: 2, amh_flag: '' }];
  let marks = mark({ list: [ravi, rani], changes: [] }, ravi, 'A', true);
  marks = mark(marks, marks.list[1], 'A', true);
  marks = mark(marks, marks.list[0], 'M', true);

  expect(marks.changes.map(({ beneficiary_id, amh_flag }) => [beneficiary_id, amh_flag])).toEqual([
    [2, 'A'],
    [1, 'MA'],
  ]);
  expect(marks.list.map(({ amh_flag }) => amh_flag)).toEqual(['MA', 'A']);
});
