import { useSyncExternalStore } from 'react';

/** A value that any place changes and components follow. It lives as long as the running app. */
export function sharedValue<Value>(initial: Value) {
  let value = initial;
  const listeners = new Set<() => void>();
  const subscribe = (listener: () => void) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  };
  const get = (): Value => value;
  return {
    subscribe,
    get,
    set(next: Value): void {
      value = next;
      listeners.forEach(listener => listener());
    },
    useValue: (): Value => useSyncExternalStore(subscribe, get),
  };
}

const ofSession: { get: () => unknown; forget: () => void }[] = [];

/** A shared value that belongs to whoever is signed in: a sign-out sets it back to `initial`. */
export function sessionValue<Value>(initial: Value) {
  const value = sharedValue(initial);
  ofSession.push({ get: value.get, forget: () => value.set(initial) });
  return value;
}

/** All that they hold, for whoever checks that a sign-out has left nothing. */
export const sessionValues = (): unknown[] => ofSession.map(value => value.get());

export const forgetSessionValues = (): void => ofSession.forEach(value => value.forget());
