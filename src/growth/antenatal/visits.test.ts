import dayjs from 'dayjs';
import { boundsOf, cleaned, faultOf, headOffer, holdsVisit, mayBeEntered, windowOf, type AncList } from './visits';

const DUE = ['26/03/2026', '09/04/2026', '16/07/2026', '10/09/2026'];
const listWith = (recorded: number, lmp = '2026-01-01'): AncList => ({
  lmp,
  anc_details: DUE.map((anc_due_date, place) => ({
    anc_no: place + 1,
    anc_due_date,
    ...(place < recorded && { anc_date: anc_due_date, height: '152 cm', weight: place === 0 ? '48.5 kg' : null }),
  })),
});

test.each([
  [0, '2026-01-01', '2026-09-27', 'firstVisit', [1]],
  [0, '01/01/2026', '2026-09-28', undefined, [1]],
  [0, '2026-01-01', '2026-09-29', undefined, []],
  [0, 'unknown', '2026-03-01', 'firstVisit', []],
  [1, '2026-01-01', '2026-04-08', 'chart', []],
  [1, '2026-01-01', '2026-04-09', 'chart', [2]],
  [1, '2026-01-01', '2026-09-20', 'chart', [2]],
])('with %i visits since %s, on %s the head offers %s and the cards %j', (recorded, lmp, day, offer, open) => {
  const list = listWith(recorded, lmp);
  expect(headOffer(list, dayjs(day))).toBe(offer);
  expect([1, 2, 3, 4].filter(number => mayBeEntered(list, number - 1, dayjs(day)))).toEqual(open);
});

test.each([
  [1, '2026-03-01', '01-01', '03-01'],
  [1, '2026-09-20', '01-01', '03-26'],
  [2, '2026-05-01', '04-09', '05-01'],
  [2, '2026-09-20', '04-09', '07-16'],
  [4, '2026-09-20', '09-10', '09-20'],
])('visit %i, entered on %s, lies from %s to %s', (number, day, from, to) => {
  const { first, last } = windowOf(listWith(number - 1), number, DUE[number - 1], '2026-01-01', dayjs(day));
  expect([first.format('MM-DD'), last.format('MM-DD')]).toEqual([from, to]);
});

test.each([
  [1, 'height', '76.2', ''],
  [1, 'height', '304.9', 'Cannot be more than 304.8 cm'],
  [1, 'hg', '4.9', 'Cannot be less than 5 g/dL'],
  [1, 'hg', '.', ''],
  [2, 'weight', '48', 'Cannot be less than 48.5 kg'],
  [2, 'weight', '100', ''],
  [3, 'weight', '29.9', 'Cannot be less than 30 kg'],
] as const)('visit %i with the %s %j tells %j', (number, measure, text, fault) =>
  expect(faultOf(text, boundsOf(listWith(number - 1), number)[measure])).toBe(fault),
);

test('typing drops opening zeros, signs and a second point', () =>
  expect(['0', '007', '1,5', '-20', '4.5.'].map(typed => cleaned(typed, '4.5'))).toEqual(['', '7', '15', '20', '4.5']));

test.each([
  [{}, true],
  [{ weight: 49 }, false],
  [{ hg: 11 }, false],
  [{ anc_date: '2026-03-25' }, false],
  [{ anc_no: 2 }, false],
])('a visit that differs by %j from the recorded one is held: %s', (difference, expected) =>
  expect(holdsVisit(listWith(1), { anc_no: 1, anc_date: '2026-03-26', height: 152, weight: 48.5, hg: null, ...difference })).toBe(expected),
);
