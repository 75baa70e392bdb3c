import { backendForTests } from '../testing';

const backend = backendForTests();
const named = (rows: any[], name: string) => rows.find(row => row.name === name);

test('an Aadhaar is verified only with a sound number and its holder’s details', async () => {
  const ask = await backend.as('9000000001');
  const listed = async (name: string) => named((await ask('UNVERIFIED_AADHAR_LIST')).data, name);
  const verify = async (one: any, details = {}) => (await ask('VERIFY_AADHAR_V1', { ...one, b_id: one.id, ...details })).status_code;

  expect(await verify(await listed('Vivek Pasi'))).toBe(400);
  expect(await listed('Vivek Pasi')).toMatchObject({ verified_status: 'UpdateProfile', aadhar_verified: 'verified_error' });

  const child = await listed('Kartik Nishad');
  const mother = (await ask('AADHAR_DETAILS_AUTOPOPULATE', { b_id: child.id })).data;
  expect(mother).toEqual({ name: 'Radha Devi', dob: '2002-03-26', gender: 'F' });
  expect(await verify(child, { ...mother, dob: '2002-03-27' })).toBe(400);
  expect(await verify(child, mother)).toBe(200);
  expect(await listed('Kartik Nishad')).toBeUndefined();
});

test('a code sent to one number verifies nobody with another', async () => {
  const ask = await backend.as('9000000001');
  const [first, second] = (await ask('UNVERIFIED_MOBILE_LIST')).data;
  await ask('MOBILE_VERIFY_SEND_OTP_NEW', { mobile_number: first.mobile });
  const code = { mobile_number: first.mobile, otp: await backend.otp() };

  expect((await ask('MOBILE_VERIFY_VERIFY_OTP_NEW', { ...code, beneficiary_id: second.id })).status_code).toBe(422);
  expect((await ask('MOBILE_VERIFY_VERIFY_OTP_NEW', { ...code, beneficiary_id: first.id })).status_code).toBe(200);
  expect((await ask('UNVERIFIED_MOBILE_LIST')).data[0].id).toBe(second.id);
});

test('a birth number is accepted for the one to whom it belongs', async () => {
  const ask = await backend.as('9000000001');
  const [child] = (await ask('GET_BENEFICIARY_LIST', { beneficiary_type: 'children_0m_6m' })).data;
  const answers = [];
  for (const reg_no of ['BRN/000080004', 'BRN/000080006', 'BRN/000000001', `BRN/0000${child.id}`]) {
    answers.push((await ask('BIRTH_REGISTRATION_VERIFY', { beneficiary_id: child.id, dob: child.dob, reg_no })).message);
  }
  expect(answers).toEqual([/mismatched/, /duplicate/, /no such/, /OK/].map(words => expect.stringMatching(words)));
});
