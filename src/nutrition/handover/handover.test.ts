import { decide, firstStep, stepNow } from './gateRules';
import { alertWithout, readVideoReply } from './match';
import { faceStateOf, proofOf, receiversOf } from './receivers';

const TODAY = '2026-07-15';
const PROVED = { beneficiary_id: 1, mobile_verified: 'verified', ekyc_status: 'Y', is_profile_self_photo: 'Y', face_verified: 1 };
const NO_PHOTO = { is_profile_self_photo: 'N', face_verified: '0' };
const NO_EKYC = { ...NO_PHOTO, ekyc_status: 'N' };

test.each([
  [{}, true, 'sheet'],
  [{ ...NO_EKYC, mobile_verified: 'not_verified' }, true, 'mobileAlert'],
  [{ ekyc_status: 'N' }, true, 'photoAlert'],
  [{ face_verified: 2 }, true, 'photoAlert'],
  [NO_EKYC, false, 'sheet'],
  [{ ...NO_EKYC, registration_mode: 'NON_AADHAAR' }, true, 'sheet'],
  [{ ...NO_EKYC, mobile_verified: '', nominee_face_verified: 1 }, true, 'sheet'],
])('THR on %j, online: %s, opens the %s', (row, isOnline, step) => expect(firstStep({ ...PROVED, ...row }, isOnline)).toBe(step));

test.each([
  ['mobileAlert', { mobile_verified: 'not_verified' }, 'mobileAlert'],
  ['mobileAlert', {}, 'sheet'],
  ['mobileAlert', NO_PHOTO, 'photoAlert'],
  ['photoAlert', {}, 'sheet'],
  ['ekyc', {}, 'ekyc'],
] as const)('the open %s becomes, once her row says %j, the %s', (open, row, step) =>
  expect(stepNow(open, { ...PROVED, ...row })).toBe(step),
);

const pending = [{ face_verified: '0' }];
const matched = [{ face_verified: '1' }];
test.each([
  ['no eKYC', NO_EKYC, {}, 'ekyc', false],
  ['no eKYC and no address', NO_EKYC, { hasAddress: false }, 'nothing', false],
  [
    "a parent's eKYC without an address",
    { ...NO_EKYC, beneficiary_type: 'children_6m_3y', aadhar_flag: 'S' },
    { hasAddress: false },
    'ekyc',
    false,
  ],
  ['an eKYC under way', NO_EKYC, { ekyc: [{}] }, 'nothing', true],
  ['a status that failed', NO_EKYC, { ekyc: undefined }, 'nothing', true],
  ['eKYC and match both under way', NO_EKYC, { ekyc: [{}], frs: pending }, 'sheet', true],
  ['no photo', NO_PHOTO, {}, 'consent', false],
  ['no photo, and a match under way', NO_PHOTO, { frs: pending }, 'consent', true],
  ['a fresh eKYC and a failed match', NO_PHOTO, { ekyc: [{}], frs: [{ face_verified: '2' }] }, 'consent', false],
  ['a photo that failed', { face_verified: '2' }, {}, 'verification', false],
  ['a photo that was judged late', { face_verified: '0' }, { frs: matched }, 'sheet', false],
  ['a photo that failed, and a new one that matched', { face_verified: '2' }, { ekyc: [{}], frs: matched }, 'sheet', false],
  ['a photo that failed, and a new one under way', { face_verified: '2' }, { frs: pending }, 'nothing', true],
  ['what no rule knows', { ...NO_PHOTO, ekyc_status: null }, {}, 'the alert', false],
])('"Proceed" with %s', (_, row, replies, shown, isBusy) => {
  const decision = decide({ ...PROVED, ...row }, { ekyc: [], frs: [], hasAddress: true, ...replies });
  expect([decision.opens ?? (decision.closes ? 'nothing' : 'the alert'), !!decision.isBusy]).toEqual([shown, isBusy]);
});

const row = { ...PROVED, name: 'Sushila', face_verified_at: '2026-06-01 09:00:00', nominee_name: 'Ramesh', nominee_pin: '4821' };
const verified = (face_verified: string) => ({ face_verified, face_verified_at: `${TODAY} 09:00:00` });
test.each([
  ['an earlier verification', {}, undefined, [true, true], false],
  ['a face that is not verified', { face_verified: '0' }, undefined, [false, true], false],
  ['a verification of today', {}, verified('1'), [false, false], true],
  ['the same offline', verified('1'), undefined, [false, false], false],
  ['a verification that failed today', {}, verified('2'), [false, true], false],
  ['the same, of which the server has no record', verified('2'), {}, [false, true], false],
  ['a refusal, while her next photo is being judged', verified('2'), { face_verified: '0' }, [false, true], false],
  ['no Aadhaar', { ...verified('0'), registration_mode: 'NON_AADHAAR' }, undefined, [true, true], false],
  ['no Aadhaar and no photo', { ...NO_PHOTO, registration_mode: 'NON_AADHAAR' }, undefined, [false, false], false],
])('who may receive after %s, and whether without a match', (_, fields, status, enabled, withoutMatch) => {
  const { canBeMatched, verifiedToday } = faceStateOf({ ...row, ...fields }, status as any, TODAY);
  expect([canBeMatched.beneficiary, canBeMatched.nominee, verifiedToday]).toEqual([...enabled, withoutMatch]);
});

test("a match counts as the second method only online, with her mobile or the nominee's eKYC verified", () => {
  const [herself, nominee] = receiversOf(row, faceStateOf(row, undefined, TODAY));
  const proofs = [proofOf(row, herself, true), proofOf(row, herself, false), proofOf(row, nominee, true)];
  expect(proofs.map(({ face_auth_method }) => face_auth_method)).toEqual([2, 1, 1]);
});

test.each([
  [false, 20001, { isMatched: true }],
  [true, 20001, { type: 'fault' }],
  [false, '40103', { isMatched: false }],
  [true, 30001, { isMatched: false }],
  [true, 30024, { type: 'fault' }],
  [false, 20002, { type: 'fault' }],
])('a video reply with error %s and code %s', (error, code, end) =>
  expect(readVideoReply({ error, data: { code } } as any)).toMatchObject(end),
);

test('a missing face is told by the hour, a corrupted one as such', () => {
  expect([7, 8, 19, 20].map(hour => alertWithout(null, hour).text.includes('8 AM'))).toEqual([true, false, false, true]);
  expect(alertWithout([], 10).heading).toBe('The saved photo is corrupted');
});
