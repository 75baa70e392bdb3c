import { useSelector } from 'react-redux';
import type { RootState } from '../core/store/appStore';
import type { StockSettingRow } from '../core/store/userSlice';

const NONE: StockSettingRow[] = [];

/** The state's quantities, one row for each stock category. */
export const useStockSetting = (): StockSettingRow[] =>
  useSelector((state: RootState) => state.user.stockSetting.stock_setting_masterCount) ?? NONE;
