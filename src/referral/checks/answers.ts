import { loadReferrals, type ReferralStatus } from '../../beneficiaries';
import { appNavigation } from '../../core/navigation';
import { Api, eachFormAdds } from '../../core/request';
import type { ListRecord } from '../../storage/cache/lists';
import { today } from '../../storage/day/days';
import { useOpenedAt, useSubmit } from '../../ui/hooks';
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

/** What the back end calls a referral that these answers have begun. */
function statusAfter(answers: Answers): string {
  const appetite = answers.appetite_test;
  switch (findingOf(answers)) {
    case 'no appetite':
      return appetite === 'poor' ? 'Appetite is poor' : 'Child refused to eat the test diet';
    case 'condition':
      return appetite ? 'Appetite is good but has a medical condition/Oedema' : "Medical Condition 'Yes'";
    case 'no condition':
      return appetite ? 'Good appetite with no medical condition/Oedema: Continue SNP' : "Medical Condition 'No' - Continue SNP";
    case 'unknown':
      return 'Medical Assessment';
  }
}

/** Begins the child's referral, and gives its id. Rejects with the reply's message. */
export async function sendPrecondition(road: ReferralRoad, answers: Answers, openedAt: number): Promise<ReferralRoad['referId']> {
  const child = road.theProfileData;
  const isBegun = ({ health_status, health_update_date }: ReferralStatus) =>
    health_status?.toLowerCase() === statusAfter(answers).toLowerCase() && health_update_date?.slice(0, 10) === today();
  const lookUp = async () => (await loadReferrals(child.id)).find(isBegun);
  const fields = preconditionOf(road, answers);
  const way = eachFormAdds(openedAt, `referral of ${child.id}`);
  const referral = await sendForChild<ReferralStatus>(Api.REFERRAL_PRECONDITION_SUBMIT, child, fields, lookUp, way);
  return referral?.refer_id;
}

interface Finished extends ReferralRoad {
  answers: Answers;
}

/** Reports the answers unless the worker still has to decide. */
async function finishChecks(road: ReferralRoad, answers: Answers, openedAt: number): Promise<Finished> {
  const referId = findingOf(answers) === 'unknown' ? road.referId : await sendPrecondition(road, answers, openedAt);
  return { ...road, referId, answers };
}

/** Ends the checks of a child, and shows what follows from them. After another answer they can be ended once more. */
export function useFinishedChecks(child: ListRecord | undefined) {
  const openedAt = useOpenedAt();
  const showResult = (finished: Finished) =>
    appNavigation.navigate(finished.answers.appetite_test ? 'RefusedFood' : 'AdditionalInfoResult', finished);
  return useSubmit((road: ReferralRoad, answers: Answers) => finishChecks(road, answers, openedAt), {
    about: child?.name,
    after: showResult,
    reopens: 'onReturn',
  });
}
