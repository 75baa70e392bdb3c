/*
 * Checks the growth, antenatal and vaccination rules, first on the plain functions and then
 * through calls to the test backend. The expected values rest on the sample people and on the day
 * that the test backend takes for today, so a change to either can break tests whose rules are
 * unchanged. Several tests save in a fixed order and read back what the saves led to.
 */
import { antenatalVisitsOf } from '../data/antenatal';
import { samplePerson } from '../data/beneficiaries';
import { classesOf, usual } from '../data/growthRule';
import { backendForTests } from '../testing';

const backend = backendForTests();

// At 24 months the usual child measures 86.5 cm and weighs 11.8 kg.
test.each([
  [0.889, 1, { stunted: 'severly stunted' }],
  [0.89, 1, { stunted: 'moderately stunted' }],
  [0.929, 1, { stunted: 'moderately stunted' }],
  [0.93, 1, { stunted: 'normal' }],
  [1, 0.699, { underweight: 'severly underweight' }],
  [1, 0.7, { underweight: 'moderately underweight' }],
  [1, 0.789, { child_sam_mam_type: 'sam' }],
  [1, 0.79, { child_sam_mam_type: 'mam', underweight: 'moderately underweight' }],
  [1, 0.8, { underweight: 'normal' }],
  [1, 0.849, { child_sam_mam_type: 'mam' }],
  [1, 0.85, { child_sam_mam_type: 'normal' }],
  [1, 1.18, { child_sam_mam_type: 'normal' }],
  [1, 1.181, { child_sam_mam_type: 'overweight' }],
  [1, 1.29, { child_sam_mam_type: 'overweight' }],
  [1, 1.291, { child_sam_mam_type: 'obese' }],
])('with %s of the usual height and %s of the usual weight a child is %j', (height, weight, classes) =>
  expect(classesOf(24, 86.5 * height, 11.8 * weight)).toMatchObject(classes),
);

// 300 months gives the same 52 kg as 216 months, and 40 cm falls back on the lowest row with its
// 3.3 kg. Nothing is extrapolated.
test('beyond the table its nearest row holds', () =>
  expect([usual('kg', 'months', 216), usual('kg', 'months', 300), usual('kg', 'cm', 40)]).toEqual([52, 52, 3.3]));

/**
 * The children differ in what a save may do. `MEASURED_CHILD` has been measured this month and is
 * refused a second time, while `KARTIK` and `PARI` are in a severe class and may be measured
 * again. `NEIGHBOUR` belongs to another centre.
 */
const [KARTIK, PARI, PENDING_CHILD, MEASURED_CHILD, NEIGHBOUR] = [70028, 70041, 70005, 70003, 80004];

test("the samples' classes follow from their numbers, and agree with their records", async () => {
  const ask = await backend.as('9000000001');
  const names = (rows: { name: string }[]) => rows.map(({ name }) => name);
  const { sam, underweight } = (await ask('CURRENT_MONTH_SAM_LIST')).data;
  expect(names(sam)).toEqual(['Roshni Kushwaha', 'Kartik Nishad', 'Jyoti Prajapati', 'Kajal Kushwaha']);
  expect(names((await ask('SAM_CHILDREN_LIST')).data.result)).toEqual(['Roshni Kushwaha', 'Kartik Nishad']);
  // `PARI` shows that the classes are independent: she is severely underweight and severely
  // stunted, yet her weight is normal for her height.
  expect(underweight.filter((row: any) => row.underweight === 'severly underweight')).toMatchObject([
    { id: KARTIK },
    { id: PARI, stunted: 'severly stunted', child_sam_mam_type: 'normal' },
  ]);
  expect(underweight).toContainEqual(expect.objectContaining({ name: 'Ayush Nishad', child_sam_mam_type: 'mam' }));
  expect((await ask('LBW_LIST')).data).toMatchObject([{ name: 'Ananya Yadav', birth_weight: 2.2 }]);

  // Rows without a `child_sam_mam_type` are skipped, as they have no class to compare with the
  // history.
  for (const child of (await ask('GROWTH_MONITORING_COMPLETED_LIST')).data.filter((one: any) => one.child_sam_mam_type)) {
    const [latest] = (await ask('GROWTH_HISTORY', { beneficiary_id: child.id })).data;
    // The name stands on both sides only so that a failure tells which child it was.
    expect([child.name, latest.wasted]).toEqual([child.name, child.child_sam_mam_type]);
  }
});

