import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { appNavigation } from '../../core/navigation';
import { Api, postSealed } from '../../core/request';
import { showError } from '../../core/toast';
import { refreshPerson } from '../../storage/cache/lists';
import { addBeneficiary } from '../../storage/registrations/queue';
import { AadhaarVerify } from './aadhaar/AadhaarVerify';
import { progressOf } from './aadhaar/progress';
import { UpdateBirthRegistrationNo } from './birthNumber/BirthNumberEntry';
import { PhoneVerification } from './mobile/PhoneVerification';

jest.mock('../../core/request', () => {
  const postSealed = jest.fn();
  const postSave = (url: string, body: object, _: unknown, { lang }: { lang?: string } = {}) => postSealed(url, body, { lang });
  return { ...jest.requireActual('../../core/request'), postSealed, postSave };
});
jest.mock('../../core/toast', () => ({ ...jest.requireActual('../../core/toast'), showError: jest.fn() }));
jest.mock('../../storage/cache/lists', () => ({
  refreshPerson: jest.fn(),
  whileListsChange: (_: unknown, save: () => unknown) => save(),
}));
jest.mock('../../storage/registrations/queue', () => ({ addBeneficiary: jest.fn() }));
jest.mock('../../platform/phoneIdentity', () => ({ phoneIdentity: async () => ({ uniqueId: 'phone-1' }) }));
jest.mock('../../ui/headers', () => ({ Header: () => null }));

const post = jest.mocked(postSealed);
const answer = (status_code: number, more: object = {}) =>
  post.mockResolvedValue({ error: status_code !== 200, data: { status_code, message: '', ...more }, statusText: '', errors: null });

const insets = { top: 0, bottom: 0, left: 0, right: 0 };
async function show(view: ReactNode) {
  render(<SafeAreaInsetsContext value={insets}>{view}</SafeAreaInsetsContext>);
  await act(async () => undefined);
}
const press = (text: string) => act(async () => fireEvent.press(screen.getByText(text)));
const navigation = { ...appNavigation, isFocused: () => true, setParams: () => undefined };

const CHILD = { id: 7, beneficiary_type: 'children_6m_3y', name: 'Pari', dob: '2024-03-15', gender: 'F', aadhar_number: 100000705116 };

beforeEach(() => {
  jest.clearAllMocks();
  jest.useFakeTimers({ now: new Date(2026, 6, 15, 10) });
});

test.each([
  [null, 'verified_error', { isOpen: true }],
  [undefined, 'not_verified', {}],
  ['UpdateProfile', 'not_verified', { line: 'Update Aadhaar details' }],
  ['InProgress', 'verified_error', { line: 'Update Aadhaar details after 12 hours', mark: 'Error' }],
  ['InProgress', 'verified_success', { line: 'Updation may take 24 hours', mark: 'Success' }],
  ['InProgress', 'not_verified', {}],
])('an Aadhaar whose verification is %s and %s stands in the list as %j', (verified_status, aadhar_verified, progress) =>
  expect(progressOf({ verified_status, aadhar_verified })).toEqual(progress),
);

describe('Aadhaar', () => {
  const MOTHER = { name: 'Urmila Devi', dob: '1998-04-03', gender: 'F' };
  async function verify(changes: object) {
    answer(200, { data: MOTHER });
    const params = { beneficiary: { ...CHILD, ...changes }, isAadaar: true };
    await show(<AadhaarVerify navigation={navigation} route={{ name: 'AadhaarVerify', params }} />);
    await press('VERIFY AADHAAR');
    return post.mock.calls.find(([url]) => url === Api.VERIFY_AADHAR_V1)?.[1];
  }

  test.each([
    [
      { aadhar_flag: 'M', gender: 'M' },
      { ...MOTHER, aadhar_number: '100000705116', aadhar_flag: 'M' },
    ],
    [{ aadhar_flag: 'F' }, { name: 'Pari', dob: '2024-03-15' }],
    [
      { beneficiary_type: 'lactating_mother', gender: null },
      { name: 'Pari', gender: 'F', aadhar_flag: 'S' },
    ],
    [{ dob: null, yob: 1999 }, { dob: '' }],
  ])('a record with %j is sent as %j', async (changes, body) => {
    expect(await verify(changes)).toMatchObject(body);
    expect(screen.getByDisplayValue('XXXXXXXX5116')).toBeTruthy();
  });

  test("a child whose mother's details didn't come is sent only once they have", async () => {
    post.mockResolvedValueOnce({ error: true, data: { status_code: 899, message: '' }, statusText: '', errors: null });
    expect(await verify({ aadhar_flag: 'M' })).toMatchObject(MOTHER);
  });

  test("a child whose mother's details are refused is sent with its own", async () => {
    const refusal: any = { error: true, data: { status_code: 422, message: 'No such person' }, errors: null };
    post.mockResolvedValueOnce(refusal).mockResolvedValueOnce(refusal);
    expect(await verify({ aadhar_flag: 'M' })).toMatchObject({ name: 'Pari', dob: '2024-03-15' });
  });

  test.each([
    [{ aadhar_flag: 'M', name: '' }, 'This field is required.'],
    [{ aadhar_number: '10000070511' }, 'Must be exactly 12 digits'],
  ])('a record with %j is not sent: %s', async (changes, error) => {
    expect(await verify(changes)).toBeUndefined();
    expect(screen.getByText(error)).toBeTruthy();
  });
});

