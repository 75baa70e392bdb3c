import { aspirationalDistrictOfSession } from '../core/aspirationalDistricts';
import { Api, dataOf, postSealed } from '../core/request';
import { sessionIds } from '../core/sessionIds';
import { appStore } from '../core/store/appStore';
import { questions } from '../core/timing';
import type { ListRecord } from '../storage/cache/lists';
import { upcomingSlice, type UpcomingState } from './upcomingSlice';

export type UpcomingList = keyof UpcomingState;

const ENDPOINTS = {
  expectedDeliveryData: 'UPCOMING_BENEFICIARY_LIST',
  inactiveData: 'UPCOMING_BENEFICIARY_INACTIVE_LIST',
  categoryData: 'UPCOMING_BENEFICIARY_CATEGORY_MIGRATION_LIST',
} as const;

const question = questions();

/** Fetches one of the lists into the slice. Rejects with the toast's text, and then the slice keeps what it had. */
export async function loadUpcoming(list: UpcomingList): Promise<ListRecord[]> {
  const isNews = question(list);
  const district = list === 'inactiveData' && { is_aspirational_district: (await aspirationalDistrictOfSession()) ? 1 : 0 };
  const rows = dataOf(await postSealed<ListRecord[]>(Api[ENDPOINTS[list]], { awc_id: sessionIds().awc_id, ...district })) ?? [];
  if (isNews()) appStore.dispatch(upcomingSlice.actions[list](rows));
  return rows;
}
