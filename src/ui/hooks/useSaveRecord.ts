import { closeAndReturn, type RouteName } from '../../core/navigation';
import { dataOf, postSave, postSealed } from '../../core/request';
import { useTimedMessage } from './useTimedMessage';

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
 * Saves a form's record: the work of a `useSubmit`. It ends with the reply, and rejects with the text of a failure. The
 * move comes when the message has stood its time.
 */
export function useSaveRecord() {
  const tell = useTimedMessage();
  return async ({ url, body, message, closes, returnsTo, isStored }: Save): Promise<void> => {
    dataOf(await (isStored ? postSave(url, body, isStored) : postSealed(url, body)));
    void tell(message, { after: () => closeAndReturn(closes, returnsTo) });
  };
}
