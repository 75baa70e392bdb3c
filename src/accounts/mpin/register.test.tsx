import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { postSealed } from '../../core/request';
import { isOtpShown } from './proof';
import { Register } from './Register';

jest.mock('../../core/request', () => ({ ...jest.requireActual('../../core/request'), postSealed: jest.fn() }));
jest.mock('../../ui/headers', () => ({ Header: () => null }));

test("another visit's OTP can't be confirmed, and a press says what is missing", async () => {
  isOtpShown.set(true);
  render(<Register navigation={{} as any} route={{ name: 'Register', params: { isForgot: true } }} />);
  const press = () => act(async () => void fireEvent.press(screen.getByText('VERIFY & PROCEED')));
  await press();
  screen.getByText('Enter valid otp');
  fireEvent.changeText(screen.getByLabelText('Enter OTP 1'), '1');
  await press();
  screen.getByText('Enter mobile number');
  expect(postSealed).not.toHaveBeenCalled();
});
