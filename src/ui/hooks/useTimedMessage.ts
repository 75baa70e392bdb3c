import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef } from 'react';
import { showTimedMessage, type TimedMessage } from '../../core/timedMessage';

interface Options extends TimedMessage {
  /** Runs when the box has closed, if the screen is still in front: a worker who has moved on is not pulled back. */
  after?: () => void;
  /** Runs `after` wherever the worker is by then. */
  always?: boolean;
}

/** The message box that tells of a save. It closes by itself, also when its screen is gone. */
export function useTimedMessage() {
  const navigation = useContext(NavigationContext);
  const isMounted = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);

  return async (text: string, { after, always = false, ...message }: Options = {}): Promise<void> => {
    await showTimedMessage(text, message);
    if (always || (isMounted.current && (navigation?.isFocused() ?? true))) after?.();
  };
}
