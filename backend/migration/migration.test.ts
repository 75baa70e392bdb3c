/*
 * Plays the migration calls through as workers of two centres, one on each side of a move. Several
 * tests send away or change the same people, so each relies on the sample data being as it was at
 * the start. Work that the back end finishes after some seconds is reached by setting the clock
 * forward, not by waiting.
 */
import { backendForTests } from '../testing';

const backend = backendForTests();
type Ask = Awaited<ReturnType<typeof backend.as>>;

/**
 * Names and ids are matched by their place, so both lists must be changed together.
 */
const [SARITA, MANJU, GOLU_WHO_LEFT, ANJU, SHIVANI, MUSKAN] = [70026, 70036, 70901, 80003, 80008, 70040];
/**
 * Moves and transfers are completed 20 seconds after the request; at this time they are done.
 */
const LATER = { now: '2026-07-15T10:01:00+05:30' };

/**
 * Gives undefined when the person is not at the asking worker's centre, which the transfer test
 * uses to show where somebody is.
 */
const recordOf = async (ask: Ask, beneficiary_id: number) => (await ask('BENEFICIARY_DETAILS', { beneficiary_id })).data[0];
const newTransaction = async (ask: Ask) => (await ask('GET_TRANSACTION_Id', { beneficiary_type: 'pregnant_woman' })).data.transaction_id;

/**
 * The proof belongs to the worker who enters the code, so it must be made with the same ask that
 * later searches or transfers.
 */
async function prove(ask: Ask, mobile: string) {
  await ask('MOBILE_VERIFY_RESEND_OTP', { mobile });
  await ask('MOBILE_VERIFY_OTP', { mobile, otp: await backend.otp() });
}

test('an outcome is recorded once, on a possible day, and frees her numbers; a migration out does not', async () => {
  const [ask, stranger] = [await backend.as('9000000001'), await backend.as('9000000002')];
  const holders = async ({ aadhar_number }: { aadhar_number: string }) =>
    (await ask('NEW_REGISTRATION_AADHAAR_CHECK', { aadhaar_number: aadhar_number, transaction_id: await newTransaction(ask) })).data.count
      .self;
  // Both records are read before anything is changed, since their Aadhaar numbers are needed after
  // the two have left the list.
  const [sarita, manju] = [await recordOf(ask, SARITA), await recordOf(ask, MANJU)];
  const outcome = { beneficiary_id: SARITA, miscarriage: '1', still_birth: '0', pw_inactive_date: '2026-07-08' };

  // Both outcomes at once, no outcome at all, the very day of her lmp, and a day in the future.
  for (const fault of [{ still_birth: '1' }, { miscarriage: '0' }, { pw_inactive_date: sarita.lmp }, { pw_inactive_date: '2026-07-16' }]) {
    expect((await ask('MISCARRIAGE_ABORTION_SAVE_NEW', { ...outcome, ...fault })).status_code).toBe(422);
  }
  expect((await stranger('MISCARRIAGE_ABORTION_SAVE_NEW', outcome)).status_code).toBe(404);
  expect((await ask('MISCARRIAGE_ABORTION_SAVE_NEW', outcome)).status_code).toBe(200);
  // The same request again meets an outcome that is already recorded.
  expect((await ask('MISCARRIAGE_ABORTION_SAVE_NEW', outcome)).status_code).toBe(409);

  await ask('MIGRATION_OUT_STATUS', { beneficiary_id: MANJU });
  // Nobody holds Sarita's number any more, while Manju's still counts although she has left the
  // centre.
  expect([await holders(sarita), await holders(manju)]).toEqual([0, 1]);
});

test("who has left is in none of the centre's lists of visits", async () => {
  const ask = await backend.as('9000000001');
  const visited = async (type: string): Promise<number[]> =>
    (await ask('HOMEVISIT_DUE_LIST', { type })).data.map((visit: any) => visit.beneficiary_id);

  // Every round sends away the first person of its list, so each list must have somebody in it
  // when its turn comes.
  for (const type of ['due', 'missed', 'completed']) {
    const [beneficiary_id] = await visited(type);
    expect((await ask('MIGRATION_OUT_STATUS', { beneficiary_id })).status_code).toBe(200);
    expect(await visited(type)).not.toContain(beneficiary_id);
  }
});

