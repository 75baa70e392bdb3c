import { keyValueStore } from '../../platform/keyValueStore';
import { appStore, purgeState, restoreState, storedByFeatures } from './appStore';
import type { UserState } from './userSlice';

const PREFIX = 'root.';

let written: Record<string, unknown> = {};
const texts = new Map<string, string>();
let writing: Promise<void> | undefined;
let started = false;

/**
 * What a slice keeps on the phone. The unsent-records badge holds opened registrations, so it is counted anew. The overlay
 * tells of a save that this run of the app has begun.
 */
function kept(key: string, slice: unknown): unknown {
  if (key !== 'user') return slice;
  const { totalUnsyncHeaderBadgeCount: _, apiInfo: _overlay, ...rest } = slice as UserState;
  return rest;
}

/** The state lies on the phone slice by slice: a small change mustn't write all of it again. */
const changedSlices = (): [string, unknown][] =>
  Object.entries(appStore.getState()).filter(([key, slice]) => !storedByFeatures.has(key) && written[key] !== slice);

/** Writes one slice after the other until nothing has changed; a change during a write joins the same run. */
async function writeChanges(): Promise<void> {
  for (let changed = changedSlices(); changed.length > 0; changed = changedSlices()) {
    for (const [key, slice] of changed) {
      written[key] = slice;
      const text = JSON.stringify(kept(key, slice));
      // Much changes that doesn't outlive the run, and on a slow phone others wait for each write.
      if (texts.get(key) === text) continue;
      // Where it fails, the copy before stays; the slice's next change is written again.
      await keyValueStore.setItem(PREFIX + key, text).then(
        () => texts.set(key, text),
        () => undefined,
      );
    }
  }
}

function flush(): Promise<void> {
  // Behind the current event, so that actions dispatched together are written together.
  writing ??= Promise.resolve()
    .then(writeChanges)
    .finally(() => {
      writing = undefined;
    });
  return writing;
}

/** The persisted copy of the central state. */
export const persistor = {
  /** Reads the last run's state back, then keeps the copy up to date. */
  async start(): Promise<void> {
    const restored: Record<string, object> = {};
    for (const [key, text] of await keyValueStore.entriesOf(PREFIX).catch(() => [])) {
      const [slice, ...within] = key.slice(PREFIX.length).split('.');
      // An earlier version's, which the slice's feature takes over.
      if (within.length > 0) continue;
      try {
        restored[slice] = JSON.parse(text);
        texts.set(slice, text);
      } catch {
        // An entry that can't be read counts as never written.
      }
    }
    appStore.dispatch(restoreState(restored));
    written = { ...appStore.getState() };
    if (!started) appStore.subscribe(() => void flush());
    started = true;
  },
  flush,
  /** Removes the copy and sends every slice but the keepers back to its initial value. */
  async purge(): Promise<void> {
    await flush();
    await keyValueStore.removeEntriesOf(PREFIX);
    written = {};
    texts.clear();
    appStore.dispatch(purgeState());
  },
};
