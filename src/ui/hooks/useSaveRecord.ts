import { closeAndReturn, type RouteName } from '../../core/navigation';
import { dataOf, postSave, type Correctable } from '../../core/request';
import { useTimedMessage } from './useTimedMessage';

export interface Save<Found = unknown> extends Correctable<Found> {
  url: string;
  body: object;
  /** Tells of the success. */
  message: string;
  /** The form's screens, which are spent afterwards. */
  closes: RouteName[];
  returnsTo: RouteName;
  /** Looks the record up when its answer was lost, where the back end would refuse it a second time. */
  lookUp?: () => Promise<Found>;
}

export const savedText = (isChange: boolean): string => (isChange ? 'Record updated Successfully' : 'Record added Successfully');

/**
 * Saves a form's record: the work of a `useSubmit`. It ends with the reply, and rejects with the text of a failure. The
 * message comes when the form is in front, and the move when it has stood its time.
 */
export function useSaveRecord() {
  const tell = useTimedMessage();
  return async <Found>({ url, body, message, closes, returnsTo, lookUp, record, correct }: Save<Found>): Promise<void> => {
    dataOf(await postSave(url, body, lookUp, { record, correct }));
    tell(message, { after: () => closeAndReturn(closes, returnsTo) });
  };
}
