import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { appNavigation } from '../../../core/navigation';
import { Api, correctInTurn, postPlain, postSave } from '../../../core/request';
import { writeSession, type UserSession } from '../../../core/session';
import { showError, showToast } from '../../../core/toast';
import { beneficiaryFromBackEnd } from '../../../storage/cache/lists';
import { HealthIdAadhaarOTP } from './aadhaarOtp';
import { linkAccount, LINKED } from '../link';
import { HealthIdSuccessMessage } from '../successPages';

jest.mock('../../../core/request', () => ({ ...jest.requireActual('../../../core/request'), postSave: jest.fn(), postPlain: jest.fn() }));
jest.mock('../../../core/toast', () => ({ showError: jest.fn(), showToast: jest.fn() }));
jest.mock('../../../storage/cache/lists', () => ({
  refreshPerson: jest.fn(),
  beneficiaryFromBackEnd: jest.fn(),
  whileListsChange: (_: unknown, save: () => unknown) => save(),
}));
jest.mock('../../../ui/headers', () => ({ Header: () => null }));

const [goBack, push, goToList] = (['goBack', 'push', 'goToList'] as const).map(move =>
  jest.spyOn(appNavigation, move).mockImplementation(),
);
const navigation = { ...appNavigation, isFocused: () => true, setParams: () => undefined };
const item = { id: 5, name: 'Radha Devi', beneficiary_type: 'pregnant_woman', mobile: '9876510029' };
const ACCOUNT = { healthIdNumber: '91-1111-2222-3333', healthId: 'radha@health' };

const reply = (status_code: number, data?: object) => ({
  error: status_code !== 200,
  data: { status_code, message: 'Not now.', data },
  statusText: '',
  errors: null,
});
let answer: (given: ReturnType<typeof reply>) => void;
const respond = (status: number, data?: object) => act(async () => answer(reply(status, data)));
const wait = (ms: number) => act(async () => void jest.advanceTimersByTime(ms));
const press = (text: string) => act(async () => void fireEvent.press(screen.getByText(text)));
const enter = () => [...'123456'].forEach(digit => fireEvent.changeText(screen.getByLabelText(`Enter OTP ${digit}`), digit));

const show = (view: ReactNode) =>
  render(<SafeAreaInsetsContext value={{ top: 0, bottom: 0, left: 0, right: 0 }}>{view}</SafeAreaInsetsContext>);
const open = () =>
  show(
    <HealthIdAadhaarOTP navigation={navigation} route={{ name: 'HealthIdAadhaarOTP', params: { item, phoneAadhaar: '100000705116' } }} />,
  );

beforeEach(() => {
  jest.clearAllMocks();
  jest.useFakeTimers();
  jest.mocked(postPlain).mockImplementation(() => new Promise(resolve => void (answer = resolve)));
  jest.mocked(postSave).mockResolvedValue(reply(200));
});

test.each([
  ['open', 1],
  ['left', 0],
])('a password that is not sent in time is told of, and a screen that is %s goes back %i times', async (state, times) => {
  open();
  if (state === 'left') screen.unmount();
  await wait(10_000);
  expect(showToast).toHaveBeenCalledWith(expect.objectContaining({ text: 'OTP could not be sent' }));
  expect(goBack).toHaveBeenCalledTimes(times);
});

test('the next worker hears nothing of a password that the last one has waited for', async () => {
  await writeSession({ signInId: 'last' } as UserSession);
  open();
  await writeSession({ signInId: 'next' } as UserSession);
  await wait(10_000);
  expect(showToast).not.toHaveBeenCalled();
});

test('the digits run out with the countdown, and a resend brings a new transaction', async () => {
  open();
  await respond(200, { txnId: 'first' });
  enter();
  await wait(360_000);
  await press('VERIFY OTP');
  await press('Resend OTP');
  await press('Resend OTP');
  expect(postPlain).toHaveBeenCalledTimes(2);

  await respond(200, { txnId: 'second' });
  enter();
  await press('VERIFY OTP');
  expect(postPlain).toHaveBeenLastCalledWith(Api.VERIFY_ABHA_OTP, { otp: '123456', txnId: 'second', mobileNumber: item.mobile });
  expect(goBack).not.toHaveBeenCalled();
});

test('a verification that succeeds after its guard still saves the account, and tells so elsewhere', async () => {
  open();
  await respond(200, { txnId: 'first' });
  enter();
  await press('VERIFY OTP');
  await wait(14_999);
  expect(goBack).not.toHaveBeenCalled();
  await wait(1);
  expect(goBack).toHaveBeenCalled();

  screen.unmount();
  await respond(200, ACCOUNT);
  expect(postSave).toHaveBeenCalledWith(
    Api.BENEFICIARY_ABHA,
    expect.objectContaining({ abha: '91111122223333' }),
    expect.anything(),
    expect.anything(),
  );
  expect(showToast).toHaveBeenLastCalledWith(expect.objectContaining({ type: 'success', text: `Radha Devi: ${LINKED}` }));
  expect(push).not.toHaveBeenCalled();
});

test.each([
  ['a refusal without errors', 422],
  ['a success without a number', 200],
])('%s saves nothing', async (_, status) => {
  open();
  await respond(200, { txnId: 'first' });
  enter();
  await press('VERIFY OTP');
  await respond(status, { healthId: 'radha@health' });
  expect(screen.getByText('Something went wrong')).toBeTruthy();
  expect(postSave).not.toHaveBeenCalled();
});

test.each([
  [200, 500, true],
  [500, 200, true],
  [500, 500, false],
])('after posts answered %i and %i, DONE leaves: %s', async (first, second, leaves) => {
  jest.mocked(postSave).mockResolvedValueOnce(reply(first)).mockResolvedValueOnce(reply(second));
  const params = await linkAccount('aadhaarOtp', item, ACCOUNT, () => true);
  show(<HealthIdSuccessMessage navigation={navigation} route={{ name: 'HealthIdSuccessMessage', params }} />);
  await press('DONE');
  expect(goToList).toHaveBeenCalledTimes(leaves ? 1 : 0);
  expect(showError).toHaveBeenCalledTimes(leaves ? 0 : 1);
});

test('who leaves the success page without DONE hears that the link was refused', async () => {
  jest.mocked(postSave).mockResolvedValueOnce(reply(422));
  const params = await linkAccount('aadhaarOtp', item, ACCOUNT, () => true);
  show(<HealthIdSuccessMessage navigation={navigation} route={{ name: 'HealthIdSuccessMessage', params }} />);
  await wait(0);
  expect(showError).not.toHaveBeenCalled();
  screen.unmount();
  await wait(0);
  expect(showError).toHaveBeenCalledWith('Radha Devi: Not now.');
});

test('an account that is linked while she is being corrected takes the correction along', async () => {
  let stored = item;
  jest.mocked(beneficiaryFromBackEnd).mockImplementation(async () => stored);
  void correctInTurn(
    `${item.id}`,
    async () => undefined,
    async () => (stored = { ...item, name: 'Radha Rani' }),
  );
  await linkAccount('aadhaarDetails', item, ACCOUNT, () => false);
  expect(jest.mocked(postSave).mock.lastCall![1]).toMatchObject({ name: 'Radha Rani', abha: '91111122223333' });
});
