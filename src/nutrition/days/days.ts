import { Api, dataOf, firstCounts, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { savePerson } from '../../storage/cache/savePerson';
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
  /** When these figures were asked for. */
  asOf: number;
}

export async function fetchDaysList(url: string): Promise<ThrDaysListItem[] | null> {
  const asOf = Date.now();
  const rows = dataOf(await postSealed<Omit<ThrDaysListItem, 'asOf'>[] | undefined>(url, { awc_id: sessionIds().awc_id }));
  return rows?.map(row => ({ ...row, asOf })) ?? null;
}

export function daysFault(digits: string): string | undefined {
  if (Number(digits) > 25) return 'No. of Days cannot be more than 25';
  return Number(digits) === 0 ? 'No. of Days cannot be 0' : undefined;
}

/** How many days she has had by now. */
async function fetchGiven({ id }: ThrDaysListItem): Promise<number> {
  const { awc_id } = sessionIds();
  const lists = await Promise.all(
    [Api.THR_PENDING_LIST, Api.THR_COMPLETED_LIST].map(async url => dataOf(await postSealed<ThrDaysListItem[]>(url, { awc_id }), [])),
  );
  return Number(lists.flat().find(row => row.id === id)?.given ?? 0);
}

/**
 * The days are one answer of her growth and nutritional details; the others stay empty. They come on top of those that she
 * has had, and nothing takes them back.
 */
export async function saveDays(row: ThrDaysListItem, provided_thr_days: string): Promise<void> {
  const { id, beneficiary_type, awc_id, aww_id, given, asOf } = row;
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
  const hasArrived = async () => (await fetchGiven(row)) === Number(given ?? 0) + Number(provided_thr_days);
  dataOf(await savePerson(row, Api.SAVE_BENEFICIARY, body, hasArrived, firstCounts(`ration days ${id}`, asOf)));
}
