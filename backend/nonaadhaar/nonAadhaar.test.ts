/*
 * Follows a beneficiary without Aadhaar through the backend's own calls: the request with proof,
 * OTP and face, the supervisor's decision, a face saved later, and finally the Aadhaar number.
 * `backend.as` gives a function that asks as one user; `upload` and `listed` build on it to send a
 * file and to look somebody up by name. The tests judge by answers and lists, so they also show
 * which refusal comes first.
 */
import { portrait } from '../data/faces';
import { backendForTests } from '../testing';

const backend = backendForTests();
const [WORKER, OTHER_WORKER, SUPERVISOR, PROJECT_OFFICER] = ['9000000001', '9000000002', '9000000004', '9000000041'];
const [ANJU, BASANTI] = [70007, 70061];
/**
 * Nobody has this number at first: the last test still counts no use of it after a face that did
 * not match.
 */
const FREE_NUMBER = '100005000018';

type Ask = Awaited<ReturnType<typeof backend.as>>;

/**
 * Uploading takes two steps: the backend hands out a key with an address, then the file is put
 * there. Later calls name the file by the key that is returned.
 */
async function upload(ask: Ask): Promise<string> {
  const { key, presigned_url } = (await ask('NO_AADHAAR_UPLOAD_PRESIGNED', { module_name: 'without_uid_reg', file_type: 'jpg' })).data;
  await fetch(presigned_url, { method: 'PUT', body: 'picture' });
  return key;
}

const listed = async (ask: Ask, beneficiary_type: string, name: RegExp) =>
  (await ask('GET_BENEFICIARY_LIST', { beneficiary_type })).data.filter((one: { name: string }) => name.test(one.name));

test('a request needs its proof, OTP and face; it waits in no list, but counts for its number', async () => {
  const ask = await backend.as(WORKER);
  const { transaction_id } = (await ask('GET_TRANSACTION_Id', { beneficiary_type: 'lactating_mother' })).data;
  const file = await upload(ask);
  const mobile_number = '9123400009';
  // There is no identity_proof_number here, which `saveProof` accepts for an 'Identity
  // Certificate' alone.
  const her = {
    ...{ transaction_id, mobile_number, beneficiary_type: 'lactating_mother', name: 'Bina Kumari', dob: '1998-11-21' },
    ...{
      identity_proof_name: 'Identity Certificate',
      identity_proof_path: file,
      profile_self_photo_path: file,
      profile_self_vector_path: file,
    },
    children_details: [{ name: 'Lav', gender: 'M', dob: '2026-07-01', mobile_number }],
  };
  // Returns the message and not the status, because the refusals below are told apart by their
  // text.
  const register = async (other = {}) => (await ask('CREATE_BENEFICIARY_NON_ADHAAR', { ...her, ...other })).message;

  const refusedProofs = [];
  // Each case spoils one field: an unknown transaction gives 404, a key without a file gives 404,
  // and a passport without its number gives 422.
  for (const other of [
    { transaction_id: 'unknown' },
    { identity_proof_path: 'never/1001/sent.jpg' },
    { identity_proof_name: 'Passport' },
  ]) {
    refusedProofs.push((await ask('NO_AADHAAR_SAVE_PROOF_IDENTITY', { ...her, ...other })).status_code);
  }
  expect(refusedProofs).toEqual([404, 404, 422]);
  expect(await register()).toBe('The proof of identity has not been saved.');
  await ask('NO_AADHAAR_SAVE_PROOF_IDENTITY', her);
  // The proof is there now, so the next missing step is named. `takeRequest` asks for the proof
  // first and the mobile number second.
  expect(await register()).toBe('The mobile number has not been verified.');
  await ask('NEW_REGISTRATION_MOBILE_CHECK', her);
  await ask('NEW_REGISTRATION_MOBILE_SEND_OTP', her);
  await ask('NEW_REGISTRATION_MOBILE_VERIFY_OTP', { ...her, otp: await backend.otp() });
  // This refusal comes before the transaction is marked as finished, so the same transaction can
  // still register her below.
  expect(await register({ profile_self_vector_path: '' })).toBe('The file was not found.');
  await register();
  // Sent again as by a phone that got no answer: it must not make a second request.
  await register();

  const waiting = (await ask('NO_AADHAAR_BENEFICIARY_PENDING_LIST')).data;
  // The first two requests were waiting before this test, so they are skipped. Exactly one more
  // may follow, although she was sent twice.
  expect(waiting.slice(2)).toMatchObject([{ name: 'Bina Kumari', identity_proof_path: file, children_details: [{ name: 'Lav' }] }]);
  expect(await listed(ask, 'lactating_mother', /Bina/)).toEqual([]);
  // One request counts twice for its number, as mother and newborn were both sent with it.
  expect((await ask('NEW_REGISTRATION_MOBILE_CHECK', her)).data).toEqual({ count: 2 });
});

