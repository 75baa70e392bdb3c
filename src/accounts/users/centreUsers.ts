import { currentLanguage } from '../../core/i18n';
import { Api, errorText, getOpened } from '../../core/request';
import { appStore } from '../../core/store/appStore';
import type { ListRecord } from '../../storage/cache/cacheDatabase';
import { fetchDataRequest } from '../../storage/cache/dataSlice';

async function load(): Promise<ListRecord[]> {
  const reply = await getOpened<ListRecord[]>(Api.AWC_USER_LIST);
  if (reply.error) throw new Error(errorText(reply));
  return reply.data.data ?? [];
}

/** Asks the list cache for the people who work at the centre; with `refresh` it goes to the back end at once. */
export function askForCentreUsers({ refresh = false } = {}): void {
  const screen = 'beneficiaryList_AWC_User';
  appStore.dispatch(
    fetchDataRequest({ screen, apiName: screen, listKey: 'AWC_User', lang: currentLanguage(), apiCall: load, refresh }),
  );
}
