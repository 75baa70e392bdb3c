import { isOnlineSoon, network } from './network';

test.each([
  [
    'found three seconds after the return, and after a first no',
    () => (network.set(false), jest.advanceTimersByTime(3000), network.set(true)),
    true,
  ],
  ['that stays away', () => jest.advanceTimersByTime(4000), false],
])('a network %s', async (_, happens, isThere) => {
  jest.useFakeTimers();
  network.set(false);
  const answer = isOnlineSoon();
  happens();
  expect(await answer).toBe(isThere);
  expect(jest.getTimerCount()).toBe(0);
  jest.useRealTimers();
});