test.each([
  ["another centre's child", NEIGHBOUR, {}, 404],
  ['a weight that is no number', PENDING_CHILD, { weight: '.' }, 422],
  ['a height below the previous one', PENDING_CHILD, { height: '45' }, 422],
  ['a day to come', PENDING_CHILD, { date: '2026-07-16' }, 422],
  ['a second day in the month', MEASURED_CHILD, {}, 422],
  ['a second day for a child with SAM', KARTIK, {}, 200],
  ['a second day for a severely underweight child', PARI, {}, 200],
])('a save with %s', async (_, beneficiary_id, fields, status) => {
  const ask = await backend.as('9000000001');
  // The shared fields make a save that is accepted where the child may be measured, so each case
  // is decided by its own field or by the child it picks. The weight "." has no digit, and
  // `Number` makes NaN of it.
  const body = { beneficiary_id, date: '2026-07-15', height: '110', weight: '12', ...fields };
  expect((await ask('SAVE_GROWTH_DATA', body)).status_code).toBe(status);
});

test("the month's latest measurement decides, and the charts take two turns to follow", async () => {
  const ask = await backend.as('9000000001');
  const child = { beneficiary_id: KARTIK };
  // The saves are awaited one by one, because the second has to be the latest. The usual weight at
  // 86.5 cm is 11.8 kg, so at 86 cm 8 kg is roughly 0.68 of the usual and means SAM, while 11.5 kg
  // is roughly 0.97 and normal.
  for (const weight of ['8', '11.5']) await ask('SAVE_GROWTH_DATA', { ...child, date: '2026-07-15', height: '86', weight });

  // The history runs from the newest to the oldest, so the class of the 11.5 kg stands first.
  expect((await ask('GROWTH_HISTORY', child)).data.map((row: any) => row.wasted)).toEqual(['normal', 'sam', 'sam', 'sam']);
  expect((await ask('CURRENT_MONTH_SAM_LIST')).data.sam).not.toContainEqual(expect.objectContaining({ id: KARTIK }));
  expect((await ask('GROWTH_MONITORING_COMPLETED_LIST')).data).toContainEqual(
    expect.objectContaining({ id: KARTIK, child_sam_mam_type: 'normal' }),
  );

  const chart = async () => (await ask('CHILD_GROWTH_GRAPH', child)).data;
  // The elements are awaited from left to right, so these are three turns in a row: two find the
  // chart pending and the third gets it.
  const answers = [await chart(), await chart(), await chart()];
  expect(answers.map(({ status }) => status)).toEqual(['pending', 'pending', 'success']);
  // The wasting chart has five bands at indexes 0 to 4, so index 5 is the child's own line. Its
  // points have the height as `x` and the weight as `y`.
  expect(answers[2].graphData.markerWasting.datasets[5].values.at(-1)).toEqual({ x: 86, y: 11.5 });
});

test('antenatal visits are taken in their order, once, and in their time', async () => {
  const ask = await backend.as('9000000001');
  // Her last period was on 1 April, so her second visit fell due on 8 July.
  const save = async (anc_no: number, anc_date: string) =>
    (await ask('SAVE_ANC_DETAIL', { beneficiary_id: 70026, anc_no, anc_date, height: 153, weight: 52, hg: null })).status_code;
  // One visit is on record at the start. So 1 is a repeat, 3 skips a visit, and 2 is refused a day
  // before it falls due and taken on the day itself. The last call has an allowed date, so its 409
  // comes from the visit just saved.
  const answers = [
    await save(1, '2026-06-20'),
    await save(3, '2026-07-15'),
    await save(2, '2026-07-07'),
    await save(2, '2026-07-08'),
    await save(2, '2026-07-09'),
  ];
  expect(answers).toEqual([409, 422, 422, 200, 409]);
  // The verdict takes in the visit saved above with its 52 kg.
  expect((await ask('WEIGHT_GRAPH_DATA', { beneficiary_id: 70026 })).data.current_status).toBe('Optimum');
});

test('the sample women have had the visits that their notes tell of', () =>
  expect(['Munni Devi', 'Sarita Devi', 'Usha Devi'].map(name => antenatalVisitsOf(samplePerson(name).id).length)).toEqual([0, 1, 3]));

test('a vaccine is recorded once and never ahead, and the registry wants a number', async () => {
  const ask = await backend.as('9000000001');
  const give = async (date_of_vaccination: string) =>
    (await ask('POST_VACCINATION', { beneficiary_id: 70002, vaccination_id: '1', date_of_vaccination })).status_code;
  // The order matters: the first date is a day ahead and must leave no record, or the second call
  // would fail. The third date is in the past, so only the record from the second call can cause
  // its 409.
  expect([await give('2026-07-16'), await give('2026-07-15'), await give('2026-07-14')]).toEqual([422, 200, 409]);
  expect((await ask('GET_UWIN', { health_id: null })).status_code).toBe(422);
  expect((await ask('GET_UWIN', { health_id: '91-2047-1836-0032' })).data).toEqual([]);
});
