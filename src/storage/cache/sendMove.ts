import { dataOf, postSave } from '../../core/request';
import { renewCategory, type ListRecord } from './lists';

type Person = Pick<ListRecord, 'beneficiary_type' | 'id'>;

/**
 * Sends what takes somebody off a category, or back into it. After a failure only the back end knows where she stands: its
 * answer may have been lost, or it refuses because she has been moved already. Of two different ones the first counts.
 * `enteredSince` is when the worker opened its form. Rejects with the text to show.
 */
export async function sendMove(
  { beneficiary_type, id }: Person,
  url: string,
  body: object,
  isDone: () => Promise<boolean>,
  enteredSince?: number,
): Promise<void> {
  const reply = await postSave(url, body, isDone, { record: `${url} ${id}`, correct: () => undefined, enteredSince });
  if (reply.error) renewCategory(beneficiary_type);
  dataOf(reply);
}
