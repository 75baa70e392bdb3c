import { combineSlices, configureStore, createAction, type Reducer, type UnknownAction } from '@reduxjs/toolkit';
import { userSlice, type UserState } from './userSlice';
import { listenerMiddleware } from './watchers';

/** The whole state. A feature adds its slice's key here by declaring it beside the slice (`declare module`). */
export interface RootState {
  user: UserState;
}

/** A slice as `createSlice` makes it: `name` starts its action types, `reducerPath` is its key in the state. */
export interface AppSlice {
  reducerPath: string;
  reducer: Reducer<any>;
  /** Its feature brings back by itself what must outlive the run. */
  isStoredByFeature?: boolean;
}

export const storedByFeatures = new Set<string>();

/** Sent at sign-out: every slice returns to its initial value, but for those that look after themselves. */
export const purgeState = createAction('store/purge');
/** Sent once at start, with what the phone kept of the last run. */
export const restoreState = createAction<Record<string, object>>('store/restore');

const keptThroughPurge = new Set<string>();
const slices = combineSlices(userSlice).withLazyLoadedSlices<Omit<RootState, 'user'>>();

function reducer(state: RootState | undefined, action: UnknownAction) {
  if (restoreState.match(action)) {
    // A slice that joined since the last action has its initial value only now.
    const initial = slices(state, action) as Record<string, object>;
    const kept = Object.entries(action.payload).map(([key, slice]) => [key, { ...initial[key], ...slice }]);
    return { ...initial, ...Object.fromEntries(kept) };
  }
  if (purgeState.match(action)) {
    const kept = Object.entries(state ?? {}).filter(([key]) => keptThroughPurge.has(key));
    return slices(Object.fromEntries(kept), action);
  }
  return slices(state, action);
}

export const appStore = configureStore({
  reducer: reducer as unknown as Reducer<RootState>,
  middleware: getDefault => getDefault({ serializableCheck: false, immutableCheck: false }).prepend(listenerMiddleware.middleware),
});

export function addSlice(slice: AppSlice, { survivesPurge = false } = {}): void {
  slices.inject(slice as never);
  if (slice.isStoredByFeature) storedByFeatures.add(slice.reducerPath);
  if (survivesPurge) keptThroughPurge.add(slice.reducerPath);
}
