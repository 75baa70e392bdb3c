/*
 * Checks rations and stock through the backend's calls: what is handed out, received and typed in
 * must agree in the rows, the lists and the monthly register. The expected values depend on the
 * test clock standing at TODAY, as the register is asked for July and the next day is refused.
 * `receipt` builds a valid delivery from which each case departs.
 */
import { backendForTests } from '../testing';

const backend = backendForTests();
const worker = () => backend.as('9000000001');

const MUNNI = 70024;
const TODAY = '2026-07-15';
const JULY = { month: '7', year: '2026' };
/**
 * A receipt names every group, so those that a test does not mention are sent as zero.
 */
const NOTHING = { pw: 0, lm: 0, ch_6m_3y: 0, ch_3y_6y: 0, ch_sam: 0, ch_uw: 0, ag: 0 };

/**
 * { pw: 20 } becomes pw_rec_count 20, with 0 for the other groups. `more` is spread last and can
 * replace any field, such as the date.
 */
const receipt = (counts: object, more = {}) => ({
  snp_type: 'thr',
  unit: 'packets',
  received_date: TODAY,
  ...Object.fromEntries(Object.entries({ ...NOTHING, ...counts }).map(([key, count]) => [`${key}_rec_count`, count])),
  ...more,
});

test('a ration that is sent twice counts once, in her row and in the stock that it came from', async () => {
  const ask = await worker();
  // One entry of each kind: with thr_selected 1 the pkt counts packets, with 0 it is the grams of
  // a meal.
  const data = [
    { beneficiary_id: MUNNI, thr_selected: 1, thr_provided: '15', pkt: 2, stock_beneficiary_type: 'pregnant_woman' },
    { beneficiary_id: 70031, thr_selected: 0, hcm_provided: '1', pkt: 150, stock_beneficiary_type: 'sam_children' },
  ];
  await ask('SET_HCM_THR5', { data_entered_date: TODAY, data });
  await ask('SET_HCM_THR5', { data_entered_date: TODAY, data });
  await ask('ADD_STOCK_RECEIVED', receipt({ pw: 20 }));
  // Received in June, so the register for July must show 20 packets and not 25.
  await ask('ADD_STOCK_RECEIVED', receipt({ pw: 5 }, { received_date: '2026-06-30' }));

  const women = (await ask('GET_HCM_THR', { beneficiary_type: 'pregnant_woman' })).data;
  // Still 15 days and 2 packets after two sendings; adding them up would give 30 and 4.
  expect(women).toContainEqual(expect.objectContaining({ id: MUNNI, total_snp: 15, last_thr: 15, total_thr_pkt: 2 }));
  // Three packets are required for each woman listed. The 150 grams are booked under ch_sam, the
  // stock type named in the entry.
  expect((await ask('STOCK_REGISTER_DATA', JULY)).data.array_list).toMatchObject({
    pw: { thr_pw_req_count: women.length * 3, thr_pw_rec_count: 20, thr_pw_dis_count: 2 },
    ch_sam: { hcm_ch_sam_dis_count: 150 },
    ch_6m_3y: { hcm_ch_6m_3y_req_count: 0 },
    total: { thr_total_rec: 20, hcm_total_rec: 0 },
  });
  // Another centre's register must stay at zero, as stock is kept for each centre.
  const neighbour = await backend.as('9000000002');
  expect((await neighbour('STOCK_REGISTER_DATA', JULY)).data.array_list.total).toMatchObject({ thr_total_rec: 0, thr_total_dis: 0 });
});

// Each case spoils a valid receipt in one respect. The last shows that a negative count is refused
// even though the sum is above zero.
test.each([
  ['without any quantity', receipt({})],
  ['of tomorrow', receipt({ pw: 1 }, { received_date: '2026-07-16' })],
  ['of meals in packets', receipt({ pw: 1 }, { snp_type: 'hcm' })],
  ['with less than nothing', receipt({ pw: 5, lm: -1 })],
])('a receipt %s is refused', async (_, body) => expect((await (await worker())('ADD_STOCK_RECEIVED', body)).status_code).toBe(422));

test('typed days count beside what was handed over that day, and none are refused', async () => {
  const ask = await worker();
  // Days go in as text, as typed into a form, and through another call than the handing out.
  const type = (days: string) =>
    ask('SAVE_BENEFICIARY', { beneficiary_id: MUNNI, date: TODAY, provided_thr: '1', provided_thr_days: days });
  await ask('SET_HCM_THR5', { data_entered_date: TODAY, data: [{ beneficiary_id: MUNNI, thr_selected: 1, thr_provided: 7 }] });

  expect((await type('')).status_code).toBe(422);
  // The refused empty entry has changed nothing: 7 of 25 days are given, so 18 are pending.
  expect((await ask('THR_PENDING_LIST')).data).toContainEqual(expect.objectContaining({ id: MUNNI, given: 7, pending: 18 }));
  await type('10');
  await type('8');
  // The typed days add up, unlike a ration that is sent twice: 7 + 10 + 8 = 25, which leaves
  // nothing pending.
  expect((await ask('THR_COMPLETED_LIST')).data).toContainEqual(expect.objectContaining({ id: MUNNI, given: 25, pending: 0 }));
});

test('the web page refuses a wrong token', async () => {
  // Fetched directly, because this is a page with its token in the address and not one of the
  // calls that `backend.as` makes.
  const answer = await fetch(`${backend.origin()}/updatethrhcm?awc_id=1001&beneficiary_type=pregnant_woman&token=a.b.c`);
  expect(answer.status).toBe(401);
});
