import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { today } from '../storage/day/days';

export interface EcceActivity {
  id: number;
  act_no: number | string;
  act_name: string;
  act_key: string;
  act_dev_domain: string;
  act_morvanta: string;
  /** Minutes. */
  act_duration: number | string;
  /** An address, or a path on the content server. */
  act_video_path: string | null;
  act_pdf_path: string | null;
  act_is_completed: number;
}

export interface EcceActivityList {
  activities: EcceActivity[];
  audio: { voiceover_path: string; is_audio_completed: number };
  total_activity_completed: number;
  /** The phone's day on which the list came: its marks of completion hold for that day only. */
  fetchedOn?: string;
}

interface EcceDay {
  date: string;
  total_activity_completed: number;
}

export interface EcceMonthlySummary {
  today: EcceDay & { is_audio_completed: number };
  month: EcceDay[];
}

interface EcceState {
  ecceMonthlyData: Partial<EcceMonthlySummary>;
  ecceActivityData: Partial<EcceActivityList>;
  /** 1 once the worker has ended today's learning. */
  videoActivitySync: 0 | 1;
}

declare module '../core/store/appStore' {
  interface RootState {
    ecce: EcceState;
  }
}

/** The centre's early-childhood learning of the day and the month, as last received. */
export const ecceSlice = createSlice({
  name: 'ecce',
  initialState: { ecceMonthlyData: {}, ecceActivityData: {}, videoActivitySync: 0 } as EcceState,
  reducers: {
    ecceMonthly: (state, { payload }: PayloadAction<EcceMonthlySummary>) => {
      state.ecceMonthlyData = payload;
    },
    setEcceActivityListRedux: {
      prepare: (list: EcceActivityList) => ({ payload: { fetchedOn: today(), ...list } }),
      reducer: (state, { payload }: PayloadAction<EcceActivityList>) => {
        state.ecceActivityData = payload;
      },
    },
    /** After its report: the list may have been asked for before that. */
    completeActivity: ({ ecceActivityData: list }, { payload: key }: PayloadAction<string>) => {
      const activity = list.activities?.find(({ act_key }) => act_key === key);
      if (!activity || Number(activity.act_is_completed) >= 1) return;
      activity.act_is_completed = 1;
      list.total_activity_completed = Number(list.total_activity_completed ?? 0) + 1;
    },
    setVideoActivitySync: (state, { payload }: PayloadAction<0 | 1>) => {
      state.videoActivitySync = payload;
    },
  },
});

export const { completeActivity, ecceMonthly, setEcceActivityListRedux, setVideoActivitySync } = ecceSlice.actions;
