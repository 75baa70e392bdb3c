import dayjs from 'dayjs';
import type { StockSettingRow } from '../core/store/userSlice';
import type { ListRecord } from '../storage/cache/lists';
import { withEntries } from '../storage/cache/rationEntries';
import { searchedFirst } from './distribution/search';
import { rationEntryOf, type Choice } from './entry';
import { daysInPicker, daysInSheet, isOffered, isPeriodOver, packetsOffered, type Terms } from './row';
import { asQuantity, earliestReceipt, receivedCounts } from './stock/receipt';
import { stockFigures } from './stock/register';

const TODAY = '2026-07-15';
const stock = (beneficiary_category: string, hcm_qty_per_day: number, more = {}) =>
  ({
    beneficiary_category,
    hcm_qty_per_day,
    thr_max_qty_per_beneficiary: 3,
    hcm_is_not_applicable: 0,
    thr_is_not_applicable: 0,
    ...more,
  }) as StockSettingRow;
const setting = [
  stock('pregnant_woman', 120),
  stock('children_6m_3y', 0, { hcm_is_not_applicable: 1 }),
  stock('children_3y_6y', 100),
  stock('sam_children', 150, { thr_is_not_applicable: '1' }),
  stock('underweight_children', 130),
];
const terms: Terms = {
  category: 'children_3y_6y',
  today: TODAY,
  setting,
  stockTypeOf: id => (id === 9 ? 'underweight_children' : undefined),
};
const MEAL: Choice = { kind: 'hcm' };
const ration = (days: number, packets = 1): Choice => ({ kind: 'thr', days: `${days}`, packets });
const entry = (row: object, choice: Choice, more = {}) =>
  rationEntryOf({ beneficiary_id: 1, ...row }, choice, { ...terms, checksFaces: true, hcmType: 'Cooked Meal', ...more });

test.each([
  [{ total_snp: 14 }, MEAL, {}, { enableThrHcm: true, disable15daysThr: false, pkt: 100, hcm_unit: 'grams', mobileModifiedToday: '' }],
  [
    { total_snp: '15', last_hcm: '4', last_thr: 7 },
    MEAL,
    {},
    { enableThrHcm: false, disable15daysThr: true, last_hcm: 5, last_thr: 0, last_snp: 5 },
  ],
  [
    { total_snp: 16, last_thr: '7' },
    ration(7, 2),
    {},
    { disableThr: false, disable15daysThr: true, last_thr: 14, pkt: 2, hcm_unit: 'packets' },
  ],
  [
    { total_snp: 23, thr_provided: 7 },
    MEAL,
    { hcmType: undefined },
    { disableThr: true, disable15daysThr: false, thr_provided: 0, pkt: 100, hcm_unit: 'packets' },
  ],
  [{ stock_beneficiary_type: 'sam_children' }, MEAL, {}, { stock_beneficiary_type: 'sam_children', pkt: 150 }],
  [{ stock_beneficiary_type: 'sam_children' }, ration(7), {}, { stock_beneficiary_type: 'children_3y_6y' }],
  [{ stock_beneficiary_type: 'sam_children', beneficiary_id: 9 }, MEAL, {}, { stock_beneficiary_type: 'underweight_children', pkt: 130 }],
  [
    { stock_beneficiary_type: 'sam_children' },
    MEAL,
    { category: 'pregnant_woman' },
    { stock_beneficiary_type: 'pregnant_woman', pkt: 120 },
  ],
  [{ receiver_name: 'Ramesh' }, MEAL, {}, { thr_received_by: '', receiver_name: '', receiver_pin: '' }],
  [{}, MEAL, { checksFaces: false }, { mobileModifiedToday: 'Y', mobileModifiedDate: TODAY }],
])('the entry of %j given %j %j', (row, choice, more, fields) => expect(entry(row, choice, more)).toMatchObject(fields));

test('an entry carries all of the row but its faces', () => {
  const sent = entry({ village: 'Bhawanipur', beneficary_local_path: 'a', nominee_vector_data: 'b', profile_self_photo_path: 'c' }, MEAL);
  expect(sent.village).toBe('Bhawanipur');
  expect(Object.keys(sent).filter(field => /path|vector/.test(field))).toEqual([]);
});

test('three days without a network add up, and a list that comes on the fourth counts them once', () => {
  const fetched = [
    {
      beneficiary_id: 1,
      total_snp: '1',
      total_hcm: '1',
      last_hcm: 1,
      beneficary_local_path: 'a.jpg',
      stock_beneficiary_type: 'sam_children',
    },
  ];
  let rows: Record<string, unknown>[] = fetched;
  const entries = [ration(15, 2), MEAL, ration(7)].map((choice, at) => {
    const today = `2026-07-1${at}`;
    const saved = entry(rows[0], choice, { today });
    rows = withEntries(rows, [saved], today);
    return saved;
  });

  const after = { total_snp: 24, total_thr: 22, last_thr: 22, last_hcm: 2, total_thr_pkt: 3, disableThr: true };
  expect(rows[0]).toMatchObject({ ...after, thr_provided: '7', beneficary_local_path: 'a.jpg', stock_beneficiary_type: 'sam_children' });
  expect(rows[0]).not.toHaveProperty('thr_selected');
  const [again] = withEntries(fetched, [...entries, ...entries].reverse(), '2026-07-13');
  expect(again).toMatchObject(after);
  expect(again.thr_provided).toBeUndefined();
  expect(withEntries(fetched, entries, '2026-08-01')).toBe(fetched);
});

