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

const sliceOf = (name: string) =>
  createSlice({
    name,
    initialState: { rows: [] as number[], isNew: true },
    reducers: {
      stored: (state, { payload }: PayloadAction<number[]>) => {
        state.rows = payload;
      },
    },
  });
const [notes, lists] = ['notes', 'lists'].map(sliceOf);
const now = () => appStore.getState() as any;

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

test('the state outlives a restart, and a change writes only its slice; what a feature stores by itself is left to it', async () => {
  // As an earlier version left them.
  mockEntries.set('root.notes', '{"rows":[1]}');
  mockEntries.set('root.lists.rows.earlier', '[0]');
  addSlice(notes);
  addSlice({ ...lists, isStoredByFeature: true });
  await persistor.start();
  expect(now()).toMatchObject({ notes: { rows: [1], isNew: true }, lists: { rows: [] } });
  appStore.dispatch(isAWCOpenState('1'));
  appStore.dispatch(totalUnsyncHeaderCount({ total_count: 1, arr: ['an opened registration'] }));
  appStore.dispatch(apiInfo({ apicall: true, overLayDisplay: true }));
  await persistor.flush();

  mockWritten.mockClear();
  appStore.dispatch(lists.actions.stored([1]));
  appStore.dispatch(notes.actions.stored([2]));
  appStore.dispatch(apiInfo({ apicall: false }));
  await persistor.flush();
  expect(mockWritten.mock.calls).toEqual([['root.notes']]);

  await restart();
  expect(now()).toMatchObject({ notes: { rows: [2] }, lists: { rows: [] } });
  expect(appStore.getState().user).toMatchObject({
    isAWCOpenState: '1',
    totalUnsyncHeaderBadgeCount: { arr: [] },
    apiInfo: { apicall: false, overLayDisplay: false },
  });
});
