import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { faultText } from '../../core/request';
import { hideToast, showError } from '../../core/toast';
import { useScreenShown } from '../screenShown';

type Stage = 'open' | 'sending' | 'done';

interface Options {
  /** When the button works again after a success: right away, or when its screen returns to the front. Else never. */
  reopens?: 'atOnce' | 'onReturn';
  /** In place of the error toast. */
  onFault?: (fault: string) => void;
}

/**
 * One press, one save: presses while `work` runs, or after its success, do nothing. It has failed when it rejects, which
 * shows the error toast, or when it gives false, having told the worker itself.
 */
export function useSubmit<Given extends unknown[]>(
  work: (...given: Given) => Promise<unknown> | unknown,
  { reopens, onFault = showError }: Options = {},
) {
  const [shownStage, setShownStage] = useState<Stage>('open');
  // Two presses can come before the next drawing.
  const stage = useRef<Stage>('open');
  const hasFailed = useRef(false);
  const enter = (next: Stage) => {
    stage.current = next;
    setShownStage(next);
  };

  const submit = async (...given: Given): Promise<void> => {
    if (stage.current !== 'open') return;
    enter('sending');
    // What the last try said would otherwise lie over this one's success.
    if (hasFailed.current) hideToast();
    const outcome = await (async () => work(...given))().catch(error => {
      onFault(faultText(error));
      return false;
    });
    hasFailed.current = outcome === false;
    enter(outcome === false || reopens === 'atOnce' ? 'open' : 'done');
  };

  const reopen = () => {
    if (stage.current === 'done') enter('open');
  };
  const isShown = useScreenShown();
  const returned = useEffectEvent(() => reopens === 'onReturn' && reopen());
  useEffect(() => {
    if (isShown) returned();
  }, [isShown]);

  return { submit, isSending: shownStage === 'sending', isDone: shownStage === 'done', reopen };
}
