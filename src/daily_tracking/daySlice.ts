import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { appStore } from '../core/store/appStore';
import type { Run, Watcher } from '../core/store/watchers';
import { activitiesToday, openStateToday, receivedToday } from '../storage/day/summaries';

declare module '../core/store/appStore' {
  interface RootState {
    onappload: DayState;
  }
}

type Summary<Read extends () => Promise<unknown>> = Partial<Awaited<ReturnType<Read>>>;

/** The centre's day as the phone's database tells it, and the calendar day that the app last saw. */
interface DayState {
  activityData: Summary<typeof activitiesToday>;
  amhData: Summary<typeof receivedToday>;
  openClose: Summary<typeof openStateToday> | null;
  /** "YYYY-MM-DD"; null until a header has looked at the calendar. */
  currentDate: string | null;
  /** The malnourished children of a day, who draw their ration from a stock of their own. */
  stockTypes: { date: string; byChild: Record<string, StockType> };
}

export type StockType = 'sam_children' | 'underweight_children';

const initialState: DayState = {
  activityData: {},
  amhData: {},
  openClose: null,
  currentDate: null,
  stockTypes: { date: '', byChild: {} },
};

export const daySlice = createSlice({
  name: 'onappload',
  initialState,
  reducers: {
    /** Has the whole day read again. */
    dayRecordsChanged: () => undefined,
    currentDateSet: (state, { payload }: PayloadAction<string>) => {
      state.currentDate = payload;
    },
    stockTypesSet: (state, { payload }: PayloadAction<DayState['stockTypes']>) => {
      state.stockTypes = payload;
    },
    activityDataSet: (state, { payload }: PayloadAction<DayState['activityData']>) => {
      state.activityData = payload;
    },
    amhDataSet: (state, { payload }: PayloadAction<DayState['amhData']>) => {
      state.amhData = payload;
    },
    openCloseSet: (state, { payload }: PayloadAction<DayState['openClose']>) => {
      state.openClose = payload;
    },
  },
});

export const { dayRecordsChanged, currentDateSet, stockTypesSet, activityDataSet, amhDataSet, openCloseSet } = daySlice.actions;

/** Asks for attendance, meals and activities alone. */
const getAMHActivity = () => ({ type: 'get/AMHActivity' });

async function readDay(run: Run, withOpenState: boolean): Promise<void> {
  const amh = await run.pause(receivedToday());
  const openClose = withOpenState ? await run.pause(openStateToday()) : null;
  const activities = await run.pause(activitiesToday());
  if (withOpenState) appStore.dispatch(openCloseSet(openClose));
  appStore.dispatch(amhDataSet(amh));
  appStore.dispatch(activityDataSet(activities));
}

export const dayWatchers: Watcher[] = [
  { type: getAMHActivity().type, mode: 'latest', run: (_, run) => readDay(run, false) },
  { type: dayRecordsChanged.type, mode: 'latest', run: (_, run) => readDay(run, true) },
];
