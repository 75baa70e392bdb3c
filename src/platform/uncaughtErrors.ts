/** Told of every error that nothing caught, before the phone ends the app. What `isHarmless` says goes no further. */
export function watchUncaughtErrors(isHarmless: (error: unknown) => boolean, report: (error: unknown) => void): void {
  const next = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((error, isFatal) => {
    if (isHarmless(error)) return;
    report(error);
    next(error, isFatal);
  });
}
