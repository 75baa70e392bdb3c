import { useEffect, useEffectEvent, useState } from 'react';
import { isUnanswered } from '../../core/request';
import { inSession, pauseBeforeSave } from '../../core/timing';
import { hideToast } from '../../core/toast';
import { useScreenShown } from '../screenShown';
import type { Saving } from './useEnding';
import { useSubmit } from './useSubmit';

/** It is "unknown" where no answer came: it may have arrived all the same. */
type ChangeStage = 'due' | 'waiting' | 'done' | 'failed' | 'unknown';

interface Options extends Saving {
  /** It is "due" for so long. Leaving the screen meanwhile doesn't stop it. */
  afterMs?: number;
  /** Follows the error toast, once the screen is in front: a late reply moves nobody. */
  onFailed?: () => void;
}

/**
 * Sends a change once, when its page opens. `send` rejects with the toast's text; what it does to the lists after an
 * accepted reply happens also when the page is gone.
 */
export function useChange(send: () => Promise<unknown>, { afterMs, onFailed, ...told }: Options): ChangeStage {
  const [isDue, setDue] = useState(Boolean(afterMs));
  const [failure, setFailure] = useState<'failed' | 'unknown'>();

  const sendWhenDue = async () => {
    if (afterMs) await inSession(pauseBeforeSave(afterMs));
    setDue(false);
    // An earlier try's refusal must not stand over this one's success.
    hideToast();
    await send().catch(error => {
      setFailure(isUnanswered(error) ? 'unknown' : 'failed');
      throw error;
    });
  };
  const { submit, isDone } = useSubmit(sendWhenDue, { ...told, holdsNothing: true });
  const start = useEffectEvent(submit);
  useEffect(() => void start(), []);

  const isShown = useScreenShown();
  const giveUp = useEffectEvent(() => onFailed?.());
  useEffect(() => {
    if (failure && isShown) giveUp();
  }, [failure, isShown]);

  if (isDue) return 'due';
  return failure ?? (isDone ? 'done' : 'waiting');
}
