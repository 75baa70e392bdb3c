import { Api, onceForAll } from '../../../core/request';
import { contextState } from '../../../core/store/contextStore';
import { sessionValue } from '../../../core/store/sharedValue';
import { scheduleChanged, userId } from '../../charge';
import { askSupervision, saveForSupervision } from '../../requests';

export interface Observation {
  points_of_observation: string;
  summary?: { _id: string; name: string }[];
}

export interface Action {
  id: string | number;
  status: string;
}

export interface Problem {
  _id: string;
  id: string | number;
  name: string;
  /** Both are set once the supervisor has paired the problem with an action. */
  answer?: Action;
  value?: boolean;
}

export interface Improvement extends Observation {
  problem?: Problem[];
  action?: Action[];
}

/** It goes back whole, with whatever else the server has put into it. */
export interface Debrief {
  positiveResponseData?: Observation[];
  roomForImprovement?: Improvement[];
}

/** A problem has one action at most: a second takes the place of the first. */
export const withPair = (debrief: Debrief, place: number, problem: Problem, action: Action): Debrief => ({
  ...debrief,
  roomForImprovement: debrief.roomForImprovement?.map((item, at) =>
    at === place
      ? { ...item, problem: item.problem?.map(one => (one._id === problem._id ? { ...one, answer: action, value: true } : one)) }
      : item,
  ),
});

export const hasPair = ({ problem }: Improvement): boolean => problem?.some(({ answer, value }) => answer && value === true) ?? false;

export const areProblemsComplete = ({ roomForImprovement }: Debrief): boolean => roomForImprovement?.every(hasPair) ?? false;

/** Only this request names all of the officer's roles. */
export const getDebriefData = async (visit_id: string | number): Promise<Debrief> =>
  (await askSupervision<Debrief>(Api.GET_DATA_FOR_DEBRIEF, { visit_id, user_id: userId(), role: contextState().userRole })) ?? {};

/** The meetings whose debrief has been saved since the officer signed in: a schedule that was asked for before still offers them. */
export const debriefed = sessionValue<readonly string[]>([]);

/** A meeting is debriefed once. */
export async function saveDebrief(visit_id: string | number, debrief: Debrief): Promise<void> {
  const body = { visit_id, debriefed_data: [debrief], user_id: userId(), role: contextState().currentUserRole };
  await saveForSupervision(Api.SAVE_DEBRIEF_DATA, body, undefined, onceForAll(`debrief ${visit_id}`));
  scheduleChanged();
  debriefed.set([...debriefed.get(), String(visit_id)]);
}

/** The calendar day in UTC, in which the server keeps a meeting's day at midnight. */
export function meetingDay(meetingDate: string | number | undefined): string {
  const date = new Date(meetingDate ?? '');
  return Number.isNaN(date.getTime()) ? '' : date.toISOString().slice(0, 10).split('-').reverse().join('/');
}
