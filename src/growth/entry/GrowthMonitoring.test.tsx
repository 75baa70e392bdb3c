import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { GrowthMonitoring } from './GrowthMonitoring';

jest.mock('../../core/request/calls', () => ({
  ...jest.requireActual('../../core/request/calls'),
  postSealed: jest.fn(async () => ({ error: false, data: { data: {} }, errors: null })),
}));
jest.mock('../../ui/headers', () => ({ Header: () => null }));

test('a height whose last digit a busy phone takes together with the leaving of its field counts as it stands', async () => {
  jest.useFakeTimers({ now: new Date(2026, 6, 15, 10) });
  const beneficiary = { id: 1, beneficiary_type: 'children_3y_6y', dob: '2022-07-15', gender: 'F' };
  const route: any = { params: { beneficiary, listKey: 'children_3y_6y', userName: 'Munni' } };
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <GrowthMonitoring route={route} navigation={{} as any} />
    </SafeAreaInsetsContext>,
  );
  await act(async () => {});
  const height = screen.getByPlaceholderText('Enter Height');
  fireEvent.changeText(height, '10');
  act(() => {
    fireEvent.changeText(height, '104');
    fireEvent(height, 'blur');
  });
  fireEvent.changeText(screen.getByPlaceholderText('Enter Weight'), '17');
  fireEvent.press(screen.getByText('PROCEED'));
  expect(screen.queryByText('Confirmation')).toBeTruthy();
});
