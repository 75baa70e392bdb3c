import { getNetworkStateAsync } from 'expo-network';
import { AppState } from 'react-native';
import { watchNetwork } from './network';

jest.mock('expo-network', () => ({ getNetworkStateAsync: jest.fn(), addNetworkStateListener: () => ({ remove: () => undefined }) }));

test('after a return from the background the network counts as it is then, not as the phone withheld it there', async () => {
  jest.useFakeTimers();
  const state = jest.mocked(getNetworkStateAsync).mockResolvedValue({ isConnected: false });
  const heard = jest.fn();
  watchNetwork(heard);
  await jest.advanceTimersByTimeAsync(0);
  expect(heard).toHaveBeenLastCalledWith(false);

  jest.mocked(AppState.addEventListener).mock.lastCall![1]('active');
  await jest.advanceTimersByTimeAsync(500);
  state.mockResolvedValue({ isConnected: true });
  await jest.advanceTimersByTimeAsync(500);
  expect(heard.mock.calls).toEqual([[false], [true]]);
  jest.useRealTimers();
});
