import { Api, correctInTurn, dataOf, getOpened, nextCorrects, postSave, type CallOptions } from '../../core/request';
import { askForList, type ListRecord } from '../../storage/cache/lists';
import { overNewest, startFromRecord, type FormValues } from '../../ui/forms';
import { awcUserForm } from './awcUserForm';

const [{ form_fields: fields }] = awcUserForm;
export const startOfUser = (user: FormValues): FormValues => startFromRecord(fields, user);

async function loadUsers(options?: CallOptions): Promise<ListRecord[]> {
  const users = dataOf(await getOpened<ListRecord[]>(Api.AWC_USER_LIST, options));
  if (!users) throw new Error('No data in response');
  return users;
}

/** Stores somebody who works at the centre: anew, or over the one whose `id` the values have. */
export async function saveCentreUser(values: FormValues, form?: { formId: string; openedAt: number }): Promise<void> {
  const sent = ['id', 'name', 'mobile_number', 'user_type_id'].filter(field => field in values);
  const lookUp = async () => (await loadUsers()).find(user => sent.every(field => `${user[field]}` === `${values[field]}`));
  const over = (user: ListRecord) => ({ url: Api.UPDATE_AWC_USER, payload: { ...user, ...values, id: user.id } });
  const way = form && nextCorrects(form.formId, over, form.openedAt);
  dataOf(await postSave(values.id ? Api.UPDATE_AWC_USER : Api.CREATE_AWC_USER, values, lookUp, way));
  void askForCentreUsers({ refresh: true });
}

/** Changes her as the back end has her now: what was corrected before may not be in the list yet. */
export const correctCentreUser = (user: ListRecord, entered: FormValues, seen: FormValues[]): Promise<void> =>
  correctInTurn(`centre user ${user.id}`, loadUsers, async users => {
    const newest = users.find(({ id }) => `${id}` === `${user.id}`) ?? user;
    const values = overNewest(fields, entered, seen, startOfUser(newest));
    if (values) await saveCentreUser(values);
  });

/** Asks the list cache for the people who work at the centre; with `refresh` it goes to the back end at once. */
export const askForCentreUsers = (options: { refresh?: boolean; isAhead?: boolean } = {}): Promise<string | undefined> =>
  askForList('AWC_User', { apiCall: loadUsers, ...options });
