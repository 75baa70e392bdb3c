/*
 * Turns the back end's lists of children into totals by gender. `childrenAt` fetches a list,
 * `bornInMonthOf` narrows it for newborns, and `figuresOf` counts what is left.
 */
import dayjs, { type Dayjs } from 'dayjs';
import { Api, dataOf, postSealed } from '../../core/request';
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

/**
 * Compares text, not dates: a day in July 2026 gives the prefix "2026-07". A child without `dob`
 * drops out.
 */
export const bornInMonthOf = (day: Dayjs, children: Child[]): Child[] =>
  children.filter(({ dob }) => dob?.startsWith(day.format('YYYY-MM')));

async function childrenAt(url: string, payload?: object): Promise<Child[]> {
  const list = dataOf<unknown>(await postSealed(url, { awc_id: sessionIds().awc_id, ...payload }), []);
  // A reply that holds no list counts as no children.
  return Array.isArray(list) ? list : [];
}

export const lowBirthWeights = async (): Promise<ChildFigures> => figuresOf(await childrenAt(Api.LBW_LIST));

export const newborns = async (): Promise<ChildFigures> =>
  figuresOf(bornInMonthOf(dayjs(), await childrenAt(Api.LBW_CHILD_COUNT, { beneficiary_type: 'children_0m_6m' })));
