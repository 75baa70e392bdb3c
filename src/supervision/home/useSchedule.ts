import { heldCharges, loadCharges, WORKER } from '../../accounts';
import { useI18n } from '../../core/i18n';
import { Api, isUnanswered } from '../../core/request';
import { contextState } from '../../core/store/contextStore';
import { showError } from '../../core/toast';
import { useLoad, type Load } from '../../ui/hooks';
import { scheduleChanges, useRole } from '../charge';
import type { Meeting } from '../meetDetails';
import { askAsOfficer } from '../requests';
import { getDailyStatusRecords } from './requests';

export interface Schedule {
  getDebriefingPendingData?: Meeting[];
  getTodaysScheduledVisitData?: Meeting[];
  getCompletedMeetingThisMonth?: Meeting[];
}

/** At the home a missing answer stands at the screen's foot, and isn't told with each try. */
export const tellRefusal = (fault: string, error: unknown): void => void (isUnanswered(error) || showError(fault));

/** Today's schedule in the officer's charge, in the app's language. Whoever changes it calls `scheduleChanged`. */
export function useSchedule(): Load<Schedule> {
  const role = useRole();
  const { lang } = useI18n();
  const changes = scheduleChanges.useValue();
  return useLoad(async () => (await askAsOfficer<Schedule>(Api.TODAYS_SECHUDLED_VISIT_v3, { role })) ?? {}, {
    on: 'change',
    enabled: role !== WORKER,
    key: role,
    version: [lang, changes],
    // A save that changes it says so at its end.
    afterSaves: false,
    onReconnect: true,
    onLoaded: () => void getDailyStatusRecords(false),
    onFault: tellRefusal,
  });
}

/**
 * The server hears of each start of the app, and answers with the officer's charges for the menu. As long as it has named none, it
 * is asked at each return.
 */
export function useCharges(): void {
  const role = useRole();
  useLoad(() => loadCharges(contextState().userRole, role), {
    on: heldCharges.useValue().length > 0 ? 'change' : 'focus',
    enabled: role !== WORKER,
    onReconnect: true,
    onFault: showError,
    quiet: true,
  });
}
