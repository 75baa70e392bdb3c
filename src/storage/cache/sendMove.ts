import { dataOf, postSave, type Correctable } from '../../core/request';
import { renewCategory, whileMoving, type ListRecord } from './lists';

type Person = Pick<ListRecord, 'beneficiary_type' | 'id'>;

/**
 * Sends what takes somebody off a category, or back into it. After a failure only the back end knows where she stands: its
 * answer may have been lost, or it refuses because she has been moved already. Of two with different entries the first
 * counts. Rejects with the text to show.
 */
export async function sendMove(
  { beneficiary_type, id }: Person,
  url: string,
  body: object,
  isDone: () => Promise<boolean>,
  { entered = {}, enteredSince }: Pick<Correctable<unknown>, 'entered' | 'enteredSince'> = {},
): Promise<void> {
  const move = { record: `${url} ${id}`, correct: () => undefined, entered, enteredSince };
  const reply = await whileMoving([beneficiary_type], () => postSave(url, body, isDone, move));
  if (reply.error) renewCategory(beneficiary_type);
  dataOf(reply);
}
