import { postSealed } from '../../core/request';
import { entriesInForm, entriesOfProfile, faultsOfProfile, updates } from './entries';
import type { Profile } from './records';
import { saveProfile } from './saveProfile';

jest.mock('../../core/request/calls', () => ({ ...jest.requireActual('../../core/request/calls'), postSealed: jest.fn() }));
jest.mock('../../core/session', () => ({
  ...jest.requireActual('../../core/session'),
  readSession: async () => ({ id: 7, awc_id: 1001 }),
}));

const profile: Profile = {
  id: 7,
  name: 'Sunita Devi',
  mobile_number: 9000000001,
  email: null,
  dob: '1986-04-12T00:00:00',
  gender: 'F',
  aadhar_number: 100010035007,
  aadhar_verified: null,
  years_of_exp: 0,
  qualification: null,
  awc_name: 'Bhawanipur 1',
  awc_code: '23601001001',
};
const entries = entriesOfProfile(profile);
const REQUIRED = 'This field is required';

test('what nobody changed goes back as it came', () =>
  expect(updates.worker(entries, {} as any)[1]).toEqual({
    id: '7',
    aadharno: '100010035007',
    name: 'Sunita Devi',
    email: '',
    aww_dob: '1986-04-12T00:00:00',
    gender: 'F',
    years_of_exp: '',
    qualification: null,
    mobile: 9000000001,
  }));

test.each([
  ['worker', {}, {}],
  ['worker', { aadhaar: '', name: '' }, { aadhaar: REQUIRED }],
  ['worker', { aadhaar: '10001003500', email: 'a@b' }, { email: 'The email must be a valid email address.' }],
  ['worker', { aadhaar: '10001003500' }, { aadhaar: 'Must be exactly 12 digits' }],
  ['worker', { name: 'Sunita 2' }, { name: 'Enter valid name' }],
  ['helper', { mobile: '900000000' }, { mobile: 'Please enter 10 digit' }],
  [
    'helper',
    { aadhaar: '', name: '', dob: '', mobile: '' },
    { aadhaar: REQUIRED, name: REQUIRED, dob: REQUIRED, mobile: 'Please enter Mobile Number' },
  ],
] as const)('the %s with %j is told %j', (who, changed, faults) =>
  expect(faultsOfProfile(who, { ...entries, ...changed })).toEqual(faults),
);

test.each([
  ['verified_error', { name: 'Anita Devi', email: 'anita@example.in' }],
  ['verified_success', { name: 'Sunita Devi', email: 'anita@example.in' }],
])('over a profile that comes late, and is %s, what was typed leaves %j', (aadhar_verified, expected) =>
  expect(entriesInForm({ ...profile, aadhar_verified }, { name: 'Anita Devi', email: 'anita@example.in' })).toMatchObject(expected),
);

test('a first helper whose answer is lost is found by what was entered, and not created twice', async () => {
  const { id, centreName, centreCode, centreType, ...entered } = entries;
  const reply = { error: false, data: { status_code: 200, data: profile }, statusText: '', errors: null };
  jest
    .mocked(postSealed)
    .mockResolvedValueOnce({ ...reply, error: true, data: {} })
    .mockResolvedValueOnce(reply);
  expect(await saveProfile('helper', null, entered)).toMatchObject({ error: false });
});
