import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { ListRecord } from '../storage/cache/lists';

declare module '../core/store/appStore' {
  interface RootState {
    upcomingBeneficiary: UpcomingState;
  }
}

type List = 'expectedDeliveryData' | 'inactiveData' | 'categoryData';
export type UpcomingState = Record<List, ListRecord[]>;

const initialState: UpcomingState = { expectedDeliveryData: [], inactiveData: [], categoryData: [] };

const replace =
  (list: List) =>
  (state: UpcomingState, { payload }: PayloadAction<ListRecord[] | null | undefined>) => {
    state[list] = payload ?? [];
  };

/** Who is about to deliver, to become inactive or to change category, as last loaded. */
export const upcomingSlice = createSlice({
  name: 'upcomingBeneficiary',
  initialState,
  reducers: {
    expectedDeliveryData: replace('expectedDeliveryData'),
    inactiveData: replace('inactiveData'),
    categoryData: replace('categoryData'),
  },
});
