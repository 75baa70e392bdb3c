/*
 * Tests what a worker may change on a beneficiary's record: family details, the mobile number, an
 * enrolment number, an APAAR ID and antenatal visits. Each test signs in through worker(), which
 * gives ask for sending requests and find for looking a person up by name in the list. The tests
 * judge by status codes and by what later requests return, and the one-time codes come from the
 * test backend itself.
 */
import { backendForTests } from '../testing';

const backend = backendForTests();

async function worker() {
  const ask = await backend.as('9000000001');
  const find = async (beneficiary_type: string, name: string) =>
    (await ask('GET_BENEFICIARY_LIST', { beneficiary_type })).data.find((one: { name: string }) => one.name === name);
  return { ask, find };
}

test("an edit changes only what may be edited, and only at the worker's own centre", async () => {
  const { ask, find } = await worker();
  const { id: beneficiary_id, mobile } = await find('pregnant_woman', 'Usha Devi');
  const neighbour = await backend.as('9000000002');
  expect((await neighbour('UPDATE_BENEFICIARY', { beneficiary_id, husband_name: 'Nobody' })).status_code).toBe(404);
  expect((await ask('UPDATE_BENEFICIARY', { beneficiary_id, resident_type: 'Moon' })).status_code).toBe(422);

  // The mobile and the eKYC status are sent along too, yet the read below still finds the old
  // mobile and 'N': such fields are dropped without refusing the rest of the edit.
  await ask('UPDATE_BENEFICIARY', { beneficiary_id, husband_name: 'Mohan', mobile: '9111111111', ekyc_status: 'Y' });
  const updated_at = expect.stringMatching(/^2026-07-15 10:/);
  expect(await find('pregnant_woman', 'Usha Devi')).toMatchObject({ husband_name: 'Mohan', mobile, ekyc_status: 'N', updated_at });
});

test('a code proves one number for one person, and a sixth person is refused that number', async () => {
  const { ask } = await worker();
  const women = (await ask('GET_BENEFICIARY_LIST', { beneficiary_type: 'pregnant_woman' })).data;
  const mobile_number = '9111111111';
  // Five women take the number in turn. women[5] is kept for the sixth request and women[6] for
  // the wrong person, so this loop gives the number to neither.
  for (const { id: beneficiary_id } of women.slice(0, 5)) {
    await ask('MOBILE_UPDATE_SEND_OTP', { beneficiary_id, mobile_number });
    const proof = { beneficiary_id, mobile_number, otp: await backend.otp() };
    // The spread puts other last, so it replaces one field of the proof: first the number, then
    // the person. The right proof still succeeds afterwards, so a failed try does not use up the
    // code.
    for (const other of [{ mobile_number: '9222222222' }, { beneficiary_id: women[6].id }]) {
      expect((await ask('MOBILE_UPDATE_VERIFY_OTP', { ...proof, ...other })).message).toBe('OTP could not be verified');
    }
    expect((await ask('MOBILE_UPDATE_VERIFY_OTP', proof)).status_code).toBe(200);
  }
  const sixth = await ask('MOBILE_UPDATE_SEND_OTP', { beneficiary_id: women[5].id, mobile_number });
  expect(sixth).toMatchObject({ status_code: 422, code: 40055 });
});

test('an enrolment number is not taken without its receipt', async () => {
  const { ask, find } = await worker();
  const { id: beneficiary_id } = await find('lactating_mother', 'Anju Devi');
  const { key, presigned_url } = (await ask('NO_AADHAAR_UPLOAD_PRESIGNED', { module_name: 'without_uid_reg', file_type: 'jpg' })).data;
  // The key is known before anything is uploaded, so the same request fails with 404 first and
  // succeeds once the PUT has stored the file.
  const enrolment = { beneficiary_id, uid_enrollment_number: '12345678901234', enrollment_receipt_path: key };
  expect((await ask('BENEFICIARY_ENROLLMENT_UPDATE', enrolment)).status_code).toBe(404);
  await fetch(presigned_url, { method: 'PUT', body: 'receipt' });
  expect((await ask('BENEFICIARY_ENROLLMENT_UPDATE', enrolment)).status_code).toBe(200);
});

test('a child gets one APAAR ID, however often it is asked for', async () => {
  const { ask, find } = await worker();
  const consent = { is_consent_present: 'true', consent_artifact: { provider: { name: 'Anju', authentication_id_no: '234567890124' } } };
  const create = async (name: string) => {
    const { id, aadhar_number } = await find('children_3y_6y', name);
    return ask('Save_ApaarID', { beneficiary_id: `${id}`, aadhaar_number: aadhar_number, ...consent });
  };
  const first = (await create('Rohan Verma')).data.APAAR_ID;
  // The second call must return the very ID of the first, and that ID must have twelve digits.
  expect([first, (await create('Rohan Verma')).data.APAAR_ID]).toEqual([expect.stringMatching(/^\d{12}$/), first]);
  expect((await create('Arjun Yadav')).status_code).toBe(422);
});

test("a woman's profile shows what her latest antenatal visit found", async () => {
  const { ask, find } = await worker();
  const { id: beneficiary_id } = await find('pregnant_woman', 'Munni Devi');
  // The visit sends the value as hg and the profile returns it as hb; 9.5 must read as 'Anaemic'.
  await ask('SAVE_ANC_DETAIL', { beneficiary_id, anc_no: 1, anc_date: '2026-07-10', height: 152, weight: 48, hg: 9.5 });
  expect((await ask('GET_BENEFICIARY_MORE_DETAILS', { beneficiary_id })).data).toMatchObject([
    { weight: 48, hb: 9.5, health_status: 'Anaemic' },
  ]);
});
