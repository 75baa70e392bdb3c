/*
 * Drives guided registration and the naming of a nominee through a test backend, in the order a
 * phone would: start, number checks, OTP, eKYC page, face match. The helpers bring a transaction
 * to a certain step, and the tests go on from there with refusals, counts and repeated calls.
 * Within a test the order of calls matters, because a later call meets what the earlier ones left
 * in the transaction.
 */
import { aadhaarNumber } from '../data/beneficiaries';
import { portrait, type Portrait } from '../data/faces';
import { backendForTests } from '../testing';

const backend = backendForTests();

const FREE = { aadhaar_number: '100005000018', mobile_number: '9123400001' };
const MUNNI_AADHAAR = aadhaarNumber(70509);
const SARITA = { beneficiary_id: 70026, aadhaar_number: '100000705102', mobile_number: '9876510025' };
const OF_KIRAN = '100000705059';
const OF_A_NOMINEE = '100006004821';

const faceOf = (name: Portrait) => ({ profile_image: portrait(name).photo.toString('base64'), vector_image: portrait(name).vector });

/** Presses "Allow" on an eKYC's page, and gives the outcome. */
async function allow(address: string) {
  // The redirect must not be followed, since the outcome is read from the query of its `location`
  // header.
  const { headers } = await fetch(address, { method: 'POST', body: 'end=', redirect: 'manual' });
  return new URL(headers.get('location')!).searchParams.get('status_message');
}

/** Starts a transaction. What it gives asks an endpoint with the transaction's id and all these fields. */
async function attempt(start: 'GET_TRANSACTION_Id' | 'NOMINEE_GET_TRANSACTION_Id', fields: object) {
  const ask = await backend.as('9000000001');
  const { transaction_id } = (await ask(start, fields)).data;
  // `more` comes last, so a single call can replace any field, even the transaction's id.
  const step: typeof ask = (key, more) => ask(key, { transaction_id, ...fields, ...more });
  // The id is hung on the function itself, for calls that another user makes with it.
  return Object.assign(step, { transaction_id });
}

async function atTheEkyc(fields: object) {
  const step = await attempt('GET_TRANSACTION_Id', { ...FREE, ...fields });
  // One after the other, as an OTP is sent only to a number that has been checked. The Aadhaar
  // check could come later, but not after the eKYC's address is asked for.
  for (const key of ['NEW_REGISTRATION_AADHAAR_CHECK', 'NEW_REGISTRATION_MOBILE_CHECK', 'NEW_REGISTRATION_MOBILE_SEND_OTP'] as const)
    await step(key);
  await step('NEW_REGISTRATION_MOBILE_VERIFY_OTP', { otp: await backend.otp() });
  return step;
}

test('each step of a registration is refused before its turn, and at another centre', async () => {
  const step = await attempt('GET_TRANSACTION_Id', { ...FREE, beneficiary_type: 'pregnant_woman' });
  const refusalOf = async (...call: Parameters<typeof step>) => (await step(...call)).message;

  expect(await refusalOf('NEW_REGISTRATION_MOBILE_SEND_OTP')).toBe('This mobile number has not been checked.');
  await step('NEW_REGISTRATION_MOBILE_CHECK');
  await step('NEW_REGISTRATION_MOBILE_SEND_OTP');
  expect(await step('NEW_REGISTRATION_MOBILE_VERIFY_OTP', { otp: '0000' })).toMatchObject({ message: 'Invalid OTP.', errors: null });
  expect(await refusalOf('GET_EKYC_URL')).toBe('The mobile number has not been verified.');
  const otp = await backend.otp();
  // The second time for a phone that never got the answer.
  const proofs = [await step('NEW_REGISTRATION_MOBILE_VERIFY_OTP', { otp }), await step('NEW_REGISTRATION_MOBILE_VERIFY_OTP', { otp })];
  expect(proofs.map(({ status_code }) => status_code)).toEqual([200, 200]);
  expect(await refusalOf('GET_EKYC_URL')).toBe('This Aadhaar number has not been checked.');
  await step('NEW_REGISTRATION_AADHAAR_CHECK');

  const { ekyc_url } = (await step('GET_EKYC_URL')).data;
  // Asking for the address records nothing; the eKYC counts only once its page has been allowed.
  expect(await refusalOf('GET_EKYC_REGISTRATION_STATUS')).toBe('The eKYC has not been completed.');
  expect(await refusalOf('REGISTRATION_VERIFY_FRS', faceOf('woman'))).toBe('The eKYC has not been completed.');
  await allow(ekyc_url);
  // The holder made up for a pregnant woman is female, so the man's portrait does not match.
  expect(await refusalOf('REGISTRATION_VERIFY_FRS', faceOf('man'))).toBe('Face not matched');

  const stranger = await backend.as('9000000002');
  // Knowing the id is not enough: for a user of another centre the transaction does not exist.
  expect((await stranger('GET_EKYC_REGISTRATION_STATUS', { transaction_id: step.transaction_id })).status_code).toBe(404);
  // Checking another Aadhaar number drops the eKYC of the one before, so even the woman's face is
  // refused until there is a new eKYC.
  await step('NEW_REGISTRATION_AADHAAR_CHECK', { aadhaar_number: '100005000025' });
  expect(await refusalOf('REGISTRATION_VERIFY_FRS', faceOf('woman'))).toBe('The eKYC has not been completed.');
});