test("only the sector's supervisor decides, and once", async () => {
  const [worker, supervisor, officer] = await Promise.all([WORKER, SUPERVISOR, PROJECT_OFFICER].map(backend.as));
  const [{ transaction_id }] = (await supervisor('SS_NON_UID_PENDINGLIST', { awc_id: 1001 })).data.list;
  const answers = [];
  // The order matters, as each answer depends on the status left by the one before: worker and
  // officer get 404, the first approval 200, its repetition 200 without effect, and the rejection
  // after it 409.
  for (const [ask, status] of [
    [worker, 'APPROVED'],
    [officer, 'APPROVED'],
    [supervisor, 'APPROVED'],
    [supervisor, 'APPROVED'],
    [supervisor, 'REJECTED'],
  ] as const) {
    answers.push(
      (await ask('SS_UID_REGISTRATION_UPDATE_STATUS', { transaction_id, status, reason_of_rejection: 'Invalid ID proof' })).status_code,
    );
  }
  expect(answers).toEqual([404, 404, 200, 200, 409]);

  // The expiry is 90 days after 2026-07-15: 16 days left in July, 31 in August, 30 in September
  // and 13 in October.
  const approved = { registration_mode: 'NON_AADHAAR', aadhar_number: '', eligibility_expiry_date: '2026-10-13' };
  const mothers = await listed(worker, 'lactating_mother', /Champa/);
  expect(mothers).toMatchObject([{ ...approved, poi_name: 'Voter ID', enrollment_number: '12345678901234' }]);
  // Both newborns carry their mother's proof and point to the record that she got on approval.
  const twin = { ...approved, parent_id: mothers[0].id, poi_name: 'Voter ID' };
  expect(await listed(worker, 'children_0m_6m', /Ganga|Gopal/)).toMatchObject([twin, twin]);
  expect((await worker('SS_NON_UID_PENDINGLIST', { awc_id: 1001 })).status_code).toBe(403);
});

test('a face is saved only at her own centre, and only with both files', async () => {
  const [ask, stranger] = await Promise.all([WORKER, OTHER_WORKER].map(backend.as));
  // One file stands for both photo and vector, since saving a face only asks that the files exist.
  const file = await upload(ask);
  const face = { beneficiary_id: `${BASANTI}`, profile_image_path: file, vector_image_path: file };
  expect((await stranger('NON_AADHAAR_PHOTO_SAVE', face)).status_code).toBe(404);
  expect((await ask('NON_AADHAAR_PHOTO_SAVE', { ...face, vector_image_path: 'never/1001/sent.txt' })).status_code).toBe(404);
  // Still 'N': neither of the refused calls has changed her record.
  expect(await listed(ask, 'pregnant_woman', /Basanti/)).toMatchObject([{ is_profile_self_photo: 'N' }]);
  await ask('NON_AADHAAR_PHOTO_SAVE', face);
  expect(await listed(ask, 'pregnant_woman', /Basanti/)).toMatchObject([{ is_profile_self_photo: 'Y', profile_self_photo_path: file }]);
});

test('only the match adds the number, for the mother and her newborn', async () => {
  const ask = await backend.as(WORKER);
  const her = { beneficiary_id: `${ANJU}`, aadhaar_number: FREE_NUMBER };
  // The status is 200 for either face, so the code has to be looked at as well.
  const match = async (whose: 'woman' | 'man') => {
    const { photo, vector } = portrait(whose);
    const { status_code, code } = await ask('NON_AADHAAR_FACE_MATCH', {
      ...her,
      profile_image: photo.toString('base64'),
      vector_image: vector,
    });
    return [status_code, code];
  };
  const { ekyc_url } = (await ask('NON_AADHAAR_EKYC_INITIATE', her)).data;
  // Starting the eKYC is not passing it: until the page has been posted there is no entry to read.
  expect((await ask('NON_AADHAAR_EKYC_STATUS', her)).status_code).toBe(422);
  await fetch(ekyc_url, { method: 'POST', body: 'end=' });

  expect(await match('man')).toEqual([200, 40102]);
  // The failed match has left the number unused. The eKYC is still held, so the next match needs
  // no new one.
  expect((await ask('NON_AADHAAR_AADHAAR_CHECK', her)).data.count).toEqual({ self: 0, dependent: 0 });
  expect(await match('woman')).toEqual([200, 40105]);
  const verified = { aadhar_number: FREE_NUMBER, aadhar_verified: 'verified_success', ekyc_status: 'Y', face_verified: '1' };
  expect(await listed(ask, 'lactating_mother', /Anju/)).toMatchObject([{ ...verified, aadhar_flag: 'S' }]);
  // The newborn gets the same number through her parent_id, but with flag 'M' where the mother has
  // 'S'.
  expect(await listed(ask, 'children_0m_6m', /Priya Verma/)).toMatchObject([{ ...verified, aadhar_flag: 'M' }]);
});
