import { Api, dataOf, postSave, postSealed } from '../../../core/request';
import { sessionIds } from '../../../core/sessionIds';
import type { CheckedRecord } from '../record';

/** A child that was verified on the Aadhaar number of an adult whose relation to it isn't known. */
export interface ChildParentTask extends CheckedRecord {
  parent_id?: number | string;
  parent_name?: string;
  parent_gender?: string;
}

export interface Relation {
  parent_alive: 0 | 1;
  parent_flag: 'FATHER' | 'GUARDIAN';
}

export async function saveRelation({ id, parent_id }: ChildParentTask, { parent_alive, parent_flag }: Relation): Promise<void> {
  const { awc_id, aww_id } = sessionIds();
  const isDone = async () =>
    dataOf(await postSealed<ChildParentTask[]>(Api.GET_CHILD_PARENT_LIST, { awc_id }), []).every(task => task.id !== id);
  dataOf(await postSave(Api.SAVE_CHILD_PARENT, { awc_id, aww_id, beneficiary_id: id, parent_alive, parent_flag, parent_id }, isDone));
}