describe('mobile number', () => {
  const open = (params: object) => show(<PhoneVerification navigation={navigation} route={{ name: 'PhoneVerified', params }} />);

  test('the end of the countdown takes the boxes away, and the next request names the one before', async () => {
    answer(200, { data: { id: 41 } });
    await open({ beneficiary: { ...CHILD, mobile: '9876500001' }, isMobileVerify: true });
    await press('REQUEST OTP');
    expect(screen.getByLabelText('Enter OTP 1')).toBeTruthy();

    act(() => jest.advanceTimersByTime(360_000));
    expect(screen.queryByLabelText('Enter OTP 1')).toBeNull();
    await press('REQUEST OTP');
    expect(post).toHaveBeenLastCalledWith(Api.MOBILE_VERIFY_SEND_OTP_NEW, { mobile_number: '9876500001', id: 41 });
  });

  test('a registration is asked about at once, and a skip that could not be stored can be repeated', async () => {
    answer(200, { data: { id: 41 } });
    const valCopy = { mobile: '9876500001', beneficiary_type: 'pregnant_woman' };
    await open({ valCopy });
    expect(post.mock.calls).toEqual([[Api.MOBILE_VERIFY_SEND_OTP, { mobile: '9876500001', device_unique_id: 'phone-1' }]]);

    jest.mocked(addBeneficiary).mockRejectedValueOnce(new Error('Unable to save'));
    for (let presses = 0; presses < 3; presses++) await press('Skip for now');
    expect(showError).toHaveBeenCalledWith('Unable to save');
    expect(addBeneficiary).toHaveBeenCalledTimes(2);
    expect(addBeneficiary).toHaveBeenLastCalledWith(expect.objectContaining({ ...valCopy, skipotp: true }), 'pregnant_woman');
  });

  test('after a late password was refused, another one can be sent for', async () => {
    answer(200, { data: { id: 41 } });
    await open({ valCopy: { mobile: '9876500001' } });
    await act(async () => jest.advanceTimersByTime(360_000));
    for (const place of [1, 2, 3, 4]) fireEvent.changeText(screen.getByLabelText(`Enter OTP ${place}`), '7');
    answer(422, { message: 'Invalid OTP.' });
    await press('VERIFY OTP');
    await press('Resend OTP');
    expect(post).toHaveBeenLastCalledWith(Api.MOBILE_VERIFY_RESEND_OTP, expect.objectContaining({ id: 41 }));
  });
});

describe('birth registration number', () => {
  const onClose = jest.fn();
  async function enter(number: string) {
    await show(<UpdateBirthRegistrationNo item={CHILD} onClose={onClose} />);
    fireEvent.changeText(screen.getByLabelText('Birth Registration Number'), number);
    await press('VERIFY AND SUBMIT');
  }

  test.each([
    ['', 'Birth registration number is required'],
    ['BRN/00008000', 'Birth registration number must have atleast 13 characters'],
    ['BRN-000080004', 'Only alphanumeric characters and slash (/) are allowed'],
  ])('%j is not sent: %s', async (number, error) => {
    await enter(number);
    expect(screen.getByText(error)).toBeTruthy();
    expect(post).not.toHaveBeenCalled();
  });

  test.each([
    [422, 'duplicate and mismatched', 'Data mismatch'],
    [409, 'a duplicate', 'Birth Registration Number already used'],
    [404, 'Duplicate', 'Birth Registration Number not found'],
    [899, 'Network is not reachable.', 'Something went wrong'],
  ])('a refusal with %i "%s" reads "%s", and keeps the number', async (status, message, title) => {
    answer(status, { message });
    await enter('BRN/000080004');
    expect(screen.getByText(title)).toBeTruthy();
    await press('BACK');
    expect(screen.getByDisplayValue('BRN/000080004')).toBeTruthy();
  });

  test('an accepted one goes out in capitals and in English, and her record is fetched anew', async () => {
    answer(200);
    await enter('brn/000080004');
    expect(post).toHaveBeenCalledWith(expect.anything(), expect.objectContaining({ reg_no: 'BRN/000080004' }), { lang: 'en' });
    expect(refreshPerson).toHaveBeenCalledWith('children_6m_3y', 7);
    await press('DONE');
    expect(onClose).toHaveBeenCalled();
  });
});
