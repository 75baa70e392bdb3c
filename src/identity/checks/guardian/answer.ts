import { Api, dataOf, firstCounts, postSealed } from '../../../core/request';
import { sessionIds } from '../../../core/sessionIds';
import { savePerson } from '../../../storage/cache/savePerson';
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

export async function saveRelation(child: ChildParentTask, { parent_alive, parent_flag }: Relation, openedAt: number): Promise<void> {
  const { id, parent_id } = child;
  const { awc_id, aww_id } = sessionIds();
  const isDone = async () =>
    dataOf(await postSealed<ChildParentTask[]>(Api.GET_CHILD_PARENT_LIST, { awc_id }), []).every(task => `${task.id}` !== `${id}`);
  const body = { awc_id, aww_id, beneficiary_id: id, parent_alive, parent_flag, parent_id };
  const way = firstCounts(`adult of ${id}`, openedAt, { parent_alive, parent_flag });
  dataOf(await savePerson(child, Api.SAVE_CHILD_PARENT, body, isDone, way));
}
