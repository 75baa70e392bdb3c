import { showTimedMessage, type TimedMessage } from '../../core/timedMessage';
import { useWhenShown } from './useWhenShown';

interface Options extends TimedMessage {
  /** Runs when the box has closed and the screen is in front. */
  after?: () => void;
}

/** The message box that tells of a save. It closes by itself, also when its screen is gone. */
export function useTimedMessage() {
  const whenShown = useWhenShown();
  return async (text: string, { after, ...message }: Options = {}): Promise<void> => {
    await showTimedMessage(text, message);
    if (after) whenShown(after);
  };
}
