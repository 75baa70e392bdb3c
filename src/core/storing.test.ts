import { beingStored, whileStoring } from './storing';

const takes = (ms: number, fails = false) =>
  new Promise<void>((resolve, reject) => setTimeout(() => (fails ? reject(new Error('Full')) : resolve()), ms));

test.each([
  ['is written after 12 s', 12_000, false, 12_000],
  ['fails', 1000, true, 1000],
  ['never ends', 10 ** 9, false, 25_000],
])('an entry that %s: nobody leaves it before, and it holds nobody for ever', async (_, ms, fails, held) => {
  jest.useFakeTimers();
  const ended = jest.fn();
  void whileStoring(takes(ms, fails)).catch(ended);
  await jest.advanceTimersByTimeAsync(held - 1);
  expect(beingStored.get()).toBe(1);
  await jest.advanceTimersByTimeAsync(1);
  expect(beingStored.get()).toBe(0);
  expect(ended).toHaveBeenCalledTimes(fails ? 1 : 0);
});
