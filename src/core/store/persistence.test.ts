import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { addSlice, appStore } from './appStore';
import { persistor } from './persistence';
import { apiInfo, isAWCOpenState, totalUnsyncHeaderCount } from './userSlice';

const mockEntries = new Map<string, string>();
const mockWritten = jest.fn();
jest.mock('../../platform/keyValueStore', () => ({
  keyValueStore: {
    entriesOf: async () => [...mockEntries],
    removeEntriesOf: async () => mockEntries.clear(),
    setItem: async (key: string, value: string) => {
      mockWritten(key);
      mockEntries.set(key, value);
    },
    removeItem: async (key: string) => void mockEntries.delete(key),
  },
}));

const lists = createSlice({
  name: 'lists',
  initialState: { byName: {} as Record<string, number[] | undefined>, loading: false },
  reducers: {
    stored: (state, { payload: [name, list] }: PayloadAction<[string, number[]?]>) => {
      if (list) state.byName[name] = list;
      else delete state.byName[name];
    },
    loading: state => {
      state.loading = true;
    },
  },
});
const { stored, loading } = lists.actions;
const listsNow = () => (appStore.getState() as any).lists;

/** The app is closed and started again: only what the phone kept comes back. */
async function restart() {
  await persistor.flush();
  const kept = new Map(mockEntries);
  await persistor.purge();
  await persistor.flush();
  mockEntries.clear();
  kept.forEach((value, key) => mockEntries.set(key, value));
  await persistor.start();
}

test('a slice of which the phone keeps only a part starts complete', async () => {
  mockEntries.set('root.lists.byName.earlier', '[0]');
  addSlice({ ...lists, keptApart: 'byName' });
  await persistor.start();
  expect(listsNow()).toEqual({ byName: { earlier: [0] }, loading: false });
});

test('the state outlives a restart, and a change writes only the piece that it concerns', async () => {
  appStore.dispatch(isAWCOpenState('1'));
  appStore.dispatch(totalUnsyncHeaderCount({ total_count: 1, arr: ['an opened registration'] }));
  appStore.dispatch(apiInfo({ apicall: true, overLayDisplay: true }));
  appStore.dispatch(stored(['one', [1]]));
  appStore.dispatch(stored(['two', [2]]));
  appStore.dispatch(stored(['gone', [3]]));
  await persistor.flush();

  mockWritten.mockClear();
  appStore.dispatch(stored(['two', [2, 2]]));
  appStore.dispatch(loading());
  appStore.dispatch(stored(['gone']));
  await persistor.flush();
  expect(mockWritten.mock.calls).toEqual([['root.lists.byName.two']]);

  await restart();
  expect(listsNow()).toEqual({ byName: { earlier: [0], one: [1], two: [2, 2] }, loading: false });
  expect(appStore.getState().user).toMatchObject({
    isAWCOpenState: '1',
    totalUnsyncHeaderBadgeCount: { arr: [] },
    apiInfo: { apicall: false, overLayDisplay: false },
  });
});
