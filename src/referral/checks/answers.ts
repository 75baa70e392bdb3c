import { appNavigation } from '../../core/navigation';
import { Api } from '../../core/request';
import { sendForChild, type ReferralRoad } from '../road';

/** What the worker has found, in the words of the wire. What wasn't asked is missing. */
export interface Answers {
  appetite_test?: 'good' | 'poor' | 'refused';
  medical_condition?: 'Yes' | 'No' | 'Not Known';
  oedema?: 'Yes' | 'No';
}

export type Finding = 'no appetite' | 'condition' | 'no condition' | 'unknown';

/** Oedema means a referral, whatever else is known. */
export function findingOf({ appetite_test, medical_condition, oedema }: Answers): Finding {
  if (appetite_test === 'poor' || appetite_test === 'refused') return 'no appetite';
  if (oedema === 'Yes' || medical_condition === 'Yes') return 'condition';
  return medical_condition === 'No' ? 'no condition' : 'unknown';
}

/** An unknown condition is reported only as a referral for a medical assessment. */
export function preconditionOf({ health_condition, health_condition_date }: ReferralRoad, answers: Answers) {
  const medical_assessment = findingOf(answers) === 'unknown' ? 'Medical Assessment' : undefined;
  const fields = { health_condition, health_condition_date, ...answers, medical_assessment };
  return Object.fromEntries(Object.entries(fields).filter(([, value]) => value));
}

/** Begins the child's referral, and gives its id. Rejects with the reply's message. */
export const sendPrecondition = async (road: ReferralRoad, answers: Answers) =>
  (await sendForChild<{ refer_id: number }>(Api.REFERRAL_PRECONDITION_SUBMIT, road.theProfileData, preconditionOf(road, answers)))
    ?.refer_id;

/** Reports the answers unless the worker still has to decide, and shows what follows from them. */
export async function finishChecks(road: ReferralRoad, answers: Answers, isInFront: () => boolean): Promise<void> {
  const referId = findingOf(answers) === 'unknown' ? road.referId : await sendPrecondition(road, answers);
  if (isInFront()) appNavigation.navigate(answers.appetite_test ? 'RefusedFood' : 'AdditionalInfoResult', { ...road, referId, answers });
}
