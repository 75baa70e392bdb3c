import { isHidden, watchHidden } from '../platform/appInFront';
import { standingSignIn } from './session';
import { sessionValue } from './store/sharedValue';

export const sleep = (ms: number): Promise<void> => new Promise(resolve => setTimeout(resolve, ms));

/**
 * Saves something that is shown for `ms` before. It doesn't wait while another app is in front: the phone stops the timers
 * there, and may end the app. Gives what calls it off.
 */
export function saveAfter(ms: number, save: () => void): () => void {
  const callOff = () => {
    clearTimeout(timer);
    stopWatching();
  };
  const end = () => {
    callOff();
    save();
  };
  const timer = setTimeout(end, ms);
  const stopWatching = watchHidden(hidden => hidden && end());
  if (isHidden()) end();
  return callOff;
}

/** The same to wait for, in place of `sleep`. */
export const pauseBeforeSave = (ms: number): Promise<void> => new Promise(resolve => saveAfter(ms, resolve));

/**
 * Work that belongs to its time: once `time` gives another one, nothing behind the `await` runs any more. What begins while
 * it is still unknown goes on.
 */
export const during =
  (time: () => unknown) =>
  <Value>(work: Promise<Value>): Promise<Value> => {
    const begun = time();
    return work.finally(() => (begun === undefined || time() === begun ? undefined : new Promise(() => undefined)));
  };

/** The work of whoever asks for it: a sign-out ends its time. */
export const inSession = during(standingSignIn);

/**
 * For what several may ask for at a time, as on a slow line, where answers overtake each other. Each question gives a
 * function to call with its answer: it tells whether that is news, or older than the last one.
 */
export function questions() {
  let asked = 0;
  const answered = new Map<string, number>();
  return (about = '') => {
    asked += 1;
    const question = asked;
    return (): boolean => {
      const isNews = question > (answered.get(about) ?? 0);
      if (isNews) answered.set(about, question);
      return isNews;
    };
  };
}

/** Of a burst of calls only the last one runs, `wait` milliseconds after it was made. */
export function debounce<Arguments extends unknown[]>(run: (...given: Arguments) => void, wait: number) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  return (...given: Arguments): void => {
    clearTimeout(timer);
    timer = setTimeout(() => run(...given), wait);
  };
}

/**
 * Some requests are never answered. The longest that is takes 90 s, twice its own 30 s and a token refresh between, and
 * in the background it may wait as long for its turn.
 */
const NO_ANSWER_MS = 200_000;

/** Waits for the work, but not for ever: undefined when it has no end. The work itself goes on. */
export function limited<Value>(work: Promise<Value>, ms = NO_ANSWER_MS): Promise<Value | undefined> {
  let timer: ReturnType<typeof setTimeout>;
  const limit = new Promise<undefined>(resolve => {
    timer = setTimeout(resolve, ms, undefined);
  });
  return Promise.race([work, limit]).finally(() => clearTimeout(timer));
}

/**
 * The same for the work of whoever is signed in. A reply that a sign-out has kept from being heard must not end in the next
 * session as one that never came.
 */
export const withLimit = <Value>(work: Promise<Value>, ms?: number): Promise<Value | undefined> => inSession(limited(work, ms));

/** Work of which there is only one at a time: later callers join it. A sign-out lets go of it, so that the next one starts anew. */
export function sharedRun<Value>(work: () => Promise<Value>): () => Promise<Value> {
  const running = sessionValue<Promise<Value> | undefined>(undefined);
  return () => {
    const current = running.get();
    if (current) return current;
    const run: Promise<Value> = work().finally(() => {
      if (running.get() === run) running.set(undefined);
    });
    running.set(run);
    return run;
  };
}
