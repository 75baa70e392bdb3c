import { closeAndReturn, type RouteName } from './navigation';
import { dataOf, postSave, postSealed } from './request';
import { showTimedMessage } from './timedMessage';

export interface Save {
  url: string;
  body: object;
  /** Tells of the success. */
  message: string;
  /** The form's screens, which are spent afterwards. */
  closes: RouteName[];
  returnsTo: RouteName;
  /** Looks the record up when its answer was lost, where the back end would refuse it a second time. */
  isStored?: () => Promise<boolean>;
}

export const savedText = (isChange: boolean): string => (isChange ? 'Record updated Successfully' : 'Record added Successfully');

/**
 * Ends with the reply, and rejects with the text of a failure: the work of a `useSubmit`. The move comes when the message
 * has stood its time, wherever the worker is by then.
 */
export async function saveRecord({ url, body, message, closes, returnsTo, isStored }: Save): Promise<void> {
  dataOf(await (isStored ? postSave(url, body, isStored) : postSealed(url, body)));
  void showTimedMessage(message).then(() => closeAndReturn(closes, returnsTo));
}
