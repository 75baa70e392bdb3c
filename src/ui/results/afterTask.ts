import { SCREEN_OF_TYPE } from '../../core/constants/beneficiaryLists';
import type { Destination } from '../../core/navigation';

/** The dashboard's figures. They travel through a task's entry, which by them knows its way back. */
export interface TaskCounts {
  countCompleted?: number;
  countPending?: number;
}

/** A task that has an entry screen of its own, with what that screen was opened with. */
export type EnteredTask =
  | { screenName: 'THR'; thr?: TaskCounts }
  | { screenName: 'GrowthMonitoring'; beneficiary?: TaskCounts & { beneficiary_type?: string }; screen?: string; fromScreen?: string };

/** The list that a finished task came from. */
export function listAfter(task: EnteredTask): Destination | { category: string | undefined } {
  if (task.screenName === 'THR') {
    const { countCompleted, countPending } = task.thr ?? {};
    return { route: 'ThrList', params: { screen: 'THR', countCompleted, countPending } };
  }

  const { beneficiary: { beneficiary_type: type = '', countCompleted, countPending } = {}, screen, fromScreen } = task;
  if (screen === 'PENDING') return { route: 'GrowthMonitoringList', params: { screen, countCompleted, countPending } };
  if (fromScreen === 'LBW') return { route: 'LowBirthWeightList' };
  if (fromScreen === 'BeneficiaryListReferral') return { route: 'BeneficiaryReferralList' };
  return { category: type === 'Orphan' ? type : (SCREEN_OF_TYPE[type] ?? screen) };
}
