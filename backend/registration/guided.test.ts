/*
 * Runs the guided registration of a mother, a child and a pregnant woman against a test backend,
 * from matched transaction to stored records. Each test calls asWorker first, which stages the
 * transactions that the payloads name and returns the worker's ask function. The tests then
 * register, list the newcomers and compare, or expect a refusal that leaves no record. The last
 * test takes the worker's one-time code through sending and checking.
 */
import { backendForTests } from '../testing';

const backend = backendForTests();
const WORKER = '9000000001';

/**
 * The form sends the flag S, yet the stored newborn gets M, because newbornOf overrides it. A
 * different dob makes one twin faulty while the other stays valid.
 */
const twin = (name: string, dob = '2026-07-01') => ({ id: '17', name, gender: 'M', dob, mobile_number: '9876509902', aadhar_flag: 'S' });
const mother = {
  beneficiary_type: 'lactating_mother',
  transaction_id: 'one',
  name: 'Bina Kumari',
  dob: '1998-11-21',
  mobile_number: '9876509902',
  aadhaar_number: '100000099002',
  children_details: [twin('Lav'), twin('Kush')],
};
const child = {
  beneficiary_type: 'children_3y_6y',
  transaction_id: 'two',
  name: 'Munna',
  dob: '2022-07-01',
  mobile_number: '9876509906',
  parent_relation: 'FATHER',
  parent_name: 'Ganesh Prasad',
  parent_aadhaar: '100000099006',
};

/**
 * Must run before a registration, since registerVerified compares the payload's numbers with those
 * of a passed transaction. The child's payload has only parent_aadhaar, so that number is handed
 * over as aadhaar_number to make the transaction match.
 */
async function asWorker() {
  const ask = await backend.as(WORKER);
  await backend.dev('matched-transaction', mother);
  await backend.dev('matched-transaction', { ...child, aadhaar_number: child.parent_aadhaar });
  // Ids above 90000 single out the records that a test has added, so the sample people of the same
  // type don't disturb the comparisons.
  const newcomers = async (beneficiary_type: string) =>
    (await ask('GET_BENEFICIARY_LIST', { beneficiary_type })).data.filter(({ id }: { id: number }) => id > 90000);
  return { ask, newcomers };
}

test('a mother sent twice is one mother with her twins; a child stands on its parent’s Aadhaar', async () => {
  const { ask, newcomers } = await asWorker();
  // The awaits in the array run one after the other, so the second call finds the stored mother by
  // her transaction_id and returns her id without admitting the twins again.
  const [first, again] = [await ask('CREATE_BENEFICIARY', mother), await ask('CREATE_BENEFICIARY', mother)];
  await ask('CREATE_BENEFICIARY', child);

  expect(again.data).toEqual(first.data);
  // What both twins must take from the mother: her id as parent, her name and her Aadhaar number.
  const hers = { parent_id: first.data.beneficiary_id, mother_name: 'Bina Kumari', aadhar_number: '100000099002', aadhar_flag: 'M' };
  expect(await newcomers('children_0m_6m')).toMatchObject([
    { name: 'Lav', ...hers },
    { name: 'Kush', ...hers },
  ]);
  expect(await newcomers('children_3y_6y')).toMatchObject([
    { aadhar_number: '100000099006', aadhar_flag: 'F', father_name: 'Ganesh Prasad', mobile: '9876509906' },
  ]);
});

test('the first visit on a pregnant woman’s card is the first of her antenatal visits', async () => {
  const { ask } = await asWorker();
  // These fields go into the woman's record, and admit copies the date and measures from there
  // into visit number 1.
  const visit = { lmp: '2026-04-01', first_anc_date: '2026-06-02', height: '152', weight: '51.5', hb: '11' };
  const { data } = await ask('CREATE_BENEFICIARY', {
    ...mother,
    beneficiary_type: 'pregnant_woman',
    children_details: undefined,
    ...visit,
  });

  // The registration's answer, an object with beneficiary_id, is itself the body of this request.
  // The second visit is listed too, with no date as yet.
  const [first, second] = (await ask('GET_ANC_LIST', data)).data.anc_details;
  expect([first, second]).toMatchObject([{ anc_date: '02/06/2026', weight: '51.5 kg', hg: '11 g/dL' }, { anc_date: null }]);
});

