import { useEffect, useRef } from 'react';
import { showTimedMessage, type TimedMessage } from '../../core/timedMessage';
import { useScreenShown } from '../screenShown';

interface Options extends TimedMessage {
  /**
   * Runs when the box has closed and the screen is in front. A worker who has moved on is not pulled back: it then runs
   * when she returns, since the screen has done its work.
   */
  after?: () => void;
}

/** The message box that tells of a save. It closes by itself, also when its screen is gone. */
export function useTimedMessage() {
  const isShown = useScreenShown();
  const isInFront = useRef(false);
  const next = useRef<() => void>(undefined);
  const goOn = () => {
    const after = next.current;
    next.current = undefined;
    after?.();
  };
  useEffect(() => {
    isInFront.current = isShown;
    if (isShown) goOn();
    return () => void (isInFront.current = false);
  }, [isShown]);

  return async (text: string, { after, ...message }: Options = {}): Promise<void> => {
    await showTimedMessage(text, message);
    next.current = after;
    if (isInFront.current) goOn();
  };
}
