import type { FilteredResponse } from '../../core/envelope';
import { closeAndReturn, type RouteName } from '../../core/navigation';
import { dataOf } from '../../core/request';
import { useTimedMessage } from './useTimedMessage';

export interface Success {
  /** Tells of it. */
  message: string;
  /** The form's screens, which are spent afterwards. */
  closes: RouteName[];
  returnsTo: RouteName;
}

export const savedText = (isChange: boolean): string => (isChange ? 'Record updated Successfully' : 'Record added Successfully');

/**
 * Saves a form's record: the work of a `useSubmit`. It ends with the reply, and rejects with the text of a failure. The
 * message comes when the form is in front, and the move when it has stood its time.
 */
export function useSaveRecord() {
  const tell = useTimedMessage();
  return async (save: Promise<FilteredResponse>, { message, closes, returnsTo }: Success): Promise<void> => {
    dataOf(await save);
    tell(message, { after: () => closeAndReturn(closes, returnsTo) });
  };
}
