import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Button } from 'react-native';
import { Api, postSealed } from '../../../core/request';
import { hideApp } from '../../../platform/appInFrontForTests';
import { OtpVerificationBottomModal } from './OtpVerificationBottomModal';

jest.mock('../../../core/request', () => ({ ...jest.requireActual('../../../core/request'), postSealed: jest.fn() }));
jest.mock('../../../core/sessionIds', () => ({ useSession: () => ({ mobile_number: 9000004321, awc_id: 1001 }) }));
jest.mock('../../../platform/appInFront', () => require('../../../platform/appInFrontForTests'));
jest.useFakeTimers();

const answers: boolean[] = [];
function Form() {
  const [isAsked, setAsked] = useState(false);
  const end = (isVerified: boolean) => () => {
    setAsked(false);
    answers.push(isVerified);
  };
  return (
    <>
      <Button title="SUBMIT" onPress={() => setAsked(true)} />
      {isAsked && <OtpVerificationBottomModal beneficiaryType="pregnant_woman" onClose={end(false)} onVerified={end(true)} />}
    </>
  );
}

const replyOnce = (data: object, errors: object | null = null) =>
  jest.mocked(postSealed).mockResolvedValueOnce({ error: !('status_code' in data), data, errors } as any);
const press = (role: string, name: string) => act(async () => fireEvent.press(screen.getByRole(role, { name })));
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const verify = () => screen.getByText('VERIFY');
async function type(code: string) {
  for (const [place, digit] of [...code].entries())
    await act(async () => fireEvent.changeText(screen.getByLabelText(`${place + 1}`), digit));
}

test('the sheet tells a failed send, counts down, keeps a wrong code, starts afresh and reports only a right one', async () => {
  await render(<Form />);
  replyOnce({ message: 'Network is not reachable.' });
  await press('button', 'SUBMIT');
  expect(screen.getByText('Network is not reachable.')).toBeVisible();
  expect(screen.queryByText(/has been sent|Time remaining/)).toBeNull();

  replyOnce({ status_code: 200 });
  await press('link', 'Resend OTP');
  expect(screen.getByText(/XXXXXX4321/)).toBeVisible();
  await pass(298_000);
  expect(screen.getByText('Time remaining 00:01')).toBeVisible();
  expect(screen.getByRole('link', { name: 'Resend OTP' })).toBeDisabled();
  await pass(1000);
  expect(screen.getByRole('link', { name: 'Resend OTP' })).toBeEnabled();

  await type('111');
  expect(verify()).toBeDisabled();
  await type('1111');
  replyOnce({});
  await act(async () => void fireEvent.press(verify()));
  expect(screen.getByText('Incorrect OTP entered')).toBeVisible();
  expect(verify()).toBeEnabled();

  await press('button', 'Close');
  replyOnce({ status_code: 200 });
  await press('button', 'SUBMIT');
  expect(screen.getByText('Time remaining 04:59')).toBeVisible();
  expect(verify()).toBeDisabled();

  await type('4711');
  replyOnce({ status_code: 200 });
  await act(async () => void fireEvent.press(verify()));
  expect(postSealed).toHaveBeenLastCalledWith(Api.REGISTRATION_VERIFY_OTP_TO_WORKER, {
    mobile_number: 9000004321,
    otp: '4711',
    beneficiary_type: 'pregnant_woman',
    awc_id: 1001,
  });
  await pass(2999);
  expect(screen.getByText('OTP verified')).toBeVisible();
  expect(answers).toEqual([false]);
  await pass(1);
  expect(answers).toEqual([false, true]);

  jest.mocked(postSealed).mockResolvedValue({ error: false, data: { status_code: 200 } } as any);
  await press('button', 'SUBMIT');
  await type('4711');
  await act(async () => void fireEvent.press(verify()));
  expect(answers).toHaveLength(2);
  // The phone may end the app, and with it all that she has entered.
  await act(async () => hideApp());
  expect(answers).toEqual([false, true, true]);
});
