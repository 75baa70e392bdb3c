import { Platform } from 'react-native';
import { readSession } from '../core/session';
import { logCrashReportScreen, reportCrash, setCrashReportAtt, setCrashReportUser } from '../platform/crashReports';
import { watchUncaughtErrors } from '../platform/uncaughtErrors';

/** The phone still draws a view that was just taken away. Nothing is lost by it. */
const HARMLESS = ['retryableMountingLayerException', 'unable to find viewState'];

export const isHarmless = (error: unknown): boolean =>
  HARMLESS.some(text => String((error as Error | undefined)?.message).includes(text));

/** From the app's first moment on: crashes are noted, with who was signed in, and a phone's log stays empty. */
export function startErrorHandling(): void {
  watchUncaughtErrors(isHarmless, reportCrash);
  if (!__DEV__ && Platform.OS !== 'web') {
    for (const level of ['log', 'warn', 'error', 'info', 'debug'] as const) console[level] = () => undefined;
  }
  void readSession()
    .catch(() => null)
    .then(session => {
      if (session) setCrashReportUser(session);
      setCrashReportAtt(session ?? {});
      logCrashReportScreen('log sent from Router');
    });
}
