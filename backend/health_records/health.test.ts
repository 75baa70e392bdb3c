/*
 * Sends health account and consent requests to a test backend as signed-in workers and checks the
 * answers. The tests follow one-time passwords to an account, the link between an account and a
 * beneficiary, and the way from a consent to its records. Steps within a test build on each other,
 * so their order matters.
 */
import { backendForTests } from '../testing';

const backend = backendForTests();
const PLAIN = { plain: true };
const RADHA = { health_id: '91111122223333', name: 'Radha Devi', dob: '26-03-2002', gender: 'F' };

test('a password is good once, for its own transaction, and both ways of creating meet the same account', async () => {
  const ask = await backend.as('9000000001');
  const [{ aadhar_number: aadhaar }] = (await ask('GET_BENEFICIARY_MORE_DETAILS', { beneficiary_id: 70027 })).data;
  // Starts a transaction and then reads the password, so each call returns a pair that belongs
  // together.
  const send = async () => ({ txnId: (await ask('GENERATE_ABHA_OTP', { aadhaar }, PLAIN)).data.txnId, otp: await backend.otp() });
  const [first, second] = [await send(), await send()];

  // The first pair fails once a second has been asked for, and so does the new password with the
  // old transaction.
  for (const wrong of [first, { ...second, txnId: first.txnId }]) {
    expect((await ask('VERIFY_ABHA_OTP', wrong, PLAIN)).errors.otp.message).toBe('Invalid OTP.');
  }
  expect((await ask('VERIFY_ABHA_OTP', second, PLAIN)).data.healthIdNumber).toBe('91-1111-2222-3333');
  // The same pair that has just worked is now used up.
  expect((await ask('VERIFY_ABHA_OTP', second, PLAIN)).status_code).toBe(422);
  expect((await ask('DEMOGRAPHIC_ABHA_CREATE', { ...RADHA, aadhar_number: aadhaar })).data.healthIdNumber).toBe('91-1111-2222-3333');
});

test('a link takes only the bare number of an account, and its care status only follows a care context', async () => {
  const ask = await backend.as('9000000001');
  // The foreign name is sent on purpose: the record read back below must still say Radha Devi.
  const link = { beneficiary_id: 70027, abha_verified: 'verified_success', name: 'Somebody Else' };
  // No number, a hyphenated number, and a bare number without an account.
  for (const abha of ['', '91-1111-2222-3333', '91000000000000'])
    expect((await ask('BENEFICIARY_ABHA', { ...link, abha })).status_code).toBe(422);

  await ask('BENEFICIARY_ABHA', { ...link, abha: RADHA.health_id });
  expect((await ask('SAVE_LINK_CARE_PROFILE', { beneficiary_id: 70027, phr_status: 1 })).status_code).toBe(422);
  const [record] = (await ask('GET_BENEFICIARY_MORE_DETAILS', { beneficiary_id: 70027 })).data;
  expect(record).toMatchObject({ name: 'Radha Devi', health_id: RADHA.health_id, phr_status: 0 });
});

test("only a consent that is granted now opens records, and nothing opens for another centre's worker", async () => {
  const [ask, stranger] = [await backend.as('9000000001'), await backend.as('9000000002')];
  const hers = { abha_address: 'neelam.devi@health' };
  const consents = (await ask('M3_CONSENT_LISTING', hers)).data;
  // The listing is newest first, so the first two are the consents asked for 1 and 10 days ago:
  // REQUESTED and GRANTED.
  const [requested, granted] = consents.map(({ consent_request_id }: any) => ({ consent_id: consent_request_id }));
  // The first facility has its data available and thus a transaction_id, which the record requests
  // below need.
  const [facility] = (await ask('M3_ARTEFACT_LISTING', granted)).data;

  expect((await ask('M3_ARTEFACT_LISTING', requested)).status_code).toBe(403);
  expect((await stranger('M3_CONSENT_LISTING', hers)).status_code).toBe(404);
  expect((await stranger('M3_RECORD_LISTING', facility)).status_code).toBe(404);
  expect((await stranger('VERIFY_HEALTH_ID', RADHA)).status_code).toBe(422);

  // Moves the clock beyond the 90 days of the granted consent, so the facility that could be
  // opened before now gives 403.
  await backend.dev('state', { now: '2026-11-15T10:00:00+05:30' });
  const later = await backend.as('9000000001');
  expect((await later('M3_RECORD_LISTING', facility)).status_code).toBe(403);
  const request = { ...hers, purpose: 'Public Health', health_information_type: ['Prescription'], expiry: '20-10-2026 10:00:00' };
  // As plain text this start would sort after its end. Only the expiry may be reported, which
  // shows that the dates are compared year first.
  const period = { health_information_from: '30-06-2026 10:00:00', health_information_to: '01-07-2026 10:00:00' };
  expect(Object.keys((await later('M3_SUBMIT_FORM', { ...request, ...period })).errors)).toEqual(['expiry']);
});
