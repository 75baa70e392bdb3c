import dayjs from 'dayjs';
import { Api, dataOf, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { dayValue } from '../../core/store/dayValue';
import { questions } from '../../core/timing';
import type { ListRecord } from '../../storage/cache/lists';

/** 1 for the current month, 0 for the previous one. */
export type Month = 0 | 1;

const GROWTH = {
  growthPending: Api.GROWTH_MONITORING_PENDING_LIST,
  growthMeasured: Api.GROWTH_MONITORING_COMPLETED_LIST,
} as const;
type GrowthList = keyof typeof GROWTH;

/** By month: where a list is asked for, and its name in the reply. */
const MALNOURISHED = {
  sam: [
    { url: Api.SAM_CHILDREN_LIST, list: 'result' },
    { url: Api.CURRENT_MONTH_SAM_LIST, list: 'sam' },
  ],
  underWeight: [
    { url: Api.UNDERWEIGHT_CHILDREN_LIST, list: 'result' },
    { url: Api.CURRENT_MONTH_SAM_LIST, list: 'underweight' },
  ],
} as const;
type MalnourishedList = keyof typeof MALNOURISHED;

export interface SamUnderweightRow extends ListRecord {
  beneficiary_name?: string;
  data_entered_date?: string | null;
}

interface Filter {
  month: number;
  year: number;
}

/** The month that a list of malnourished children is about. For the previous month the back end says which it took. */
export function reportDateOf(month: Month, filter?: Filter, today = dayjs()): string {
  const previous = filter ? dayjs(new Date(filter.year, filter.month - 1)) : today.subtract(1, 'month');
  return (month === 1 ? today : previous).format('MMMM YYYY');
}

/** A reply without its list is not an empty list. */
const listIn = <Row>(list: Row[] | null | undefined) => (Array.isArray(list) ? list : null);

type CountedList = GrowthList | MalnourishedList;

const counts = dayValue<Partial<Record<CountedList, number | null>>>({});

/** How many rows the list had when anybody last loaded it; null when that failed. */
export const useListCount = (name: CountedList) => counts.useValue()[name];

/** The other counts stay, also those that came in while this one was under way. */
const keepCount = (name: CountedList, count: number | null): void => counts.set({ ...counts.get(), [name]: count });

const question = questions();

/** Also keeps the list's count. */
export async function loadGrowthList(name: GrowthList): Promise<ListRecord[] | null> {
  const isNews = question(name);
  const reply = await postSealed<ListRecord[]>(GROWTH[name], { awc_id: sessionIds().awc_id });
  const rows = listIn(reply.data.data);
  if (isNews()) keepCount(name, reply.error ? null : (rows?.length ?? 0));
  dataOf(reply);
  return rows;
}

export async function loadMalnourished(name: MalnourishedList, month: Month) {
  const { url, list } = MALNOURISHED[name][month];
  const { awc_id, project_id } = sessionIds();
  type Answer = Partial<Record<typeof list, SamUnderweightRow[]>> & { filter?: Filter };
  const answer = dataOf(await postSealed<Answer | null>(url, { awc_id, project_id }));
  return { rows: listIn(answer?.[list]), reportDate: reportDateOf(month, answer?.filter) };
}

/** For whoever knows that the reply is still about the chosen month. */
export const keepMalnourishedCount: (name: MalnourishedList, count: number | null) => void = keepCount;
