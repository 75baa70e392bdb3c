import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

/** The state of the last submission, as the headers' overlay shows it. */
export interface ApiInfo {
  apicall: boolean;
  overLayDisplay?: boolean;
  customMessage?: string;
  isSuccess?: 'dataUpdated';
  error?: boolean;
  errorMsg?: string;
}

/** Today's state of the centre as far as it is known. */
export type CentreState = '1' | '0' | 'NOTSET';

interface UnsyncedCount {
  /** Undefined until the phone has counted. */
  total_count?: number;
  arr: unknown[];
}

/** How much ration and hot meal one beneficiary of a category gets in this state. */
export interface StockSettingRow {
  beneficiary_category: string;
  thr_qty_per_packet: number;
  thr_max_qty_per_beneficiary: number;
  hcm_qty_per_day: number;
  state_id: number;
  /** 1 where the category gets none; some back ends send it as text. */
  hcm_is_not_applicable: number | string;
  thr_is_not_applicable: number | string;
}

export interface StockSetting {
  stock_setting_masterCount?: StockSettingRow[];
}

export interface UserState {
  stockSetting: StockSetting;
  isDefaultStockSetting: boolean;
  apiInfo: ApiInfo;
  isAWCOpenState: CentreState;
  totalUnsyncHeaderBadgeCount: UnsyncedCount;
}

const initialState: UserState = {
  stockSetting: {},
  isDefaultStockSetting: false,
  apiInfo: { apicall: false, overLayDisplay: false, customMessage: '' },
  isAWCOpenState: 'NOTSET',
  totalUnsyncHeaderBadgeCount: { arr: [] },
};

/**
 * Once a submission has asked for the overlay, later reports keep it open, so that it can show how the submission
 * ended. Only the overlay itself lets go. Outside the state, since a restart must forget it.
 */
let overlayAskedFor = false;
export const releaseOverlay = () => {
  overlayAskedFor = false;
};

export const userSlice = createSlice({
  name: 'user',
  initialState,
  reducers: {
    apiInfo: (state, { payload }: PayloadAction<ApiInfo>) => {
      if (payload.overLayDisplay) overlayAskedFor = true;
      state.apiInfo = { ...payload, overLayDisplay: overlayAskedFor };
    },
    isAWCOpenState: (state, { payload }: PayloadAction<CentreState>) => {
      state.isAWCOpenState = payload;
    },
    totalUnsyncHeaderCount: (state, { payload }: PayloadAction<UnsyncedCount>) => {
      state.totalUnsyncHeaderBadgeCount = payload;
    },
    setStockSetting: (state, { payload }: PayloadAction<StockSetting>) => {
      state.stockSetting = payload;
    },
    setDefaultStockSetting: (state, { payload }: PayloadAction<boolean>) => {
      state.isDefaultStockSetting = payload;
    },
  },
});

export const { apiInfo, isAWCOpenState, totalUnsyncHeaderCount, setStockSetting, setDefaultStockSetting } = userSlice.actions;
