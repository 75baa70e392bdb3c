import { clock } from './clock';

const forgetters = new Set<() => void>();

/**
 * Something the back end remembers until the next reset: `const visits = remembered(() => [firstVisit()])`, then
 * `visits()` is the same list at every call. It is built when first asked for, but as of the first signed-in request:
 * samples that nobody has looked at before the month ends must not fill that month with a past of their own.
 */
export function remembered<T>(build: () => T): () => T {
  let kept: { value: T } | undefined;
  forgetters.add(() => (kept = undefined));
  return () => (kept ??= { value: clock.asAtBeginning(build) }).value;
}

export const forgetAll = () => forgetters.forEach(forget => forget());

/** Gives the numbers from `first` on, each once. */
export function counter(first: number): () => number {
  const next = remembered(() => ({ value: first }));
  return () => next().value++;
}
