const LONGEST_REPORT_MS = 1000;

/**
 * Told of every error that nothing caught, before the phone ends the app: that waits until the report is done. What
 * `isHarmless` says goes no further.
 */
export function watchUncaughtErrors(isHarmless: (error: unknown) => boolean, report: (error: unknown) => Promise<void>): void {
  const next = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((error, isFatal) => {
    if (isHarmless(error)) return;
    const tooLong = new Promise<void>(resolve => setTimeout(resolve, LONGEST_REPORT_MS));
    void Promise.race([report(error), tooLong]).finally(() => next(error, isFatal));
  });
}

/** Ends the app as an error does that nothing caught. */
export const throwUncaught = (error: unknown): void => ErrorUtils.getGlobalHandler()(error, true);
