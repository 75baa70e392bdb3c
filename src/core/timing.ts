export const sleep = (ms: number): Promise<void> => new Promise(resolve => setTimeout(resolve, ms));

/** Of a burst of calls only the last one runs, `wait` milliseconds after it was made. */
export function debounce<Arguments extends unknown[]>(run: (...given: Arguments) => void, wait: number) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  return (...given: Arguments): void => {
    clearTimeout(timer);
    timer = setTimeout(() => run(...given), wait);
  };
}
