import { Api, dataOf, getOpened } from '../../core/request';
import { askForList, type ListRecord } from '../../storage/cache/lists';

async function apiCall(): Promise<ListRecord[]> {
  const users = dataOf(await getOpened<ListRecord[]>(Api.AWC_USER_LIST));
  if (!users) throw new Error('No data in response');
  return users;
}

/** Asks the list cache for the people who work at the centre; with `refresh` it goes to the back end at once. */
export const askForCentreUsers = ({ refresh = false } = {}): Promise<void> => askForList('AWC_User', { apiCall, refresh });
