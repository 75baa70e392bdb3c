/** The browser shows such errors in its console by itself, and the page goes on. */
export function watchUncaughtErrors(isHarmless: (error: unknown) => boolean, report: (error: unknown) => Promise<void>): void {
  window.addEventListener('error', event => {
    if (isHarmless(event.error)) event.preventDefault();
    else void report(event.error);
  });
}

export const throwUncaught = (error: unknown): void => reportError(error);
