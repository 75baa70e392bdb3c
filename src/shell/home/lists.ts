import { askForCentreUsers, setHCMProvidedDate } from '../../accounts';
import { BENEFICIARY_TYPES } from '../../core/constants/beneficiaryLists';
import { currentLanguage } from '../../core/i18n';
import { appStore } from '../../core/store/appStore';
import type { ScreenKey } from '../../storage/cache/cacheDatabase';
import { fetchDataRequest, updateDataRequest } from '../../storage/cache/dataSlice';
import { DISTRIBUTION_TYPES } from '../../storage/cache/distributionQueue';

/** Asks the list cache for the centre's lists; it goes to the back end at most once a day. */
export function askForLists(): void {
  for (const listKey of BENEFICIARY_TYPES) {
    const screen: ScreenKey = `beneficiaryList_${listKey}`;
    appStore.dispatch(fetchDataRequest({ screen, apiName: screen, listKey, lang: currentLanguage() }));
  }
  askForCentreUsers();
}

/** Who got a ration or a meal counts for one day; on the next day's first visit home nobody has. */
export function resetProvidedMarks(): void {
  const { auth, data } = appStore.getState();
  // The back end counts these days in UTC.
  if (auth.hcmProvidedDate === new Date().toISOString().slice(0, 10)) return;
  for (const listKey of DISTRIBUTION_TYPES) {
    const screen: ScreenKey = `thrHcmList_${listKey}`;
    const updatedData = (data.data[screen] ?? []).map(row => ({ ...row, thr_provided: 0, hcm_provided: 0 }));
    appStore.dispatch(updateDataRequest({ screen, updatedData, bulkInsertRecord: true }));
  }
  appStore.dispatch(setHCMProvidedDate());
}
