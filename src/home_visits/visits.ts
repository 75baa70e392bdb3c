import { Api, dataOf, postSealed } from '../core/request';
import { sessionIds } from '../core/sessionIds';
import { dayValue } from '../core/store/dayValue';
import { questions } from '../core/timing';

export type VisitListType = 'due' | 'completed' | 'missed';

/** One visit. A beneficiary has one for each stage, so only `id` tells rows apart. */
export interface HomeVisitListRow {
  id: number;
  txn_id: string;
  beneficiary_id: number;
  beneficiary_name?: string | null;
  beneficiary_type: string;
  husband_name?: string | null;
  mother_name?: string | null;
  /** The stage's key. */
  hv_identifier: string;
  visit_number: number;
  /** ISO dates, with or without a time. */
  visit_start_date?: string | null;
  visit_end_date?: string | null;
  actual_visit_date?: string | null;
  hv_start_date?: string;
  hv_end_date?: string;
}

const LISTS = {
  due: Api.HOMEVISIT_DUE_LIST,
  completed: Api.HOMEVISIT_COMPLETED_LIST,
  missed: Api.HOMEVISIT_MISSED_LIST,
} as const;

const counts = dayValue({ due: 0, completed: 0, missed: 0 });

/** How many rows the list had when anybody last loaded it. */
export const useVisitCount = (type: VisitListType): number => counts.useValue()[type];

export const keepVisitCount = (type: VisitListType, count: number): void => counts.set({ ...counts.get(), [type]: count });

const question = questions();

/** Loads a list and stores its count, whether or not the screen that asked is still there. Rejects with the text to show. */
export async function loadVisitList(type: VisitListType): Promise<HomeVisitListRow[]> {
  const isNews = question(type);
  const data = dataOf<unknown>(await postSealed(LISTS[type], { awc_id: sessionIds().awc_id, type }));
  const rows = Array.isArray(data) ? data : [];
  if (isNews()) keepVisitCount(type, rows.length);
  return rows;
}

/** A count that can't be had keeps its number. */
export const refreshVisitCount = (type: VisitListType): void => void loadVisitList(type).catch(() => undefined);
