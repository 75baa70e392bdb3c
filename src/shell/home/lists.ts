import { setHCMProvidedDate } from '../../accounts';
import { BENEFICIARY_TYPES } from '../../core/constants/beneficiaryLists';
import { currentLanguage } from '../../core/i18n';
import { Api, errorText, getOpened } from '../../core/request';
import { appStore } from '../../core/store/appStore';
import type { ListRecord, ScreenKey } from '../../storage/cache/cacheDatabase';
import { fetchDataRequest, updateDataRequest } from '../../storage/cache/dataSlice';

const RATIONED = ['adolescent_girl', 'children_3y_6y', 'children_6m_3y', 'lactating_mother', 'pregnant_woman'];

async function centreUsers(): Promise<ListRecord[]> {
  const reply = await getOpened<ListRecord[]>(Api.AWC_USER_LIST);
  if (reply.error) throw new Error(errorText(reply));
  return reply.data.data ?? [];
}

/** Asks the list cache for the centre's lists; it goes to the back end at most once a day. */
export function askForLists(): void {
  const ask = (listKey: string, apiCall?: () => Promise<ListRecord[]>) => {
    const screen: ScreenKey = `beneficiaryList_${listKey}`;
    appStore.dispatch(fetchDataRequest({ screen, apiName: screen, listKey, lang: currentLanguage(), apiCall }));
  };
  BENEFICIARY_TYPES.forEach(listKey => ask(listKey));
  ask('AWC_User', centreUsers);
}

/** Who got a ration or a meal counts for one day; on the next day's first visit home nobody has. */
export function resetProvidedMarks(): void {
  const { auth, data } = appStore.getState();
  // The back end counts these days in UTC.
  if (auth.hcmProvidedDate === new Date().toISOString().slice(0, 10)) return;
  for (const listKey of RATIONED) {
    const screen: ScreenKey = `thrHcmList_${listKey}`;
    const updatedData = (data.data[screen] ?? []).map(row => ({ ...row, thr_provided: 0, hcm_provided: 0 }));
    appStore.dispatch(updateDataRequest({ screen, updatedData, bulkInsertRecord: true }));
  }
  appStore.dispatch(setHCMProvidedDate());
}
