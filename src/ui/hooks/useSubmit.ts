import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { translate } from '../../core/i18n';
import { useSender } from '../../core/navigation';
import { faultText, noteSave } from '../../core/request';
import { hideToast, showError, showToast } from '../../core/toast';
import { useIsInFront, useScreenShown } from '../screenShown';
import { useCounted } from './atWork';
import { useWhenShown } from './useWhenShown';

type Stage = 'open' | 'sending' | 'done';

export interface Saving<Outcome = unknown, Given extends unknown[] = []> {
  /**
   * Whose record it is, or which. A worker who is on another screen when the save ends is told so at once, under this name,
   * or without one where the record has none.
   */
  about: string | undefined | ((...given: Given) => string | undefined);
  /** The success in words, for that. */
  success?: string | ((outcome: Outcome) => string);
  savesNothing?: undefined;
}

/** For what only asks, checks or leads on. Nobody who has left is told how that went; a failure waits for her return. */
interface SavingNothing {
  savesNothing: true;
  about?: undefined;
  success?: undefined;
}

export type SubmitOptions<Outcome = unknown, Given extends unknown[] = []> = (Saving<Outcome, Given> | SavingNothing) & {
  /** What a press is about, such as a number that she can change. With another key the last one's end is told as on a closed screen. */
  key?: string | number;
  /** What follows a success, once the screen is in front. It is dropped with a closed screen. */
  after?: (outcome: Outcome) => void;
  /** No entries of its screen depend on it: it sends what was there already or only leads on, or their form answers for them. */
  holdsNothing?: boolean;
  /** When the button works again after a success: right away, or when its screen returns to the front. Else never. */
  reopens?: 'atOnce' | 'onReturn';
  /** In place of the error toast. */
  onFault?: (fault: string) => void;
};

const withName = (name: string | undefined, words: string) => (name ? `${name}: ${translate(words)}` : translate(words));

/**
 * One press, one save: presses while `work` runs, or after its success, do nothing. It has failed when it rejects, which
 * shows the error toast, or when it gives false, having told the worker itself. The screen shows that it is at work, and its
 * fields rest until it has failed: what is changed meanwhile would be lost.
 *
 * A busy phone hands over several touches before it draws again. So `work` begins with the drawing that follows the press,
 * and knows all that was entered before; what a press hands to `submit` may be older.
 */
export function useSubmit<Given extends unknown[], Outcome>(
  work: (...given: Given) => Promise<Outcome> | Outcome,
  {
    key,
    about,
    success = 'Data saved successfully',
    savesNothing,
    after,
    holdsNothing,
    reopens,
    onFault = showError,
  }: SubmitOptions<Outcome, Given>,
) {
  const [shown, show] = useState<{ stage: Stage }>({ stage: 'open' });
  // Two presses can come before the next drawing.
  const stage = useRef<Stage>('open');
  const hasFailed = useRef(false);
  const enter = (next: Stage) => {
    stage.current = next;
    show({ stage: next });
  };

  const forgetPresses = useSender(!holdsNothing);
  const isInFront = useIsInFront();
  const isClosed = useRef(false);
  const whenShown = useWhenShown();
  const tellFault = (fault: string, name: string | undefined, isOver: boolean) => {
    // Where a sheet has closed over its screen, the next one may be about somebody else.
    if (!isOver && isInFront() && (savesNothing || !isClosed.current)) return onFault(fault);
    if (!savesNothing) showToast({ type: 'error', title: 'Error', text: withName(name, fault), isReport: true });
    // The toast has been seen; what a screen does instead comes on its return.
    if (!isOver && (savesNothing || onFault !== showError)) whenShown(() => onFault(fault));
  };
  const follow = (outcome: Outcome, name: string | undefined, isOver: boolean) => {
    const isSeen = !isOver && whenShown(() => after?.(outcome));
    if (isSeen || savesNothing) return;
    showToast({ type: 'success', text: withName(name, typeof success === 'function' ? success(outcome) : success), isReport: true });
  };

  const standing = useRef({});
  const run = async (name: string | undefined, given: Given): Promise<void> => {
    const own = standing.current;
    const isOver = () => own !== standing.current;
    // What the last try said would otherwise lie over this one's success.
    if (hasFailed.current) hideToast();
    const working = (async () => work(...given))();
    if (!savesNothing) noteSave(working);
    const outcome = await working.catch(error => {
      tellFault(faultText(error), name, isOver());
      return false as const;
    });
    hasFailed.current = outcome === false;
    if (!isOver()) enter(outcome === false || reopens === 'atOnce' ? 'open' : 'done');
    if (outcome === false) return;
    forgetPresses();
    follow(outcome, name, isOver());
  };

  const pressed = useRef<(latest: typeof run) => void>(undefined);
  const begin = useEffectEvent(() => {
    pressed.current?.(run);
    pressed.current = undefined;
  });
  const startAnew = useEffectEvent(() => {
    standing.current = {};
    // A press that came with the change is about the new one.
    if (!pressed.current && stage.current !== 'open') enter('open');
  });
  useLayoutEffect(() => startAnew(), [key]);
  useLayoutEffect(() => begin(), [shown]);
  useLayoutEffect(() => {
    isClosed.current = false;
    return () => {
      isClosed.current = true;
      begin();
    };
  }, []);

  const submit = async (...given: Given): Promise<void> => {
    if (stage.current !== 'open') return undefined;
    enter('sending');
    if (!holdsNothing) Keyboard.dismiss();
    const name = typeof about === 'function' ? about(...given) : about;
    if (isClosed.current) return run(name, given);
    return new Promise(end => (pressed.current = latest => end(latest(name, given))));
  };

  const reopen = () => {
    if (stage.current === 'done') enter('open');
  };
  const isShown = useScreenShown();
  const returned = useEffectEvent(() => reopens === 'onReturn' && reopen());
  useEffect(() => {
    if (isShown) returned();
  }, [isShown]);

  const isSending = shown.stage === 'sending';
  const isSent = shown.stage !== 'open';
  useCounted('waits', isSending);
  useCounted('rests', !holdsNothing && isSent);
  return { submit, isSending, isDone: shown.stage === 'done', isSent, reopen };
}
