import dayjs, { type Dayjs } from 'dayjs';
import { Api, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { contextState, singleDispatch } from '../../core/store/contextStore';

/** 1 for the current month, 0 for the previous one, as the screens with that choice share it. */
export type Month = 0 | 1;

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

const GROWTH = {
  growthPending: Api.GROWTH_MONITORING_PENDING_LIST,
  growthMeasured: Api.GROWTH_MONITORING_COMPLETED_LIST,
} as const;

export interface Child {
  gender?: string;
  /** "YYYY-MM-DD" */
  dob?: string;
}

export interface ChildFigures {
  total: number;
  girls: number;
  boys: number;
}

export const figuresOf = (children: Child[]): ChildFigures => ({
  total: children.length,
  girls: children.filter(({ gender }) => gender === 'F').length,
  boys: children.filter(({ gender }) => gender === 'M').length,
});

export const bornInMonthOf = (day: Dayjs, children: Child[]): Child[] =>
  children.filter(({ dob }) => dob?.startsWith(day.format('YYYY-MM')));

/** The month that the list of malnourished children is about. For the previous month the back end says which it took. */
export function reportDateOf(month: Month, filter?: { month: number; year: number }, today = dayjs()): string {
  const previous = filter ? dayjs(new Date(filter.year, filter.month - 1)) : today.subtract(1, 'month');
  return (month === 1 ? today : previous).format('MMMM YYYY');
}

/** What the back end answers about the centre, or undefined when it fails. */
async function ask(url: string, payload?: object): Promise<any> {
  const { error, data } = await postSealed(url, { awc_id: sessionIds().awc_id, ...payload });
  return error ? undefined : (data.data ?? []);
}

const rowsIn = (list: unknown): Child[] => (Array.isArray(list) ? list : []);

/** The other counts of the record stay, also those that came in while this one was under way. */
export const keepCount = (name: keyof typeof GROWTH | keyof typeof MALNOURISHED, count: number) =>
  singleDispatch.setDashboardCountData({ ...contextState().dashboardCountData, [name]: `${count}` });

export const countGrowth = async (name: keyof typeof GROWTH): Promise<number> => rowsIn(await ask(GROWTH[name])).length;

export async function countMalnourished(name: keyof typeof MALNOURISHED, month: Month) {
  const { url, list } = MALNOURISHED[name][month];
  const answer = await ask(url, { project_id: sessionIds().project_id });
  return { total: rowsIn(answer?.[list]).length, reportDate: answer && reportDateOf(month, answer.filter) };
}

export async function lowBirthWeights(): Promise<ChildFigures | undefined> {
  const children = await ask(Api.LBW_LIST);
  return children && figuresOf(rowsIn(children));
}

export async function newborns(): Promise<ChildFigures | undefined> {
  const children = await ask(Api.LBW_CHILD_COUNT, { beneficiary_type: 'children_0m_6m' });
  return children && figuresOf(bornInMonthOf(dayjs(), rowsIn(children)));
}
