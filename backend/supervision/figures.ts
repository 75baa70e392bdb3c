import type { Dayjs } from 'dayjs';
import { beneficiariesOf, type Beneficiary, type BeneficiaryType } from '../data/beneficiaries';
import { centreDay } from '../data/days';
import { measuredIn } from '../data/growth';
import { completedOn } from '../data/learning';
import { rationOn, receivedIn } from '../data/rations';

// What a centre's own dashboard and the common one both count.

export const CHILDREN: BeneficiaryType[] = ['children_0m_6m', 'children_6m_3y', 'children_3y_6y'];
export const FED: BeneficiaryType[] = ['pregnant_woman', 'lactating_mother', 'children_6m_3y', 'children_3y_6y', 'adolescent_girl'];

export const dayOf = (awcId: number, now: Dayjs) => centreDay(awcId, now.format('YYYY-MM-DD'));

/** Two activities make a day's learning. */
export const hasLearned = (awcId: number, now: Dayjs) => completedOn(awcId, now.format('YYYY-MM-DD')).size >= 2;

/** The children who come to a centre, by what they had today. */
export function childrensDay(awcId: number, now: Dayjs) {
  const children = beneficiariesOf(awcId, 'children_3y_6y');
  const { received, date } = dayOf(awcId, now);
  const had = (letter: string) => (child: Beneficiary) => received.get(child.id)?.toUpperCase().includes(letter);
  return {
    all: children.length,
    attended: children.filter(had('A')).length,
    snack: children.filter(had('M')).length,
    meal: children.filter(child => had('H')(child) || rationOn(date, child.id)?.hcm).length,
  };
}

/** The days of a month that rations and meals have covered. */
export function daysFed(month: Dayjs, { id }: Beneficiary): number {
  const { thr, hcm } = receivedIn(month, id);
  return thr + hcm;
}

/** Each child's last measurement of a month. */
export const childrenMeasuredIn = (awcId: number, month: Dayjs) =>
  measuredIn(awcId, month).filter(({ beneficiary }) => CHILDREN.includes(beneficiary.beneficiary_type));
