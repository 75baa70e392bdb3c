import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { BeneficiaryListItem } from './record';

declare module '../core/store/appStore' {
  interface RootState {
    upcomingBeneficiary: UpcomingState;
  }
}

type List = 'expectedDeliveryData' | 'inactiveData' | 'categoryData';
export type UpcomingState = Record<List, BeneficiaryListItem[]>;

const initialState: UpcomingState = { expectedDeliveryData: [], inactiveData: [], categoryData: [] };

const replace =
  (list: List) =>
  (state: UpcomingState, { payload }: PayloadAction<BeneficiaryListItem[] | null | undefined>) => {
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
