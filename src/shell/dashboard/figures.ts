import dayjs, { type Dayjs } from 'dayjs';
import { Api, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';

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

const rowsIn = (list: unknown): Child[] => (Array.isArray(list) ? list : []);

/** What the back end answers about the centre, or undefined when it fails. */
async function ask(url: string, payload?: object): Promise<Child[] | undefined> {
  const { error, data } = await postSealed(url, { awc_id: sessionIds().awc_id, ...payload });
  return error ? undefined : rowsIn(data.data);
}

export async function lowBirthWeights(): Promise<ChildFigures | undefined> {
  const children = await ask(Api.LBW_LIST);
  return children && figuresOf(children);
}

export async function newborns(): Promise<ChildFigures | undefined> {
  const children = await ask(Api.LBW_CHILD_COUNT, { beneficiary_type: 'children_0m_6m' });
  return children && figuresOf(bornInMonthOf(dayjs(), children));
}
