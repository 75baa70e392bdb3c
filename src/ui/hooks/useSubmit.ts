import { useContext, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { useSender } from '../../core/navigation';
import { faultText, noteSave } from '../../core/request';
import { inSession } from '../../core/timing';
import { hideToast } from '../../core/toast';
import { FeatureOfScreen, useCounted } from './atWork';
import { useEnding, type Ending } from './useEnding';
import { useNextDrawing } from './useNextDrawing';
import { useOnShown } from './useOnShown';

export type SubmitOptions<Outcome = unknown, Given extends unknown[] = []> = Ending<Outcome, Given> & {
  /** No entries of its screen depend on it: it sends what was there already or only leads on, or their form answers for them. */
  holdsNothing?: boolean;
  /**
   * When the button works again after a success: right away, or when its screen returns to the front. Else never, and the entries
   * rest for good: further ones that the success shows in place stand in `OwnEntries`.
   */
  reopens?: 'atOnce' | 'onReturn';
  /**
   * What it is about, where she can change that on the screen, such as a number. With another one the button works at once, and
   * the press before ends as on a closed screen.
   */
  key?: string | number;
  /** Names the part of its feature that it changes. An upload that takes minutes then keeps no other part's list waiting. */
  part?: string;
};

/** "pressed" until `work` begins. Without a stage the button works. */
type Stage = 'pressed' | 'sending' | 'done';

/**
 * One press, one save: presses while `work` runs, or after its success, do nothing. It has failed when it rejects, which
 * shows the error toast, or when it gives false, having told the worker itself. The screen shows that it is at work, and its
 * fields rest until it has failed: what is changed meanwhile would be lost.
 *
 * `work` begins with the drawing that follows the press, and so knows all that was entered before.
 */
export function useSubmit<Given extends unknown[], Outcome>(
  work: (...given: Given) => Promise<Outcome> | Outcome,
  { key, part, holdsNothing, reopens, ...told }: SubmitOptions<Outcome, Given>,
) {
  const [stage, setStage] = useState<Stage>();
  /** The press that has taken the button. Another can come before the next drawing, so what is drawn doesn't tell. */
  const taken = useRef<{ stage: Stage }>(undefined);
  const free = () => {
    taken.current = undefined;
    setStage(undefined);
  };

  const ending = useEnding(told);
  const forgetPresses = useSender(!holdsNothing);
  const hasFailed = useRef(false);
  const feature = useContext(FeatureOfScreen);

  const run = async (given: Given): Promise<void> => {
    const own: { stage: Stage } = { stage: 'sending' };
    taken.current = own;
    const { succeed, fail } = ending(...given);
    // What the last try said would otherwise lie over this one's success.
    if (hasFailed.current) hideToast();

    const working = (async () => work(...given))();
    if (!told.savesNothing) noteSave(working, part ?? feature);
    let outcome: Outcome | false = false;
    let fault: string | undefined;
    try {
      outcome = await inSession(working);
    } catch (error) {
      fault = faultText(error);
    }

    const isOver = taken.current !== own;
    hasFailed.current = outcome === false;
    if (!isOver && (hasFailed.current || reopens === 'atOnce')) free();
    else if (!isOver) setStage((own.stage = 'done'));
    if (fault !== undefined) return fail(fault, isOver);
    if (outcome === false) return undefined;
    forgetPresses();
    return succeed(outcome, isOver);
  };

  // A press that came with the change is about the new one.
  const startAnew = useEffectEvent(() => taken.current && taken.current.stage !== 'pressed' && free());
  useLayoutEffect(() => void startAnew(), [key]);
  const begin = useNextDrawing((end: (running: Promise<void>) => void, given: Given) => end(run(given)));

  const submit = async (...given: Given): Promise<void> => {
    if (taken.current) return undefined;
    taken.current = { stage: 'pressed' };
    setStage('sending');
    if (!holdsNothing) Keyboard.dismiss();
    return new Promise(end => begin(end, given));
  };

  const reopen = () => taken.current?.stage === 'done' && free();
  useOnShown(() => reopens === 'onReturn' && reopen());

  const isSending = stage === 'sending';
  const isSent = stage !== undefined;
  useCounted('waits', isSending);
  useCounted('rests', !holdsNothing && isSent);
  return {
    submit,
    /** Until it has ended. */
    isSending,
    /** It has succeeded. */
    isDone: stage === 'done',
    /** Either of the two: a press does nothing. */
    isSent,
    /** Lets the button work again after a success. */
    reopen,
  };
}
