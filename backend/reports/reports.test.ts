/*
 * Checks that the monthly reports agree with each other and with what was recorded. The first test
 * adds up the listed names and compares the sum with the card and the details; the others follow
 * single events into their month, provoke refusals and read the text of finished registers. Those
 * that need a closed July record their data first and then move the backend's clock to August.
 */
import type { EndpointKey } from '../../src/core/endpoints';
import { samplePerson } from '../data/beneficiaries';
import { STOCK_CATEGORIES } from '../data/stock';
import { backendForTests } from '../testing';

const backend = backendForTests();

/**
 * The body of a report request. The month is two digits as text, and the centre is the worker's
 * own.
 */
const of = (month: string) => ({ awc_id: 1001, month, year: '2026' });
/**
 * Number turns true into 1 and false into 0, so a condition such as attendance of at least 21 days
 * counts the rows that meet it.
 */
const sum = (rows: any[], value: (row: any) => unknown) => rows.reduce((total, row) => total + Number(value(row)), 0);

/** A figure on the card, its field in the details, and what a listed name adds to it. */
const FIGURES: [count: string, details: string | null, lists: string[], onCard: string, inDetails: string, adds: (row: any) => unknown][] =
  [
    ['DASHBOARD', 'BENEFICIARY', ['BENEFICIARY'], 'total_active_beneficiaries', 'active_beneficiaries', row => row.status === 'active'],
    [
      'SUPPNUTRITION',
      'SUPPNUTRITION',
      ['SUPPLEMENTARYNUTRITION'],
      'days_of_thr_provided',
      'days_of_thr_provided',
      row => row.no_of_days_thr_provided,
    ],
    ['PRESCHOOL', null, ['PRESCHOOL'], 'children_attended_awc_for_atleast_21days', '', row => row.no_of_days_attendance >= 21],
    ['HOMEVISIT', 'HOMEVISIT', ['HOMEVISIT'], 'visits_completed', 'visits_completed', row => row.completed_missed === 'completed'],
    ['GROWTHMONITORING', 'GROWTHMONITORING', ['GRWOTH_0m5y', 'GROWTH_5y6y'], 'total_measured', 'measured', () => 1],
    ['NUTRITIONALSUPPLEMENT', 'NUTRITIONALSUPPLEMENT', ['NUTRITION'], 'vitamin_a', 'vitamin_a', row => row.vitamins === 'Yes'],
  ];

// For each figure the names are the measure: the card must equal the sum over all of them, and the
// details the sum without adolescent girls.
test.each(FIGURES)('card, details and names agree: %s', async (count, details, lists, onCard, inDetails, adds) => {
  const ask = await backend.as('9000000001');
  for (const month of ['05', '06']) {
    const read = async (key: string) => (await ask(`MPR_${key}` as EndpointKey, of(month))).data;
    const rows = (await Promise.all(lists.map(list => read(`${list}_DATA`)))).flat();
    // Without this, a card and a list that are both empty would agree and prove nothing.
    expect(sum(rows, adds)).toBeGreaterThan(0);
    expect((await read(`${count}_COUNT`))[0][onCard]).toBe(sum(rows, adds));
    // The preschool figure has no details to compare, and its field name is left empty for that
    // reason.
    if (!details) continue;
    // The details have no group for girls.
    const grouped = rows.filter(row => (row.category ?? row.beneficiary_type) !== 'adolescent_girl');
    // The details come as an object of groups, so the figure is summed over the groups' values.
    expect(sum(Object.values(await read(`${details}_VIEWDETAILS`)), group => group[inDetails])).toBe(sum(grouped, adds));
  }
});

test('who came or left counts in that month only', async () => {
  const ask = await backend.as('9000000001');
  const card = async (month: string) => (await ask('MPR_DASHBOARD_COUNT', of(month))).data[0];
  // May and June are read side by side: the death counts in May alone, the two kinds of migration
  // in June alone.
  expect(await card('05')).toMatchObject({ dead: 1, migrated_Out: 0, awc_migration: 0 });
  expect(await card('06')).toMatchObject({ dead: 0, migrated_Out: 1, awc_migration: 1 });
  expect((await ask('MPR_GROWTHMONITORING_COUNT', of('06'))).data[0].obese).toBe(1);
});

test("supplements ticked in a day's details count in that month", async () => {
  const ask = await backend.as('9000000001');
  const { id: beneficiary_id } = samplePerson('Rekha Devi');
  // Covers the three ways a supplement can be sent: 1 counts, while 0 and an empty field both add
  // nothing.
  await ask('SAVE_BENEFICIARY', { beneficiary_id, id: '', date: '2026-07-15', folic_acid: 1, iron: 0, vitamins: 1, calcium: '' });
  await backend.dev('state', { now: '2026-08-06T10:00:00+05:30' });
  const later = await backend.as('9000000001');
  expect((await later('MPR_NUTRITIONALSUPPLEMENT_COUNT', of('07'))).data).toMatchObject([
    { folic_acid: 1, iron: 0, vitamin_a: 1, calcium: 0 },
  ]);
});

