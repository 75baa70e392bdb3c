import { Api } from '../../core/request';
import { readSession } from '../../core/session';
import { appStore } from '../../core/store/appStore';
import { setDefaultStockSetting, setStockSetting, type StockSetting } from '../../core/store/userSlice';
import { postForCentre } from '../postForCentre';
import { today } from './days';

const CATEGORIES = [
  'pregnant_woman',
  'lactating_mother',
  'children_6m_3y',
  'children_3y_6y',
  'sam_children',
  'underweight_children',
  'adolescent_girl',
];
const LAST_STATE = 38;

/** What holds until a state has entered its quantities: every category gets both, in amounts that nobody has set. */
export function defaultStockSettings(stateId: number): StockSetting {
  if (!(stateId >= 1 && stateId <= LAST_STATE)) return {};
  return {
    stock_setting_masterCount: CATEGORIES.map(beneficiary_category => ({
      beneficiary_category,
      thr_qty_per_packet: 0,
      thr_max_qty_per_beneficiary: 0,
      hcm_qty_per_day: 0,
      state_id: stateId,
      hcm_is_not_applicable: 0,
      thr_is_not_applicable: 0,
    })),
  };
}

function keep(setting: StockSetting, isDefault: boolean): void {
  appStore.dispatch(setStockSetting(setting));
  appStore.dispatch(setDefaultStockSetting(isDefault));
}

const holdsSettingOfState = (): boolean => {
  const { stockSetting, isDefaultStockSetting } = appStore.getState().user;
  return !isDefaultStockSetting && Boolean(stockSetting.stock_setting_masterCount?.length);
};

/** Fetches the state's stock settings. Without a network the last ones stay, or else the built-in ones stand in. */
export async function getStockSettings(): Promise<void> {
  const stateId = (await readSession())?.state_id ?? 0;
  try {
    const body = { state_id: stateId, date: today() };
    const setting = await postForCentre<StockSetting>(Api.GET_STOCK_SETTINGS, body, { inBackground: true });
    if (setting?.stock_setting_masterCount?.length) keep(setting, false);
    else keep(defaultStockSettings(stateId), true);
  } catch {
    if (!holdsSettingOfState()) keep(defaultStockSettings(stateId), true);
  }
}