const listed = (row: ListRecord) => ({ ...row, beneficiary_id: 1 });

test.each([
  [{ total_snp: 24 }, {}, true, true],
  [{ total_snp: '25' }, {}, true, false],
  [{ total_snp: '30' }, {}, false, false],
  [{ total_snp: 41 }, {}, false, false],
  [{ limitReached: true }, {}, false, false],
  [{ disableThr: true }, {}, true, false],
  [{ last_data_entered_date: TODAY }, {}, false, false],
  [{ last_data_entered_date: '2026-07-14' }, { category: 'children_6m_3y' }, false, true],
  [{ stock_beneficiary_type: 'sam_children' }, { category: 'children_6m_3y' }, true, true],
] as const)('%j %j is offered a meal: %s, a ration: %s', (row, more, meal, thr) =>
  expect([isOffered(listed(row), 'hcm', { ...terms, ...more }), isOffered(listed(row), 'thr', { ...terms, ...more })]).toEqual([meal, thr]),
);

test.each([
  [{ total_snp: 5 }, [7, 15, 25], [7, 15, 25]],
  [{ total_snp: 6 }, [7, 15], [7, 15, 25]],
  [{ total_snp: 15, total_thr: '7' }, [7, 15], [7, 15]],
  [{ total_snp: '16' }, [7], [7, 25]],
  [{ total_snp: 23, last_thr: 7 }, [7], [7]],
  [{ total_snp: 24 }, [], [25]],
  [{ disableThr: 'true' }, [25], [7, 15, 25]],
  [{ last_data_entered_date: TODAY }, [], []],
])('%j is offered the days %j in the sheet and %j in the picker', (row, sheet, picker) =>
  expect([daysInSheet(listed(row), TODAY), daysInPicker(listed(row), TODAY)]).toEqual([sheet, picker]),
);

test('the packets are those left of the allowance', () =>
  expect([undefined, '1', 5].map(total_thr_pkt => packetsOffered(listed({ total_thr_pkt }), terms))).toEqual([
    [0, 1, 2, 3],
    [0, 1, 2],
    [0],
  ]));

test.each([
  [{ enrollment_number: '1', eligibility_expiry_date: TODAY }, true],
  [{ enrollment_number: '1', eligibility_expiry_date: '2026-07-16', ls_verification_date: '2026-01-01' }, false],
  [{ eligibility_expiry_date: TODAY, ls_verification_date: '2026-06-15' }, false],
  [{ eligibility_expiry_date: '2026-09-01', ls_verification_date: '2026-06-14 18:00:00' }, true],
  [{ ls_verification_date: '2026-01-01' }, false],
  [{ eligibility_expiry_date: '2026-01-01' }, false],
  [{ enrollment_number: '1', eligibility_expiry_date: TODAY, registration_mode: 'AADHAAR' }, false],
  [{ enrollment_number: '1', eligibility_expiry_date: TODAY, aadhar_verified: 'verified_success' }, false],
])('without Aadhaar and with %j the period is over: %s', (row, isOver) =>
  expect(isPeriodOver(listed({ registration_mode: 'NON_AADHAAR', ...row }), TODAY)).toBe(isOver),
);

test('the search brings the names that start with it forward, and hides nobody', () => {
  const rows = [{ name: 'Sara' }, { name: 'rani' }, {}, { name: 'Radha' }].map(listed);
  expect([' RA', ''].map(text => searchedFirst(rows, text).map(({ name }) => name))).toEqual([
    ['rani', 'Radha', 'Sara', undefined],
    [undefined, 'Radha', 'rani', 'Sara'],
  ]);
});

describe('stock', () => {
  test('meals are sent in grams, and not at all where packets would become nothing', () => {
    const kind = { title: '', unit: 'Packets', snp_type: 'hcm' } as const;
    expect(Object.values(receivedCounts({ pw: '5', ch_6m_3y: '0' }, kind, setting)!)).toEqual([600, 0, 0, 0, 0, 0, 0]);
    expect(receivedCounts({ pw: '5', lm: '1' }, kind, setting)).toBeUndefined();
    expect(receivedCounts({ lm: '5' }, { ...kind, unit: 'grams' }, setting)).toMatchObject({ lm_rec_count: 5 });
  });

  test('what is typed, and how far back a receipt goes', () => {
    expect(['007', '00', '1a-2', ''].map(asQuantity)).toEqual(['7', '0', '12', '']);
    expect(['2025-01-31', '2024-04-20'].map(day => earliestReceipt(dayjs(day)).format('YYYY-MM-DD'))).toEqual(['2024-12-01', '2024-04-01']);
  });

  test('nothing received is a dash in a category and 0 in the total', () => {
    const register = {
      pw: { thr_pw_req_count: 0, thr_pw_rec_count: '0', thr_pw_dis_count: 2 },
      total: { thr_total_req: null, thr_total_rec: 0, thr_total_dis: 2 },
    };
    expect([stockFigures(register, 'pw', 'thr'), stockFigures(register, 'total', 'thr')]).toEqual([
      ['0', '-', '2'],
      ['-', '0', '2'],
    ]);
  });
});
