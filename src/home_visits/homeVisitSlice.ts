import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { appStore } from '../core/store/appStore';
import builtInContent from './builtInContent.json';

/** One record, which holds the note, the counselling entries and the videos of each stage. */
type HomeVisitActivity = typeof builtInContent;

interface HomeVisitState {
  homeVisitActivity: HomeVisitActivity;
}

declare module '../core/store/appStore' {
  interface RootState {
    homeVisit: HomeVisitState;
  }
}

export const homeVisitSlice = createSlice({
  name: 'homevisit',
  reducerPath: 'homeVisit',
  initialState: { homeVisitActivity: [] } as HomeVisitState,
  reducers: {
    HomeVisitTasks: (state, { payload }: PayloadAction<HomeVisitActivity>) => {
      state.homeVisitActivity = payload;
    },
  },
});

/** Replaces the stored content, so that it follows an update of the app. */
export const keepBuiltInContent = (): void => void appStore.dispatch(homeVisitSlice.actions.HomeVisitTasks(builtInContent));
