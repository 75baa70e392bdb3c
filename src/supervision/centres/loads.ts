import { Api, dataOf, postSealed } from '../../core/request';
import { sectorIds } from '../charge';
import type { Figure } from '../kit';
import { askAsOfficer } from '../requests';
import type { AssignedEntry } from './entry';

// Each of these rejects with the text of its failure.

export async function loadCentresThatLearned(): Promise<unknown[]> {
  const reply = await postSealed<{ video_completed_awc?: unknown[] }>(Api.SS_ECCE_ACTIVITY_STATUS, sectorIds());
  return dataOf(reply)?.video_completed_awc ?? [];
}

export const loadAssigned = async (): Promise<AssignedEntry[]> =>
  (await askAsOfficer<AssignedEntry[]>(Api.MY_ASSIGNED_WORKER)) ?? [];

type Figures<Name extends string> = Partial<Record<Name, Figure>>;

export interface WorkerDashboard {
  countData?: Figures<'homeVisitSsCompletedCount' | 'homeVisitSsDueCount' | 'samChildrenCount' | 'underweightChildrenCount'>;
  dailyTracking?: {
    Attendance?: Figures<'present' | 'total'>;
    MorningSnack?: Figures<'Given' | 'total'>;
    Activity?: Figures<'completed' | 'Total'>;
    THRHCM?: Figures<'THR' | 'HCM'>;
  };
}

export const loadWorkerDashboard = ({ zone_id, project_id }: Partial<AssignedEntry>) =>
  askAsOfficer<WorkerDashboard>(Api.SS_GET_DASHBOARD_DATA, { worker_id: zone_id, project_id });

export interface GrowthRow {
  /** 5 marks a supervisor's entry. */
  user_role?: number | string;
  [field: string]: any;
}

const ofCentre =
  <Data>(url: string, whenAbsent: Data) =>
  async (awc_id: number | undefined): Promise<Data> =>
    dataOf(await postSealed<Data>(url, { awc_id }), whenAbsent);

export const loadGivenGrowth = ofCentre<GrowthRow[]>(Api.GET_GROUTH_MONITRING_DATA, []);

export const loadPendingGrowth = ofCentre<GrowthRow[]>(Api.GET_LIST_PENDING_GROUTH, []);

export const loadOptionRequests = ofCentre<Partial<Record<'REQUEST' | 'ACCEPT' | 'REJECT', Record<string, any>[]>>>(
  Api.SS_SNP_OPT_REQUEST_LIST,
  {},
);

/** By category: who got food on at least 25 days of this month, and who could have. */
export type NutritionCounts = Partial<Record<string, Figures<'given' | 'total'>>>;

export const loadNutritionCounts = ofCentre<NutritionCounts>(Api.DASHBOARD_COUNT_SNP, {});
