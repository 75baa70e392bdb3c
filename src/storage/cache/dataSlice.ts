import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { CallOptions } from '../../core/request';
import type { ListRecord, ScreenKey } from './cacheDatabase';

declare module '../../core/store/appStore' {
  interface RootState {
    data: DataState;
  }
}

export interface DataState {
  data: Partial<Record<ScreenKey, ListRecord[]>>;
  loading: Partial<Record<ScreenKey, boolean>>;
  error: Partial<Record<ScreenKey, string | null>>;
}

export interface FetchRequest {
  screen: ScreenKey;
  /** The beneficiary type. */
  listKey: string;
  lang?: string;
  /** Ask the back end whatever the expiry says. */
  refresh?: boolean;
  /** It is fetched together with others, and nobody waits for this one. */
  isAhead?: boolean;
  /**
   * The caller's own way to get the list, in place of the beneficiary list. It rejects when the request failed, and
   * the list shown stays; an empty list empties the screen.
   */
  apiCall?: (options: CallOptions) => Promise<ListRecord[]>;
  /** The ration list rather than the beneficiary list. Its rows come without the faces that the phone has. */
  snpList?: boolean;
  /** Show it also where a full phone can't store it. Only for a list that nothing changes. */
  showsUnstored?: boolean;
  onEnd?: () => void;
}

/** Changes one beneficiary's row in a list. */
export interface UpdateRequest {
  screen: ScreenKey;
  id: number | string;
  /** "refresh" shows what the back end now has of her, and takes her off where it has nobody. "add" also puts her on the list. */
  how: 'refresh' | 'add' | 'remove';
  /** Nobody waits for the back end's record. */
  inBackground?: boolean;
  lang?: string;
  onEnd?: (isChanged: boolean) => void;
}

const initialState: DataState = { data: {}, loading: {}, error: {} };

function startLoading(state: DataState, screen: ScreenKey): void {
  state.loading[screen] = true;
  state.error[screen] = null;
}

/** The lists that screens show, by screen key. */
export const dataSlice = createSlice({
  name: 'data',
  initialState,
  reducers: {
    fetchDataRequest: (state, { payload }: PayloadAction<FetchRequest>) => startLoading(state, payload.screen),
    updateDataRequest: (state, { payload }: PayloadAction<UpdateRequest>) => startLoading(state, payload.screen),
    fetchDataSuccess: (state, { payload }: PayloadAction<{ screen: ScreenKey; data: ListRecord[]; isLoading?: boolean }>) => {
      state.data[payload.screen] = payload.data;
      state.loading[payload.screen] = payload.isLoading ?? false;
    },
    /** What has arrived since the start is newer. */
    listsRestored: (state, { payload }: PayloadAction<DataState['data']>) => {
      state.data = { ...payload, ...state.data };
    },
    /** The list stays as it was. */
    fetchDataFailure: (state, { payload }: PayloadAction<{ screen: ScreenKey; error: string }>) => {
      state.loading[payload.screen] = false;
      state.error[payload.screen] = payload.error;
    },
    clearListCache: () => initialState,
  },
});

export const { fetchDataRequest, updateDataRequest, fetchDataSuccess, fetchDataFailure, listsRestored, clearListCache } = dataSlice.actions;
