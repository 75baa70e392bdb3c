import type { MonitoringChecklistRecord } from './checklist/rules';

declare module '../core/navigation' {
  interface RouteParams {
    'AWC Infra': undefined;
    CheckListScreen: undefined;
    AWCDate: undefined;
    /** `dateOfInfo` is "YYYY-MM-DD"; `items` are the saved checklists, among which that day's is looked for. */
    AWCStatus: { dateOfInfo: string; readOnly?: boolean; items?: MonitoringChecklistRecord[] };
  }
}
