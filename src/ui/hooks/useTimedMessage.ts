import { showTimedMessage, type TimedMessage } from '../../core/timedMessage';
import { useWhenShown } from './useWhenShown';

interface Options extends TimedMessage {
  /** Runs when the box has closed and the screen is in front. */
  after?: () => void;
}

/**
 * The message box that tells of a save, over the screen that sent it: it waits until that is in front. It closes by itself,
 * also when its screen is gone.
 */
export function useTimedMessage() {
  const whenShown = useWhenShown();
  return (text: string, { after, ...message }: Options = {}): void => {
    whenShown(() => void showTimedMessage(text, message).then(() => after && whenShown(after)));
  };
}