test('the counts are those of all centres, and a matched transaction holds its numbers for five minutes', async () => {
  const first = await atTheEkyc({ beneficiary_type: 'pregnant_woman' });
  await allow((await first('GET_EKYC_URL')).data.ekyc_url);
  await first('REGISTRATION_VERIFY_FRS', faceOf('woman'));
  const second = await attempt('GET_TRANSACTION_Id', { ...FREE, beneficiary_type: 'children_0m_6m' });

  // A transaction is not blocked by its own hold, only the second one is.
  expect((await first('NEW_REGISTRATION_AADHAAR_CHECK')).code).toBe(20001);
  expect([(await second('NEW_REGISTRATION_AADHAAR_CHECK')).code, (await second('NEW_REGISTRATION_MOBILE_CHECK')).code]).toEqual([
    30011, 30011,
  ]);
  // The four sample people who share this number are all at one centre, while the dependants of
  // Kiran Devi below are spread over two.
  expect((await second('NEW_REGISTRATION_MOBILE_CHECK', { mobile_number: '9876520444' })).data).toEqual({ count: 4 });
  expect((await second('NEW_REGISTRATION_AADHAAR_CHECK', { aadhaar_number: OF_KIRAN })).data).toMatchObject({
    count: { self: 1, dependent: 3 },
    self_details: { name: 'Kiran Devi', beneficiary_type: 'lactating_mother' },
  });
  // Moves the clock past the five minutes, after which the same check by the second transaction
  // goes through.
  await backend.dev('state', { now: '2026-07-15T10:06:00+05:30' });
  expect((await second('NEW_REGISTRATION_AADHAAR_CHECK')).code).toBe(20001);
});

// A row pairs the fields of the start with what comes of the eKYC: an object for values the record
// must contain, a text for the failure named in the redirect. The girl's number 100005000018 gives
// the seed 500001, which is odd, so she is made up as 15 + 1 years back: born in 2010 if it is
// 2026.
test.each([
  [{ beneficiary_type: 'adolescent_girl' }, { gender: 'F', dob: expect.stringMatching(/^201[01]-/) }],
  [{ beneficiary_type: 'children_3y_6y', parent_relation: 'FATHER' }, { gender: 'M' }],
  [{ beneficiary_type: 'children_3y_6y', parent_relation: 'MOTHER', aadhaar_number: MUNNI_AADHAAR }, { name: 'Munni Devi' }],
  [{ beneficiary_type: 'children_3y_6y', parent_relation: 'FATHER', aadhaar_number: MUNNI_AADHAAR }, 'GENDER MISMATCH'],
])('the eKYC for %j brings %j', async (fields, brings) => {
  const step = await atTheEkyc(fields);
  const outcome = await allow((await step('GET_EKYC_URL')).data.ekyc_url);
  const { data } = await step('GET_EKYC_REGISTRATION_STATUS');
  // After a failed eKYC the status endpoint has no data, and the redirect's message is compared
  // instead.
  expect(data ?? outcome).toEqual(typeof brings === 'string' ? brings : expect.objectContaining(brings));
});

test("a nominee is neither the beneficiary nor another's nominee, and is saved only after the match, once", async () => {
  // The eKYC's address reads `nominee_relation`, the save reads `nom1_relation`; both are needed.
  const relation = { nominee_relation: 'Husband', nom1_relation: 'Husband', ben_consent: 1, nom1_consent: 1 };
  const step = await attempt('NOMINEE_GET_TRANSACTION_Id', { ...SARITA, ...relation, aadhaar_number: FREE.aadhaar_number });
  expect((await step('NOMINEE_AADHAAR_CHECK')).status_code).toBe(422);
  // The transaction starts with the beneficiary's own mobile number, so any other counts as
  // unchecked.
  expect((await step('NOMINEE_MOBILE_SEND_OTP', { mobile_number: FREE.mobile_number })).status_code).toBe(422);
  await step('NOMINEE_MOBILE_SEND_OTP');
  await step('NOMINEE_MOBILE_VERIFY_OTP', { otp: await backend.otp() });

  expect((await step('NOMINEE_AADHAAR_CHECK', { aadhaar_number: SARITA.aadhaar_number })).code).toBe(40011);
  expect((await step('NOMINEE_AADHAAR_CHECK', { aadhaar_number: OF_A_NOMINEE })).code).toBe(30008);
  await step('NOMINEE_AADHAAR_CHECK');
  await allow((await step('NOMINEE_GET_EKYC_URL')).data.ekyc_url);
  expect((await step('NOMINEE_SAVE_DETAIL')).message).toBe('The face has not been verified.');
  await step('NOMINEE_VERIFY_FRS', faceOf('man'));
  // The transaction is complete, but it was started for Sarita and can't be saved for somebody
  // else.
  expect((await step('NOMINEE_SAVE_DETAIL', { beneficiary_id: 70027 })).status_code).toBe(422);

  // The second save answers like the first, for a phone that missed the answer. A new check of the
  // number or a new start is refused from then on.
  expect([(await step('NOMINEE_SAVE_DETAIL')).status_code, (await step('NOMINEE_SAVE_DETAIL')).status_code]).toEqual([200, 200]);
  expect((await step('NOMINEE_AADHAAR_CHECK')).code).toBe(30008);
  expect((await step('NOMINEE_GET_TRANSACTION_Id')).status_code).toBe(409);
});
