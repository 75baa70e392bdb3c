import { clearApiCache, determineApiOrCache, whileChanging } from './apiExpiry';

const mockEntries = new Map<string, string>();
jest.mock('../platform/keyValueStore', () => ({
  keyValueStore: {
    setItem: async (key: string, value: string) => void mockEntries.set(key, value),
    getItem: async (key: string) => mockEntries.get(key) ?? null,
    removeItem: async (key: string) => void mockEntries.delete(key),
  },
}));

const KEY = 'awcOpenStatusOnline';

/** Whether the back end is to be asked; with `until` its answer is good until then. */
async function asks(until?: number, force = false): Promise<boolean> {
  let asked = false;
  await determineApiOrCache(
    KEY,
    async (fetchNow, commit) => {
      asked = fetchNow;
      if (until) await commit(until);
    },
    force,
  );
  return asked;
}

afterEach(() => jest.useRealTimers());

test('the back end is asked again once its answer has expired', async () => {
  jest.useFakeTimers({ now: 1_000_000 });
  expect(await asks()).toBe(true);
  expect(await asks(1_001_000)).toBe(true);
  // A commit that nobody was told to fetch for leaves the expiry as it is.
  expect(await asks(1_009_000)).toBe(false);
  jest.setSystemTime(1_001_000);
  expect(await asks(1_002_000)).toBe(true);
  expect(await asks(1_006_000, true)).toBe(true);
  jest.setSystemTime(1_005_999);
  expect(await asks()).toBe(false);

  // Made while the clock was a month ahead.
  mockEntries.set(`api_expiry_${KEY}`, String(1_000_000 + 30 * 86_400_000));
  expect(await asks()).toBe(true);

  mockEntries.set('api_expiry_beneficiarylist', '1');
  await clearApiCache();
  expect([...mockEntries.keys()]).toEqual(['api_expiry_beneficiarylist']);
});

test('an answer that becomes outdated while the phone still reads its expiry is asked for again', async () => {
  const { keyValueStore } = jest.requireMock('../platform/keyValueStore');
  let read = (_: string) => {};
  const reading = jest.spyOn(keyValueStore, 'getItem').mockReturnValueOnce(new Promise(resolve => (read = resolve)));
  await whileChanging(KEY, async () => undefined);
  await clearApiCache();
  read(String(Date.now() + 60_000));
  await new Promise(setImmediate);
  expect(mockEntries.has(`api_expiry_${KEY}`)).toBe(false);
  reading.mockRestore();
});
