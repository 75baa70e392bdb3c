import type { AadhaarHolder, CheckResults } from '../../draft';

export type MobileCounts = CheckResults['mobile_check'];
export type AadhaarCounts = NonNullable<CheckResults['aadhaar_check']>['data'];

/** A count that the reply lacks compares with nothing. */
const countOf = (count: number | string | null | undefined): number => Number(count ?? NaN);

export const isMother = (holder: AadhaarHolder | null | undefined): boolean =>
  holder?.beneficiary_type === 'lactating_mother' || holder?.beneficiary_type === 'pregnant_woman';

/** A mobile number serves four beneficiaries. A lactating mother brings her children along. */
export const mobileHasRoom = (type: string, counts: MobileCounts, no_of_child = 0): boolean =>
  countOf(counts?.count) + (type === 'lactating_mother' ? no_of_child : 0) < 4;

/** An Aadhaar number serves its holder and three of her dependants. */
export function aadhaarHasRoom(type: string, counts: AadhaarCounts, no_of_child = 0): boolean {
  const self = countOf(counts?.count?.self);
  const dependent = countOf(counts?.count?.dependent);
  switch (type) {
    case 'pregnant_woman':
    case 'adolescent_girl':
      return self === 0;
    case 'lactating_mother':
      return self === 0 && dependent + no_of_child <= 3;
    case 'children_6m_3y':
    case 'children_3y_6y':
      return dependent < 3;
    case 'children_0m_6m':
      return (dependent || 0) + (self || 0) < 4 && (!self || (self === 1 && isMother(counts?.self_details)));
    default:
      return false;
  }
}
