import { useEffect } from 'react';
import { useSession } from '../../core/sessionIds';
import { leaveBreadcrumb, setCrashReportAtt, setCrashReportUser } from '../../platform/crashReports';
import { useScreenShown } from '../../ui/screenShown';

/** The camera is where weak phones give up, so a report of that shall tell whose phone it was. */
export function useCrashTag(step?: string): void {
  const session = useSession();
  const isShown = useScreenShown();
  useEffect(() => {
    if (!isShown) return;
    setCrashReportUser(session ?? {});
    setCrashReportAtt(session ?? {});
    if (step) leaveBreadcrumb(step);
  }, [isShown, session, step]);
}
