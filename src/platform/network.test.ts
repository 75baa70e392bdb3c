/*
 * Runs `watchNetwork` on fake timers with a network listener that stays silent, so only its own
 * looks after the return can find the connection.
 */
import { getNetworkStateAsync } from 'expo-network';
import { AppState } from 'react-native';
import { watchNetwork } from './network';

jest.mock('expo-network', () => ({ getNetworkStateAsync: jest.fn(), addNetworkStateListener: () => ({ remove: () => undefined }) }));

// Both counts include the no at the start. At 500 ms only the silent first look has passed; within
// 60 seconds, looks at 1, 3, 7, 15 and 31 seconds add five.
test.each([
  ['a moment after', 500, 1],
  ['long after', 60_000, 6],
])('a network that the phone gives back %s the return from the background is found without its word', async (_, ms, noes) => {
  jest.useFakeTimers();
  const state = jest.mocked(getNetworkStateAsync).mockResolvedValue({ isConnected: false });
  const heard = jest.fn();
  watchNetwork(heard);
  await jest.advanceTimersByTimeAsync(0);
  expect(heard).toHaveBeenLastCalledWith(false);

  jest.mocked(AppState.addEventListener).mock.lastCall![1]('active');
  await jest.advanceTimersByTimeAsync(ms);
  state.mockResolvedValue({ isConnected: true });
  await jest.advanceTimersByTimeAsync(ms);
  expect(heard.mock.calls).toEqual([...Array(noes).fill([false]), [true]]);
  expect(jest.getTimerCount()).toBe(0);
  jest.useRealTimers();
});
