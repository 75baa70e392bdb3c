import { createListenerMiddleware, type UnknownAction } from '@reduxjs/toolkit';

export const listenerMiddleware = createListenerMiddleware({
  onError: () => {
    // A failure stays inside its run.
  },
});

/**
 * How runs of one watcher meet: `every` action starts its own; the `latest` one cancels an older run at its next
 * `pause`; `inOrder` each waits for the one before it.
 */
type WatchMode = 'every' | 'latest' | 'inOrder';

export interface Run {
  /** Waits for the promise, and ends the run there when a newer one has taken over. */
  pause<Value>(promise: Promise<Value>): Promise<Value>;
  delay(ms: number): Promise<void>;
}

export interface Watcher {
  type: string;
  mode: WatchMode;
  run(action: UnknownAction & { payload?: any }, run: Run): Promise<void> | void;
}

export function addWatcher({ type, mode, run }: Watcher): void {
  let previous: Promise<unknown> = Promise.resolve();
  listenerMiddleware.startListening({
    type,
    effect: async (action, api) => {
      if (mode === 'latest') api.cancelActiveListeners();
      const work = () => Promise.resolve(run(action, api));
      if (mode !== 'inOrder') return work();
      const turn = previous.then(work);
      previous = turn.catch(() => undefined);
      return turn;
    },
  });
}
