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

export const loadAssigned = async (): Promise<AssignedEntry[]> => (await askAsOfficer<AssignedEntry[]>(Api.MY_ASSIGNED_WORKER)) ?? [];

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

/** A beneficiary; in the list of those measured, with her last measurement. */
export interface GrowthRow {
  id: number;
  name?: string | null;
  name_native?: string | null;
  mother_name?: string | null;
  beneficiary_type: string;
  gender?: string | null;
  dob?: string | null;
  data_entered_date?: string;
  weight?: number | string;
  height?: number | string;
  /** 1 marks the worker's entry, 5 a supervisor's. */
  user_role?: number | string;
  supervisor_entry_count?: number | string;
}

const ofCentre =
  <Data>(url: string, whenAbsent: Data) =>
  async (awc_id: number | undefined): Promise<Data> =>
    dataOf(await postSealed<Data>(url, { awc_id }), whenAbsent);

export const loadGivenGrowth = ofCentre<GrowthRow[]>(Api.GET_GROUTH_MONITRING_DATA, []);

export const loadPendingGrowth = ofCentre<GrowthRow[]>(Api.GET_LIST_PENDING_GROUTH, []);

/** A worker's request that somebody may have rations and meals again. */
export interface OptionRequest {
  unique_id: number | string;
  beneficiary_id: number | string;
  beneficiary_type: string;
  beneficiary_name: string;
  husband_name?: string | null;
  mother_name?: string | null;
  request_date: string;
  /** The day of the decision. */
  activity_date?: string | null;
  rejection_reason?: string | null;
}

export type OptionRequests = Partial<Record<'REQUEST' | 'ACCEPT' | 'REJECT', OptionRequest[]>>;

export const loadOptionRequests = ofCentre<OptionRequests>(Api.SS_SNP_OPT_REQUEST_LIST, {});

/** By category: who got food on at least 25 days of this month, and who could have. */
export type NutritionCounts = Partial<Record<string, Figures<'given' | 'total'>>>;

export const loadNutritionCounts = ofCentre<NutritionCounts>(Api.DASHBOARD_COUNT_SNP, {});
