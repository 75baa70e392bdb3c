import { keyValueStore } from '../../platform/keyValueStore';
import { appStore, purgeState, restoreState, type RootState } from './appStore';

const PREFIX = 'root.';

let written: Partial<Record<string, unknown>> = {};
let writing: Promise<void> | undefined;
let started = false;

/** What a slice keeps on the phone. The unsent-records badge holds opened registrations, so it is counted anew. */
function kept(key: string, slice: any): unknown {
  if (key !== 'user') return slice;
  const { totalUnsyncHeaderBadgeCount: _, ...rest } = slice;
  return rest;
}

const changedSlices = () =>
  Object.entries(appStore.getState()).filter(([key, slice]) => written[key] !== slice);

/** Writes one slice after the other until nothing has changed; a change during a write joins the same run. */
async function writeChanges(): Promise<void> {
  for (let changed = changedSlices(); changed.length > 0; changed = changedSlices()) {
    for (const [key, slice] of changed) {
      written[key] = slice;
      try {
        await keyValueStore.setItem(PREFIX + key, JSON.stringify(kept(key, slice)));
      } catch {
        // The copy before stays; the slice's next change is written again.
      }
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

/**
 * The persisted copy of the central state. Each slice lies in an entry of its own, so that a small change doesn't
 * write the large lists again.
 */
export const persistor = {
  /** Reads the last run's state back, then keeps the copy up to date. */
  async start(): Promise<void> {
    const restored: Record<string, unknown> = {};
    for (const key of await keyValueStore.getAllKeys().catch(() => [])) {
      if (!key.startsWith(PREFIX)) continue;
      try {
        const text = await keyValueStore.getItem(key);
        if (text) restored[key.slice(PREFIX.length)] = JSON.parse(text);
      } catch {
        // An entry that can't be read counts as never written.
      }
    }
    const initial = appStore.getState() as unknown as Record<string, object>;
    const merged = Object.fromEntries(
      Object.entries(restored).map(([key, slice]) => [key, { ...initial[key], ...(slice as object) }]),
    );
    appStore.dispatch(restoreState(merged as Partial<RootState>));
    written = { ...appStore.getState() };
    if (!started) appStore.subscribe(() => void flush());
    started = true;
  },
  flush,
  /** Removes the copy and sends every slice but the keepers back to its initial value. */
  async purge(): Promise<void> {
    await flush();
    for (const key of await keyValueStore.getAllKeys()) {
      if (key.startsWith(PREFIX)) await keyValueStore.removeItem(key);
    }
    written = {};
    appStore.dispatch(purgeState());
  },
};
