import { useEffect, useRef } from 'react';
import { translate } from '../../core/i18n';
import { showError, showToast, type Toast } from '../../core/toast';
import { useIsInFront } from '../screenShown';
import { useWhenShown } from './useWhenShown';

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

export type Ending<Outcome = unknown, Given extends unknown[] = []> = (Saving<Outcome, Given> | SavingNothing) & {
  /** What follows a success, once the screen is in front. It is dropped with a closed screen. */
  after?: (outcome: Outcome) => void;
  /** In place of the error toast. */
  onFault?: (fault: string) => void;
};

/**
 * Tells how a press ended, where the worker is then: on its own screen, or by a toast that names the record. Whoever asks for it
 * as the work begins gets two functions. To these `isOver` says that the screen, though in front, is about something else by now.
 */
export function useEnding<Outcome, Given extends unknown[]>({
  about,
  success = 'Data saved successfully',
  savesNothing,
  after,
  onFault = showError,
}: Ending<Outcome, Given>) {
  const whenShown = useWhenShown();
  const isInFront = useIsInFront();
  const isClosed = useRef(false);
  useEffect(() => {
    isClosed.current = false;
    return () => void (isClosed.current = true);
  }, []);

  return (...given: Given) => {
    const name = typeof about === 'function' ? about(...given) : about;
    const report = (toast: Toast, words: string) => {
      const text = name ? `${name}: ${translate(words)}` : words;
      if (!savesNothing) showToast({ ...toast, text, isReport: true });
    };
    return {
      succeed(outcome: Outcome, isOver: boolean): void {
        const isSeen = !isOver && whenShown(() => after?.(outcome));
        if (!isSeen) report({ type: 'success' }, typeof success === 'function' ? success(outcome) : success);
      },
      fail(fault: string, isOver: boolean): void {
        // Where a sheet has closed over its screen, the next one may be about somebody else.
        if (!isOver && isInFront() && (savesNothing || !isClosed.current)) return onFault(fault);
        report({ type: 'error', title: 'Error' }, fault);
        // The toast has been seen; what a screen does instead comes on its return.
        if (!isOver && (savesNothing || onFault !== showError)) whenShown(() => onFault(fault));
      },
    };
  };
}
