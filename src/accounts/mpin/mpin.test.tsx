import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Modal } from 'react-native';
import { Api, postSealed } from '../../core/request';
import { resetUser } from '../../core/signOut';
import { isOtpShown } from './proof';
import { Register } from './Register';
import { ResetMPIN } from './ResetMPIN';

jest.mock('../../core/request', () => {
  const postSealed = jest.fn();
  return { ...jest.requireActual('../../core/request'), postSealed, postSave: (url: string, body: object) => postSealed(url, body) };
});
jest.mock('../../core/signOut', () => ({ ...jest.requireActual('../../core/signOut'), resetUser: jest.fn() }));
jest.mock('../recordsWait', () => ({ recordsWait: async () => false }));
jest.mock('../../ui/headers', () => ({ Header: () => null }));

const press = (name: string) => act(async () => void fireEvent.press(screen.getByRole('button', { name })));

test("another visit's OTP can't be confirmed, and a press says what is missing", async () => {
  isOtpShown.set(true);
  render(<Register navigation={{} as any} route={{ name: 'Register', params: { isForgot: true } }} />);
  await press('VERIFY & PROCEED');
  screen.getByText('Enter valid otp');
  fireEvent.changeText(screen.getByLabelText('Enter OTP 1'), '1');
  await press('VERIFY & PROCEED');
  screen.getByText('Enter mobile number');
  expect(postSealed).not.toHaveBeenCalled();
});

test('once the MPIN is changed nothing can be begun that the sign-out would take', async () => {
  jest.useFakeTimers();
  let endLogout = () => {};
  jest.mocked(postSealed).mockImplementation(async url => {
    if (url === Api.LOGOUT) await new Promise<void>(resolve => (endLogout = resolve));
    return { error: false, data: {}, statusText: '', errors: null };
  });
  render(<ResetMPIN navigation={{} as any} route={{ name: 'ResetMPIN', params: {} }} />);
  for (const label of ['Current MPIN', 'New MPIN', 'Confirm New MPIN'])
    for (const place of [1, 2, 3, 4]) fireEvent.changeText(screen.getByLabelText(`${label} ${place}`), '4');
  const isCovered = () => screen.UNSAFE_getAllByType(Modal).some(({ props }) => props.visible);
  await press('RESET MPIN');
  await act(() => jest.advanceTimersByTimeAsync(5000));
  expect([isCovered(), jest.mocked(resetUser).mock.calls.length]).toEqual([true, 0]);
  await act(async () => endLogout());
  expect(resetUser).toHaveBeenCalled();
});
