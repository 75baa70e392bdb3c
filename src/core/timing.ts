import { sessionValue } from './store/sharedValue';

export const sleep = (ms: number): Promise<void> => new Promise(resolve => setTimeout(resolve, ms));

/** Differs from session to session. */
const currentSession = sessionValue<object | undefined>(undefined);

/** The work of whoever asks for it: once a sign-out has come between, nothing behind the `await` runs any more. */
export function inSession<Value>(work: Promise<Value>): Promise<Value> {
  const session = currentSession.get() ?? {};
  currentSession.set(session);
  return work.finally(() => (currentSession.get() === session ? undefined : new Promise(() => undefined)));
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

/**
 * Waits for the work, but not for ever: undefined when it has no end. The work itself goes on. A reply that a sign-out has
 * kept from being heard must not end that way in the next session, so the limit holds `inSession`.
 */
export function withLimit<Value>(work: Promise<Value>, ms = NO_ANSWER_MS): Promise<Value | undefined> {
  let timer: ReturnType<typeof setTimeout>;
  const limit = new Promise<undefined>(resolve => {
    timer = setTimeout(resolve, ms, undefined);
  });
  return inSession(Promise.race([work, limit]).finally(() => clearTimeout(timer)));
}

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