test('another centre, an impossible month and a register that is not ready are refused', async () => {
  const ask = await backend.as('9000000001');
  // Only the foreign centre gives 403. The faulty months and the body without month or year give
  // 422.
  for (const [body, status] of [
    [{ ...of('06'), awc_id: 1002 }, 403],
    [of('13'), 422],
    [of('08'), 422],
    [{ awc_id: 1001 }, 422],
  ] as const) {
    expect((await ask('MPR_DASHBOARD_COUNT', body)).status_code).toBe(status);
  }
  await ask('REQUEST_REGISTER', { ...of('06'), report_type: 'register-8' });
  // Asked for right after the request, while the register is still pending.
  expect((await ask('DOWNLOAD_REGISTER', { ...of('06'), report_type: 'register-8' })).status_code).toBe(404);
});

test('a month that nobody has looked into holds what happened in it, and no samples of a later day', async () => {
  const ask = await backend.as('9000000001');
  // Carries neither a transaction_id nor a b_uniqueid, so the same payload sent twenty times makes
  // twenty women and none is taken for a repeat.
  const woman = { name: 'Asha Kumari', beneficiary_type: 'pregnant_woman', dob: '2001-03-08', mobile: '9876500000', lmp: '2026-01-20' };
  // Sample records get their first day from their ids; of twenty newcomers none may.
  for (let count = 0; count < 20; count++) await ask('CREATE_BENEFICIARY', woman);
  await backend.dev('state', { now: '2026-08-06T10:00:00+05:30' });

  // The lists also hold the sample people, so the rows are narrowed to the newcomers by name.
  const hers = async (key: EndpointKey, month: string) => (await ask(key, of(month))).data.filter((row: any) => row.name === woman.name);
  expect(await hers('MPR_BENEFICIARY_DATA', '06')).toEqual([]);
  // All twenty must be new in July and absent from June. One record with a made-up first day would
  // break either comparison.
  expect(await hers('MPR_BENEFICIARY_DATA', '07')).toMatchObject(Array(20).fill({ newly_registered: 'Yes' }));
  // Nobody recorded a visit for these women, so the visits due must appear as missed and not be
  // filled in by samples.
  expect(await hers('MPR_HOMEVISIT_DATA', '07')).toMatchObject(Array(20).fill({ completed_missed: 'missed' }));
  expect((await ask('MPR_NUTRITIONALSUPPLEMENT_COUNT', of('07'))).data).toMatchObject([{ iron: 0 }]);
});

// Each row gives a text that the register must contain and one that it must not. In the line of
// register-5, 3 is the number of antenatal visits, and the comma after it is followed by an empty
// delivery date.
test.each([
  ['register-2', '2026-07-15, pregnant woman, 20 packets', 'lactating'],
  ['register-5', 'Usha Devi, 2025-11-19, 3,', 'Kiran Devi'],
  ['register-7', 'Ananya Yadav, BCG, 2026-07-15', 'Arjun Yadav'],
  ['register-9', 'Kajal Kushwaha, 2026-07-12, Nutrition Rehabilitation Centre, Admitted', 'Jyoti'],
])("%s lists the month's entries", async (report_type, listed, left) => {
  const ask = await backend.as('9000000001');
  // Only pregnant women get a count above zero, so register-2 must have no line for lactating
  // mothers.
  const counts = Object.fromEntries(STOCK_CATEGORIES.map(({ key }) => [`${key}_rec_count`, key === 'pw' ? 20 : 0]));
  await ask('ADD_STOCK_RECEIVED', { snp_type: 'thr', unit: 'packets', received_date: '2026-07-15', ...counts });
  await ask('POST_VACCINATION', { beneficiary_id: 70002, vaccination_id: 1, date_of_vaccination: '2026-07-15' });
  await ask('REQUEST_REGISTER', { ...of('07'), report_type });
  await backend.dev('state', { now: '2026-08-06T10:00:00+05:30' });

  // Latin-1 maps each byte to one character, so the PDF can be searched as text. This works only
  // while its lines are stored uncompressed.
  const text = Buffer.from((await ask('DOWNLOAD_REGISTER', { ...of('07'), report_type })).data, 'base64').toString('latin1');
  expect(text).toContain(listed);
  expect(text).not.toContain(left);
});
