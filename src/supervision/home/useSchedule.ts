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

/** Today's schedule in the officer's charge. Its rows come in the app's language. */
export function useSchedule(): Load<Schedule> {
  const role = useRole();
  const { lang } = useI18n();
  return useLoad(async () => (await askAsOfficer<Schedule>(Api.TODAYS_SECHUDLED_VISIT_v3, { role })) ?? {}, {
    on: 'change',
    enabled: role !== WORKER,
    key: role,
    version: [lang, scheduleChanges.useValue()],
    // The change comes with the save's end.
    afterSaves: false,
    onReconnect: true,
    onLoaded: () => void getDailyStatusRecords(false),
    onFault: tellRefusal,
  });
}

/** The server hears of each start in a charge, and tells the officer's others for the menu. */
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
