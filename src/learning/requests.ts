import type { FilteredResponse } from '../core/envelope';
import { currentLanguage } from '../core/i18n';
import { Api, dataOf, errorOf, errorText, postSave, postSealed } from '../core/request';
import { sessionIds } from '../core/sessionIds';
import { appStore } from '../core/store/appStore';
import { questions } from '../core/timing';
import { today } from '../storage/day/days';
import { getEccsLanguage } from './ecceRules';
import {
  completeActivity,
  ecceMonthly,
  setEcceActivityListRedux,
  type EcceActivity,
  type EcceActivityList,
  type EcceMonthlySummary,
} from './ecceSlice';

/** The learning service gives its reason for a 400 inside the reply's data. */
export function ecceErrorText(reply: FilteredResponse): string {
  const hasErrors = Object.keys(reply.errors ?? {}).length > 0;
  return (!hasErrors && Number(reply.data.status_code) === 400 && reply.data.data?.message) || errorText(reply);
}

function answerIn<Data>(reply: FilteredResponse<Data>): Data {
  if (reply.error) throw errorOf(reply, ecceErrorText(reply));
  return dataOf(reply);
}

const ask = async <Data>(url: string, body: object, { inBackground = false } = {}): Promise<Data> =>
  answerIn(await postSealed<Data>(url, body, { inBackground }));

const language = () => getEccsLanguage(currentLanguage());

const question = questions();

/** Today's activities, which are also kept for the tracker and the voice-over. */
export async function loadActivityList({ inBackground = false } = {}): Promise<Partial<EcceActivityList>> {
  const isNews = question('activities');
  const { state_id, district_id, project_id, sector_id, awc_id } = sessionIds();
  const body = { state_id, district_id, project_id, sector_id, awc_id, language: language() };
  const list = await ask<EcceActivityList | null>(Api.ECCE_ZOVORAD_ACTIVITY_LIST_V1, body, { inBackground });
  if (list && isNews()) appStore.dispatch(setEcceActivityListRedux(list));
  return list ?? {};
}

async function loadMonth(): Promise<void> {
  const isNews = question('month');
  const month = await ask<EcceMonthlySummary | null>(Api.ECCE_MONTHLY_LIST, { awc_id: sessionIds().awc_id }, { inBackground: true });
  if (month && isNews()) appStore.dispatch(ecceMonthly(month));
}

/** The month's learning and today's activities; what can't be had leaves what is there. */
export async function loadLearning(tell: (fault: unknown) => void): Promise<void> {
  if (sessionIds().awc_id === null) return;
  await Promise.all([loadMonth().catch(tell), loadActivityList({ inBackground: true }).catch(tell)]);
}

function updateOf(activity: string) {
  const { awc_id, aww_id } = sessionIds();
  return { awc_id, activity, updated_by: aww_id, date: today() };
}

export const reportVoiceOver = async (): Promise<unknown> => answerIn(await postSave(Api.ECCE_ACTIVITY_UPDATE, updateOf('audio')));

/** To the service only an online video makes a "video activity". */
export async function reportActivity(key: string, isOnlineVideo: boolean): Promise<void> {
  const body = { ...updateOf(key), is_video_activity: Number(isOnlineVideo) };
  const isComplete = async () =>
    (await loadActivityList()).activities?.some(one => one.act_key === key && Number(one.act_is_completed) >= 1) ?? false;
  answerIn(await postSave(Api.ECCE_ACTIVITY_UPDATE_V2, body, isComplete));
  appStore.dispatch(completeActivity(key));
}

interface OfficersActivities {
  date?: string;
  /** From 1 for Monday to 7. */
  week_day?: number | string;
  activities?: EcceActivity[];
}

/** Though it is for officers, this endpoint speaks the main envelope. */
export async function loadOfficersActivities(): Promise<OfficersActivities> {
  const reply = await postSealed<OfficersActivities>(Api.SS_ECCE_ACTIVITIES_LIST, { language: language() });
  const { messages } = reply.data as { messages?: string | string[] };
  if (reply.error) throw new Error([messages ?? []].flat().join('\n') || errorText(reply));
  return dataOf(reply) ?? {};
}
