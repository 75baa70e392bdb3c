import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

declare module '../../core/store/appStore' {
  interface RootState {
    callApiToSync: SyncCounters;
    dataSync: DataSync;
  }
}

type Time = string | number | null;

/** How many replies the online posts of each kind had, and when the last one went out. */
const initialState = {
  onlineApiCall: 0,
  offlineApiCall: 0,
  networkStatus: null as string | null,
  currentApiCallTime: null as Time,
  zovoradActivityCount: 0,
  zovoradActivityCallTime: null as Time,
  imageDataCount: 0,
  imageDataCallTime: null as Time,
  zovoradAwcOpenCount: 0,
  awcOpenCloseCallTime: null as Time,
  zovoradDataCount: 0,
  zovoradDataCallTime: null as Time,
  familySurveyCount: 0,
  familySurveyCallTime: null as Time,
};
type SyncCounters = typeof initialState;

const set =
  <Field extends keyof SyncCounters>(field: Field) =>
  (state: SyncCounters, { payload }: PayloadAction<SyncCounters[Field]>): void => {
    state[field] = payload;
  };

/** Sends these fields, and with them the network status, back to where they began. */
const reset =
  (...fields: (keyof SyncCounters)[]) =>
  (state: SyncCounters): SyncCounters => ({
    ...state,
    ...Object.fromEntries([...fields, 'networkStatus' as const].map(field => [field, initialState[field]])),
  });

export const syncCountersSlice = createSlice({
  name: 'callApiToSync',
  initialState,
  reducers: {
    setOnlineApiCount: set('onlineApiCall'),
    setOfflineApiCount: set('offlineApiCall'),
    setCurrentApiCallTime: set('currentApiCallTime'),
    resetOnlineApiCount: reset('onlineApiCall', 'offlineApiCall', 'currentApiCallTime'),
    setZovoradActivityCount: set('zovoradActivityCount'),
    setZovoradActivityCallTime: set('zovoradActivityCallTime'),
    resetZovoradActivityCount: reset('zovoradActivityCount', 'zovoradActivityCallTime'),
    setSyncImageData: set('imageDataCount'),
    setImageDataCallTime: set('imageDataCallTime'),
    resetImageDataCallTime: reset('imageDataCount', 'imageDataCallTime'),
    setSyncZovoradAwcOpenClose: set('zovoradAwcOpenCount'),
    setawcOpenCloseCallTime: set('awcOpenCloseCallTime'),
    resetawcOpenCloseCallTime: reset('zovoradAwcOpenCount', 'awcOpenCloseCallTime'),
    setSyncZovoradDataAPI: set('zovoradDataCount'),
    setZovoradDataCallTime: set('zovoradDataCallTime'),
    resetZovoradDataCallTime: reset('zovoradDataCount', 'zovoradDataCallTime'),
    setSyncFamilySurveyAPI: set('familySurveyCount'),
    setSyncFamilySurveyCallTime: set('familySurveyCallTime'),
    resetSyncFamilySurveyCallTime: reset('familySurveyCount', 'familySurveyCallTime'),
    setnetworkStatus: set('networkStatus'),
  },
});

export const { setOnlineApiCount, setSyncZovoradAwcOpenClose, setSyncZovoradDataAPI } = syncCountersSlice.actions;

interface DataSync {
  getDataSync: unknown[];
  getDb: boolean;
}

export const dataSyncSlice = createSlice({
  name: 'offlineDataSync',
  reducerPath: 'dataSync',
  initialState: { getDataSync: [], getDb: false } as DataSync,
  reducers: {
    offlineSyncData: (state, { payload }: PayloadAction<unknown[]>) => {
      state.getDataSync = payload;
    },
    getDb: state => {
      state.getDb = true;
    },
  },
});
