export const sleep = (ms: number): Promise<void> => new Promise(resolve => setTimeout(resolve, ms));

/** Of a burst of calls only the last one runs, `wait` milliseconds after it was made. */
export function debounce<Arguments extends unknown[]>(run: (...given: Arguments) => void, wait: number) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  return (...given: Arguments): void => {
    clearTimeout(timer);
    timer = setTimeout(() => run(...given), wait);
  };
}

/** Some requests are never answered. The longest that is takes 90 s: twice its own 30 s and a token refresh between. */
const NO_ANSWER_MS = 100_000;

/** Waits for the work, but not for ever: undefined when it has no end. The work itself goes on. */
export async function withLimit<Value>(work: Promise<Value>, ms = NO_ANSWER_MS): Promise<Value | undefined> {
  let release!: (value: undefined) => void;
  const limit = new Promise<undefined>(resolve => {
    release = resolve;
  });
  const timer = setTimeout(release, ms);
  return Promise.race([work, limit]).finally(() => clearTimeout(timer));
}
