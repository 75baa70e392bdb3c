import { isOnlineSoon, network } from './network';

test.each([
  ['told a moment after the return, and after a first no', () => [false, true].forEach(network.set), true],
  ['that stays away', () => jest.advanceTimersByTime(3000), false],
])('a network %s', async (_, happens, isThere) => {
  jest.useFakeTimers();
  network.set(false);
  const answer = isOnlineSoon();
  happens();
  expect(await answer).toBe(isThere);
  expect(jest.getTimerCount()).toBe(0);
  jest.useRealTimers();
});
