import { Api, dataOf, holds, nextCorrects, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import type { ListRecord } from '../../storage/cache/lists';
import { savePerson } from '../../storage/cache/savePerson';
import { isEmpty, type FormValues } from '../../ui/forms';
import { lastingOf, type Day, type NutritionDayRecord } from './dayRecord';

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
export async function saveSection(
  beneficiary: ListRecord,
  day: Day,
  values: NutritionDayRecord,
  asOf: number,
): Promise<NutritionDayRecord['id']> {
  const body = { ...values, ...sessionIds() };
  const entered = Object.fromEntries(Object.entries(values).filter(([name, value]) => name !== 'id' && !isEmpty(value)));
  const findRecord = async () => {
    const record = await fetchDayRecord(day);
    return record.id && holds(record, entered) ? record : undefined;
  };
  const { beneficiary_type } = day;
  const person = { beneficiary_type, id: beneficiary.id };
  // Without its id they would begin a second record, and ration days would add up.
  const over = ({ id }: NutritionDayRecord) => ({ url: Api.SAVE_BENEFICIARY, payload: { ...body, id } });
  const way = nextCorrects(`details ${beneficiary.id} ${day.date}`, over, asOf);
  return dataOf(await savePerson<NutritionDayRecord, NutritionDayRecord>(person, Api.SAVE_BENEFICIARY, body, findRecord, way))?.id;
}
