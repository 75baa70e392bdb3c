import { dataOf, postSave } from '../../core/request';
import { renewCategory } from './lists';

/**
 * Sends what takes somebody off a category, or back into it. After a failure only the back end knows where she stands: its
 * answer may have been lost, or it refuses because she has been moved already. Rejects with the text to show.
 */
export async function sendMove(type: string | undefined, url: string, body: object, isDone: () => Promise<boolean>): Promise<void> {
  const reply = await postSave(url, body, isDone);
  if (reply.error) renewCategory(type);
  dataOf(reply);
}
