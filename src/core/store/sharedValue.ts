import { useSyncExternalStore } from 'react';

/** A value that any place changes and components follow. It lives as long as the running app. */
export function sharedValue<Value>(initial: Value) {
  let value = initial;
  const listeners = new Set<() => void>();
  const subscribe = (listener: () => void) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  };
  return {
    subscribe,
    get: (): Value => value,
    set(next: Value): void {
      value = next;
      listeners.forEach(listener => listener());
    },
    useValue: (): Value => useSyncExternalStore(subscribe, () => value),
  };
}
