import { Api, dataOf, firstCounts, ONE_AT_MOST, postSave, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { loadVisitList, refreshVisitCount } from '../visits';
import type { Answers, HomeVisitQuestion } from './questionTree';

export interface CounsellingVideo {
  caption?: string;
  links?: Partial<Record<'en' | 'hi', string>> | null;
}

/** What the service gives for the visits of one stage. */
export interface HomeVisitQuestionSet {
  remarks?: string;
  instructions?: { id: number | string; title: string }[];
  videos?: CounsellingVideo[];
  questions?: HomeVisitQuestion[];
}

const STAGE_TITLES: Partial<Record<string, string>> = {
  PW_4_6M: '4th - 6th month of pregnancy',
  PW_7_9M: '7th - 9th month of pregnancy',
  BIRTH_DAY: 'Date of Delivery',
  BIRTH_W1: '1st Week  of Birth',
  BIRTH_8_30D: '2nd to 4th Week of Birth',
  BIRTH_1_5M: 'Age Between 1st to 5th Month of Birth',
  BIRTH_6_8M: 'Age Between 6th to 8th Month of Birth',
  BIRTH_9_24M: 'Age Between 9th to 24th Month of Birth',
};

export const stageTitleOf = (stage = ''): string => STAGE_TITLES[stage] ?? '';

export const loadQuestionSet = async (visit_number: number): Promise<HomeVisitQuestionSet> =>
  dataOf(await postSealed<HomeVisitQuestionSet>(Api.GET_HV_QUESTIONS, { visit_number })) ?? {};

/** Completes the visit. Rejects with the text to show. */
export async function saveAnswers(txn_id: string, answers: Answers): Promise<void> {
  const isCompleted = async () => (await loadVisitList('completed')).some(visit => visit.txn_id === txn_id);
  const body = { awc_id: sessionIds().awc_id, txn_id, answers };
  dataOf(await postSave(Api.HOMEVISIT_SAVE_ANSWERS, body, isCompleted, firstCounts(`home visit ${txn_id}`, ONE_AT_MOST, answers)));
  // Who has left meanwhile is back at the lists already, which trust their counts.
  refreshVisitCount('completed');
}
