import type { FamilyHeadRecord } from '../storage/families/families';

/** A family is recorded from its mother; where she has died, from the father, and else from a guardian. */
export type HeadKind = 'Mother' | 'Father' | 'Guardian';

/** Somebody whom the back end knows, and offers as a head or a member. */
export interface FamilySurveyCandidate {
  id: number;
  name: string;
  aadhar_number?: string | null;
  dob?: string | null;
  /** Where there is no `dob`. */
  yob?: string | number | null;
  beneficiary_type?: string;
  gender?: string | null;
  religion?: string | null;
  /** Has a family already. */
  added?: boolean;
}

export const genderText = (gender: unknown): string => (gender === 'M' || String(gender) === '1' ? 'Male' : 'Female');

/** A family that the back end hasn't counted yet is counted as it would. */
export const memberCount = ({ member_count, members }: FamilyHeadRecord): number =>
  member_count ?? 1 + members.filter(member => !member.isDeleted).length;
