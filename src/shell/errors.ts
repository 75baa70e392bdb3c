import { Platform } from 'react-native';
import { onAppEvent } from '../core/events';
import { readSession } from '../core/session';
import { onSignOut } from '../core/signOut';
import { leaveBreadcrumb, reportCrash, setCrashReportAtt, setCrashReportUser } from '../platform/crashReports';
import { watchUncaughtErrors } from '../platform/uncaughtErrors';

/** The phone still draws a view that was just taken away. Nothing is lost by it. */
const HARMLESS = ['retryableMountingLayerException', 'unable to find viewState'];

const isHarmless = (error: unknown): boolean => HARMLESS.some(text => String((error as Error | undefined)?.message).includes(text));

/** From the app's first moment on: crashes are noted, with who was signed in, and a phone's log stays empty. */
export function startErrorHandling(): void {
  watchUncaughtErrors(isHarmless, reportCrash);
  if (!__DEV__ && Platform.OS !== 'web') {
    for (const level of ['log', 'warn', 'error', 'info', 'debug'] as const) console[level] = () => undefined;
  }
  leaveBreadcrumb('log sent from Router');
  void nameUser();
  onAppEvent('signedIn', () => void nameUser());
  onSignOut({ end: nameUser });
}

async function nameUser(): Promise<void> {
  const worker = (await readSession().catch(() => null)) ?? {};
  setCrashReportUser(worker);
  setCrashReportAtt(worker);
}
