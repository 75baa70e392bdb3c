const forgetters = new Set<() => void>();

/**
 * Something the back end remembers until the next reset: `const visits = remembered(() => [firstVisit()])`, then
 * `visits()` is the same list at every call. Built when first asked for, so relative to the clock that is set then.
 */
export function remembered<T>(build: () => T): () => T {
  let kept: { value: T } | undefined;
  forgetters.add(() => (kept = undefined));
  return () => (kept ??= { value: build() }).value;
}

export const forgetAll = () => forgetters.forEach(forget => forget());

/** Gives the numbers from `first` on, each once. */
export function counter(first: number): () => number {
  const next = remembered(() => ({ value: first }));
  return () => next().value++;
}
