import { holds } from '../../core/request';
import { beneficiaryFromBackEnd, type ListRecord } from './lists';

/** A save's look-up: whether the back end's record of this person has these values. */
export const isOnRecord = (id: ListRecord['id'], values: object) => async (): Promise<boolean> =>
  holds(await beneficiaryFromBackEnd(id), values);
