import { keyValueStore } from '../../platform/keyValueStore';
import { appStore, keptApart, purgeState, restoreState } from './appStore';
import type { UserState } from './userSlice';

const PREFIX = 'root.';

let written: Record<string, unknown> = {};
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

/** The state as it lies on the phone, in pieces: a small change mustn't write the large lists again. */
function pieces(): Record<string, unknown> {
  const parts = Object.entries(appStore.getState()).flatMap(([key, slice]): [string, unknown][] => {
    const field = keptApart.get(key);
    if (!field) return [[key, slice]];
    return Object.entries((slice as Record<string, object>)[field]).map(([name, record]) => [`${key}.${field}.${name}`, record]);
  });
  return Object.fromEntries(parts);
}

function changedPieces(): [string, unknown][] {
  const now = pieces();
  return Object.keys({ ...written, ...now })
    .filter(key => written[key] !== now[key])
    .map(key => [key, now[key]]);
}

/** Writes one piece after the other until nothing has changed; a change during a write joins the same run. */
async function writeChanges(): Promise<void> {
  for (let changed = changedPieces(); changed.length > 0; changed = changedPieces()) {
    for (const [key, piece] of changed) {
      written[key] = piece;
      try {
        if (piece === undefined) await keyValueStore.removeItem(PREFIX + key);
        else await keyValueStore.setItem(PREFIX + key, JSON.stringify(kept(key, piece)));
      } catch {
        // The copy before stays; the piece's next change is written again.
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

/** The persisted copy of the central state. */
export const persistor = {
  /** Reads the last run's state back, then keeps the copy up to date. */
  async start(): Promise<void> {
    const restored: Record<string, Record<string, Record<string, unknown>>> = {};
    for (const [key, text] of await keyValueStore.entriesOf(PREFIX).catch(() => [])) {
      try {
        const [slice, field, name] = key.slice(PREFIX.length).split('.');
        if (name) ((restored[slice] ??= {})[field] ??= {})[name] = JSON.parse(text);
        else restored[slice] = JSON.parse(text);
      } catch {
        // An entry that can't be read counts as never written.
      }
    }
    appStore.dispatch(restoreState(restored));
    written = pieces();
    if (!started) appStore.subscribe(() => void flush());
    started = true;
  },
  flush,
  /** Removes the copy and sends every slice but the keepers back to its initial value. */
  async purge(): Promise<void> {
    await flush();
    await keyValueStore.removeEntriesOf(PREFIX);
    written = {};
    appStore.dispatch(purgeState());
  },
};