// Each body breaks one rule, and the second value is the key under which the fault must come back.
// Places count from 0, so the second twin's birth date is children_details.1.dob.
test.each([
  [{ ...mother, children_details: [] }, 'children_details'],
  [{ ...mother, children_details: [twin('Lav'), twin('Kush', '2025-01-01')] }, 'children_details.1.dob'],
  [{ ...child, child_photo: 'Y' }, 'child_photo'],
  [{ ...child, parent_aadhaar: '' }, 'parent_aadhaar'],
])('a faulty registration leaves nobody behind (%#)', async (body, field) => {
  const { ask, newcomers } = await asWorker();
  expect(Object.keys((await ask('CREATE_BENEFICIARY', body)).errors)).toEqual([field]);
  // The newborns' list is read as well, because a mother stored before her children were checked
  // would show up in one list or the other.
  expect([...(await newcomers(body.beneficiary_type)), ...(await newcomers('children_0m_6m'))]).toEqual([]);
});

test('a registration needs its own matched transaction, and is then verified by it and holds its numbers no longer', async () => {
  const { ask, newcomers } = await asWorker();
  // A new transaction for the same numbers, which has not passed the face match. It serves for the
  // first refusal here and for the mobile check further down.
  const { transaction_id } = (await ask('GET_TRANSACTION_Id', mother)).data;
  const refusals = [];
  // The third case keeps the matched transaction but changes the Aadhaar number, so it gets past
  // the steps and fails at the comparison of numbers.
  for (const other of [{ transaction_id }, { transaction_id: 'unknown' }, { aadhaar_number: '100005000018' }]) {
    refusals.push((await ask('CREATE_BENEFICIARY', { ...mother, ...other })).message);
  }
  expect(refusals).toEqual([
    'The face has not been verified.',
    'This transaction is not known. Please start again.',
    'These are not the numbers that were verified.',
  ]);

  // Still succeeds after the refusals, because a transaction is marked finished only once all its
  // checks have passed.
  await ask('CREATE_BENEFICIARY', mother);
  const verified = { mobile_verified: 'verified', aadhar_verified: 'verified_success', ekyc_status: 'Y', face_verified: '1' };
  expect([...(await newcomers('lactating_mother')), ...(await newcomers('children_0m_6m'))]).toMatchObject([verified, verified, verified]);
  // The mother and the two newborns were stored with the same mobile number, which makes three.
  expect((await ask('NEW_REGISTRATION_MOBILE_CHECK', { ...mother, transaction_id })).data).toEqual({ count: 3 });
  // The repeat lookup searches within one beneficiary type. A child with the mother's transaction
  // is therefore not answered with the mother's id but goes on to be refused.
  const sameNumbers = { transaction_id: mother.transaction_id, mobile_number: mother.mobile_number, parent_aadhaar: mother.aadhaar_number };
  expect((await ask('CREATE_BENEFICIARY', { ...child, ...sameNumbers })).status_code).toBe(409);
});

test('the worker’s code goes only to her own number, and is good once', async () => {
  const { ask } = await asWorker();
  // The number is sent as a number, not as text. keyOf turns it into text before comparing, so the
  // type makes no difference and only a foreign number gives 403.
  expect((await ask('REGISTRATION_SEND_OTP_TO_WORKER', { mobile_number: 9876509902 })).status_code).toBe(403);
  await ask('REGISTRATION_SEND_OTP_TO_WORKER', { mobile_number: Number(WORKER) });
  const otp = await backend.otp();

  const statuses = [];
  // A wrong code is refused without using up the right one, which then works once and is refused
  // the second time.
  for (const tried of ['0000', otp, otp]) {
    statuses.push((await ask('REGISTRATION_VERIFY_OTP_TO_WORKER', { mobile_number: WORKER, otp: tried })).status_code);
  }
  expect(statuses).toEqual([422, 200, 422]);
});
