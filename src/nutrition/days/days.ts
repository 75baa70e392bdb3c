import { Api, dataOf, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { today } from '../../storage/day/days';

/** A beneficiary with the days of take-home ration that she has had, and is still due. */
export interface ThrDaysListItem {
  id: number;
  name: string;
  beneficiary_type: string;
  gender?: string;
  given?: number | null;
  pending?: number | null;
  awc_id: number;
  aww_id: number;
}

/** They travel from the lists to the entry and back. */
export interface ListCounts {
  countCompleted?: number;
  countPending?: number;
}

export const fetchDaysList = async (url: string): Promise<ThrDaysListItem[] | null> =>
  dataOf(await postSealed<ThrDaysListItem[] | undefined>(url, { awc_id: sessionIds().awc_id })) ?? null;

export function daysFault(digits: string): string | undefined {
  if (Number(digits) > 25) return 'No. of Days cannot be more than 25';
  return Number(digits) === 0 ? 'No. of Days cannot be 0' : undefined;
}

/** The days are one answer of her growth and nutritional details; the others stay empty. */
export async function saveDays({ id, beneficiary_type, awc_id, aww_id }: ThrDaysListItem, provided_thr_days: string): Promise<void> {
  const { state_id, district_id, project_id, sector_id } = sessionIds();
  const body = {
    are_you_provided_with: '',
    beneficiary_id: id,
    beneficiary_type,
    date: today(),
    form: '1',
    hb_test_date: '',
    health_service_allopath: '',
    health_service_availing: '',
    health_service_ayush: '',
    health_service_homeopath: '',
    height_capture_date: '',
    id: '',
    provided_thr: '1',
    provided_thr_days,
    weight_capture_date: '',
    ...{ awc_id, aww_id, state_id, district_id, project_id, sector_id },
  };
  dataOf(await postSealed(Api.SAVE_BENEFICIARY, body));
}
