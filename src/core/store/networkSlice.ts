import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { RootState } from './appStore';

export interface NetworkState {
  isConnected: boolean;
}

export const networkSlice = createSlice({
  name: 'network',
  initialState: { isConnected: true } as NetworkState,
  reducers: {
    setNetworkStatus: (state, { payload }: PayloadAction<boolean>) => {
      state.isConnected = payload;
    },
  },
});

export const { setNetworkStatus } = networkSlice.actions;
export const selectIsOnline = (state: RootState) => state.network.isConnected;
