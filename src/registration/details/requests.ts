import { Api, dataOf, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import type { ListRecord } from '../../storage/cache/lists';
import type { FormValues } from '../../ui/forms';
import { lastingOf, type NutritionDayRecord } from './dayRecord';

/** Empty while the day has no record. The back end says what is missing from the question. */
export const fetchDayRecord = async (day: object): Promise<NutritionDayRecord> =>
  dataOf(await postSealed<NutritionDayRecord>(Api.GET_BENEFICIARY, day)) ?? {};

const LASTING_ENDPOINTS: Partial<Record<string, string>> = {
  children_0m_6m: Api.GET_NUTRITIONAL_DETAILS_CHILDRENS,
  children_6m_3y: Api.GET_NUTRITIONAL_DETAILS_CHILDRENS,
  adolescent_girl: Api.GET_NUTRITIONAL_DETAILS_ADOLESCENT,
};

export async function fetchLasting({ id, beneficiary_type = '' }: ListRecord): Promise<FormValues> {
  const endpoint = LASTING_ENDPOINTS[beneficiary_type];
  if (!endpoint) return {};
  const body = { awc_id: sessionIds().awc_id, beneficiary_type, beneficiary_id: id };
  return lastingOf(dataOf(await postSealed<FormValues>(endpoint, body)) ?? {});
}

/** Gives the id of the day's record. */
export const saveSection = async (values: FormValues): Promise<NutritionDayRecord['id']> =>
  dataOf(await postSealed<NutritionDayRecord>(Api.SAVE_BENEFICIARY, { ...values, ...sessionIds() }))?.id;