test('a move takes no more children than there is room for, and a repeated one makes no second child', async () => {
  const ask = await backend.as('9000000001');
  const child = { name: 'Lav', gender: 'M', aadhar_flag: 'S' };
  const move = {
    beneficiary_id: `${MANJU}`,
    transaction_id: await newTransaction(ask),
    delivery_date: '2026-07-14',
    children_details: [child],
  };
  const hers = async () =>
    (await ask('GET_BENEFICIARY_LIST', { beneficiary_type: 'children_0m_6m' })).data.filter((one: any) => one.parent_id === MANJU);

  // Four children are too many because a mother with an Aadhaar number has room for three at most.
  // The other two faults are a delivery date that doesn't fit and a transaction that isn't the
  // worker's. The codes differ, so the test asks just for a refusal.
  for (const fault of [{ children_details: Array(4).fill(child) }, { delivery_date: '2026-04-01' }, { transaction_id: 'txn-70036' }]) {
    expect((await ask('NO_AADHAAR_PW_TO_LM_MIGRATION', { ...move, ...fault })).status_code).toBeGreaterThan(400);
  }
  const first = await ask('NO_AADHAAR_PW_TO_LM_MIGRATION', move);
  // The transaction is the same, so the second call gets the kept answer and registers nobody.
  expect((await ask('NO_AADHAAR_PW_TO_LM_MIGRATION', move)).data).toEqual(first.data);

  const mother = await recordOf(ask, MANJU);
  expect(mother).toMatchObject({ beneficiary_type: 'lactating_mother', transaction_status: 'update_pending' });
  // An array must match in length too, so this also proves that there is one child and not two.
  // She carries her mother's number, marked by the flag 'M'.
  expect(await hers()).toMatchObject([
    { dob: '2026-07-14', aadhar_flag: 'M', aadhar_number: mother.aadhar_number, transaction_status: 'pending' },
  ]);
  await backend.dev('state', LATER);
  expect(await hers()).toMatchObject([{ transaction_status: 'completed' }]);
});

test('only a worker who has verified the number searches and transfers, and only somebody with a verified Aadhaar', async () => {
  const [ask, neighbour] = [await backend.as('9000000001'), await backend.as('9000000002')];
  const transfer = async (b_id: number) => (await ask('TRANSFER_BENEFICIARY', { b_id, tawc_id: 1001 })).status_code;
  const search = { mobile_number: '9876520333' };

  // The neighbour proves the number first, to show that her proof doesn't help the other worker.
  await prove(neighbour, search.mobile_number);
  expect([(await ask('SEARCH_BENEFICIARY', search)).status_code, await transfer(ANJU)]).toEqual([403, 403]);

  await prove(ask, search.mobile_number);
  expect((await ask('SEARCH_BENEFICIARY', search)).data).toHaveLength(3);
  // The order matters: Shivani fails for her unverified Aadhaar, Anju is accepted, and the second
  // request for Anju finds her already on her way.
  expect([await transfer(SHIVANI), await transfer(ANJU), await transfer(ANJU)]).toEqual([422, 200, 409]);
  expect((await ask('MIGRATION_STATUS_CHECK', { beneficiary_id: ANJU })).data.status).toBe(false);
  // Until the transfer completes she is not yet in the new centre's list.
  expect(await recordOf(ask, ANJU)).toBeUndefined();

  await backend.dev('state', LATER);
  const { ekyc_photo_path, awc_name } = await recordOf(ask, ANJU);
  expect([awc_name, await recordOf(neighbour, ANJU)]).toEqual(['Bhawanipur 1', undefined]);
  // The photo opens for the new centre because the transfer copied the file and changed the path
  // in her record.
  expect((await ask('GET_EKYC_REGISTRATION_PHOTO', { file_path: ekyc_photo_path })).status_code).toBe(200);
});

