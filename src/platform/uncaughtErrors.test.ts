/*
 * Captures the handler that `watchUncaughtErrors` installs and checks that the former one runs
 * only after the report or the time limit.
 */
import { watchUncaughtErrors } from './uncaughtErrors';

test.each([
  ['once the crash is noted', () => Promise.resolve(), 0],
  ['after a second at the latest', () => new Promise<void>(() => {}), 1000],
])('the phone ends the app %s', async (_, report, afterMs) => {
  jest.useFakeTimers();
  const endApp = jest.fn();
  let handle = (_: Error, __: boolean) => {};
  Object.assign(globalThis, {
    ErrorUtils: { getGlobalHandler: () => endApp, setGlobalHandler: (handler: typeof handle) => (handle = handler) },
  });
  watchUncaughtErrors(() => false, report);

  const error = new Error('broken');
  handle(error, true);
  expect(endApp).not.toHaveBeenCalled();
  // Advancing by 0 still lets settled promises run their callbacks, which suffices for the
  // finished report.
  await jest.advanceTimersByTimeAsync(afterMs);
  expect(endApp).toHaveBeenCalledWith(error, true);
});
