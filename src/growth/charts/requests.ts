import { Api, dataOf, postSealed } from '../../core/request';
import type { ListRecord } from '../../storage/cache/lists';
import type { GrowthHistoryRow } from './history';

/** A child's measurements of the last months. */
export const loadHistory = async ({ id, beneficiary_type, dob }: ListRecord): Promise<GrowthHistoryRow[]> =>
  dataOf(await postSealed<GrowthHistoryRow[]>(Api.GROWTH_HISTORY, { beneficiary_id: id, beneficiary_type, dob }));