test('who was migrated out can be taken by another centre, and then no longer be called back', async () => {
  const [ask, neighbour] = [await backend.as('9000000001'), await backend.as('9000000002')];
  await prove(neighbour, '9876519001');
  // Golu is no longer on any centre's list, yet can be taken, because the transfer also looks
  // among those who have left.
  await neighbour('TRANSFER_BENEFICIARY', { b_id: GOLU_WHO_LEFT, tawc_id: 1002 });
  await backend.dev('state', LATER);

  expect((await ask('MIGRATION_IN_STATUS', { beneficiary_id: GOLU_WHO_LEFT })).status_code).toBe(409);
  expect((await ask('MIGRATION_OUT_LIST', { awc_id: 1001 })).data).toEqual([]);
  expect((await neighbour('LIST_BENEFICIARY', { to_awc_id: 1002 })).data).toMatchObject([
    { b_name: 'Golu Maurya', transfer_date: '2026-07-15' },
  ]);
});

test("a child's own Aadhaar has a right check digit and is nobody else's, not even that of its unregistered mother", async () => {
  const ask = await backend.as('9000000001');
  const { name, dob, aadhar_number: mothers } = await recordOf(ask, MUSKAN);
  const save = async (aadhar_number: string) =>
    (await ask('CHILD_AADHAAR_UPDATE', { id: `${MUSKAN}`, name, dob, aadhar_number })).status_code;
  // The last digit goes up by one, with 9 turning into 0. The first eleven stay the same, so the
  // check digit can't be right.
  const wrong = mothers.slice(0, 11) + ((Number(mothers[11]) + 1) % 10);
  expect([await save(wrong), await save(mothers)]).toEqual([422, 409]);
});

test("an Aadhaar's details pass only when all of them are the record's", async () => {
  const ask = await backend.as('9000000001');
  const { name, dob, gender, aadhar_number, mobile } = await recordOf(ask, SARITA);
  // The name is sent in capitals to show that the comparison ignores case.
  const hers = { b_id: SARITA, name: name.toUpperCase(), dob, gender, aadhar_number, mobile_number: mobile };
  const validate = async (change: object) => (await ask('AADHAR_VALIDATE', { ...hers, ...change })).status_code;
  // The record's own details pass; a missing birth date fails, and so do Sarita's details under
  // Manju's id.
  expect([await validate({}), await validate({ dob: null }), await validate({ b_id: MANJU })]).toEqual([200, 422, 422]);
});

test('the upcoming changes follow the records, the girls only with the flag', async () => {
  let ask = await backend.as('9000000001');
  // Counting 30 days back from 11 August gives 12 July as the end of her pregnancy by the
  // calendar, which is past on 15 July.
  expect((await ask('UPCOMING_BENEFICIARY_LIST')).data).toMatchObject([{ id: MANJU, expected_inactive_date: '2026-08-11' }]);
  expect((await ask('UPCOMING_BENEFICIARY_INACTIVE_LIST')).data).toMatchObject([{ name: 'Poonam Devi', inactive_date: '2026-08-03' }]);
  expect((await ask('UPCOMING_BENEFICIARY_CATEGORY_MIGRATION_LIST')).data).toMatchObject([
    { name: 'Shivansh Pasi', new_category: 'children_6m_3y' },
  ]);

  await backend.dev('state', { now: '2027-01-01T10:00:00+05:30' });
  ask = await backend.as('9000000001');
  const girls = async (is_aspirational_district: number) =>
    (await ask('UPCOMING_BENEFICIARY_INACTIVE_LIST', { is_aspirational_district })).data.filter(
      (one: any) => one.beneficiary_type === 'adolescent_girl',
    );
  // The same girl is left out with the flag at 0 and listed with it at 1.
  expect([await girls(0), await girls(1)]).toMatchObject([[], [{ name: 'Shivani Kushwaha' }]]);
});
