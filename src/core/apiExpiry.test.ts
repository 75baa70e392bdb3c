import { goodUntil, noteGoodUntil, outdatedNoted } from './apiExpiry';

const mockEntries = new Map<string, string>();
const mockRemovals: string[][] = [];
jest.mock('../platform/keyValueStore', () => ({
  keyValueStore: {
    setItem: async (key: string, value: string) => void mockEntries.set(key, value),
    getItem: async (key: string) => mockEntries.get(key) ?? null,
    removeItem: async (...keys: string[]) => {
      mockRemovals.push(keys);
      keys.forEach(key => mockEntries.delete(key));
    },
  },
}));

afterEach(() => jest.useRealTimers());

test.each([
  ['nothing', null, 0],
  ['a time that is still to come', 1_001_000, 1_001_000],
  ['a time that is over', 1_000_000, 0],
  ['a time that was noted while the clock was a month ahead', 1_000_000 + 30 * 86_400_000, 0],
  ["what isn't a number", 'soon', 0],
])('with %s noted, the answer is good until then, or the back end is asked', async (_, noted, until) => {
  jest.useFakeTimers({ now: 1_000_000 });
  if (noted) mockEntries.set('api_expiry_list', String(noted));
  expect(await goodUntil('list')).toBe(until);
});

test('what becomes outdated at once takes one write, and the last word counts', async () => {
  void noteGoodUntil('one', 5);
  void noteGoodUntil('two', 0);
  void noteGoodUntil('one', 0);
  void noteGoodUntil('three', 0);
  void noteGoodUntil('three', 7);
  await outdatedNoted();
  expect(mockRemovals).toEqual([['api_expiry_one', 'api_expiry_two']]);
  expect(mockEntries.get('api_expiry_three')).toBe('7');
});
