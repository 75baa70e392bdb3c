import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { OtpEntry, PinInput, VeloraCounter, type PinValue } from '.';
import { restartCountdown } from '../../core/otpCountdown';
import { COLOR } from '../tokens';
import { FieldFrame } from './FieldFrame';
import { placeNote } from './notePlace';

describe('PIN boxes', () => {
  const reports = jest.fn();
  const Pin = ({ start = [] }: { start?: PinValue }) => {
    const [value, setValue] = useState(start);
    const report = (pin: PinValue) => {
      reports(pin);
      setValue(pin);
    };
    return <PinInput label="MPIN" value={value} setPinInput={report} />;
  };
  const box = (place: number) => screen.getByLabelText(`MPIN ${place + 1}`);
  const type = (place: number, text: string) => fireEvent.changeText(box(place), text);
  const backspace = (place: number) => fireEvent(box(place), 'keyPress', { nativeEvent: { key: 'Backspace' } });
  beforeEach(() => reports.mockClear());

  test('each digit is reported and none is shown', () => {
    render(<Pin />);
    ['1', '2', '3', '4'].forEach((digit, place) => type(place, digit));
    expect(reports.mock.calls.flat()).toEqual([['1'], ['1', '2'], ['1', '2', '3'], ['1', '2', '3', '4']]);
    expect(JSON.stringify(screen.toJSON())).not.toMatch(/"value":"\d"|"children":\["\d"\]/);
  });

  test('a digit typed further on leaves the places before it empty', () => {
    render(<Pin />);
    type(2, '7');
    expect(reports).toHaveBeenCalledWith(['', '', '7']);
  });

  test.each(['-', '.', ' ', '*'])('%j is refused', sign => {
    render(<Pin />);
    type(0, sign);
    expect(reports).not.toHaveBeenCalled();
  });

  test.each([
    [2, ['1', '2'], ['1', '']],
    [1, ['1', '2'], ['1', '']],
  ])('Backspace in box %i of %j leaves %j', (place, start, left) => {
    render(<Pin start={start} />);
    backspace(place);
    expect(reports.mock.calls.flat()).toEqual([left]);
  });
});

test('an OTP is resent once, takes digits only, and expires with its countdown', () => {
  jest.useFakeTimers();
  const send = jest.fn(restartCountdown);
  function Otp() {
    const [otp, setOtp] = useState<PinValue>([]);
    return <OtpEntry label="OTP" length={6} digitsOnly expires value={otp} setPinInput={setOtp} onResend={send} />;
  }
  render(<Otp />);
  fireEvent.press(screen.getByText('Resend OTP'));
  fireEvent.press(screen.getByText('Resend OTP'));
  expect(send).toHaveBeenCalledTimes(1);

  fireEvent.changeText(screen.getByLabelText('OTP 5'), 'a');
  fireEvent.changeText(screen.getByLabelText('OTP 6'), '7');
  expect(screen.getAllByDisplayValue('*')).toHaveLength(1);

  act(() => jest.advanceTimersByTime(360_000));
  expect(screen.queryByDisplayValue('*')).toBeNull();
  jest.useRealTimers();
});

test.each([
  ['', 'Increase', 1],
  ['3', 'Increase', 4],
  [3, 'Decrease', 2],
  [1, 'Decrease', ''],
  ['', 'Decrease', undefined],
  ['9', 'Increase', undefined],
])('a counter at %j reports after "%s": %j', (value, button, reported) => {
  const onChange = jest.fn();
  render(<VeloraCounter min={1} max={9} value={value} onChange={onChange} />);
  fireEvent.press(screen.getByRole('button', { name: button }));
  expect(onChange.mock.calls[0]?.[0]).toBe(reported);
});

test.each([
  ['centred above its icon', { x: 170, y: 400 }, { left: 40, bottom: 408 }],
  ['below an icon near the top', { x: 170, y: 5 }, { left: 40, top: 33 }],
  ['inside the right edge', { x: 340, y: 400 }, { left: 68, bottom: 408 }],
])('a note stands %s', (_, icon, place) =>
  expect(placeNote({ ...icon, width: 20, height: 20 }, { width: 280, height: 110 }, { width: 360, height: 800 })).toEqual(place),
);

test.each(['Name', 'Name*', 'Name *'])('a required field labelled %j has one star, a red one', label => {
  render(<FieldFrame label={label} mandate />);
  expect(screen.getByText('Name *')).toBeTruthy();
  expect(screen.getByText('*')).toHaveStyle({ color: COLOR.RED });
});
