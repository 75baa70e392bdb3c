import type { AadhaarHolder, CheckResults, RegistrationDraft } from '../../draft';

export type MobileCounts = CheckResults['mobile_check'];
export type AadhaarCounts = NonNullable<CheckResults['aadhaar_check']>['data'];

/** A count that the reply lacks compares with nothing. */
const knownCount = (count: number | string | null | undefined): number => Number(count ?? NaN);

export const isMother = (holder: AadhaarHolder | null | undefined): boolean =>
  holder?.beneficiary_type === 'lactating_mother' || holder?.beneficiary_type === 'pregnant_woman';

/** A newborn on the Aadhaar of a mother who isn't registered yet. */
export const bringsMother = ({ beneficiary_type: type, aadhaar_flag, aadhaar_check }: RegistrationDraft): boolean =>
  type === 'children_0m_6m' && !isMother(aadhaar_check?.data?.self_details) && aadhaar_flag !== 'F' && aadhaar_flag !== 'G';

/** The newborns whom the form registers together with their mother. Each takes a place on her numbers beside her own. */
export function childrenWithMother(draft: RegistrationDraft): number {
  if (draft.beneficiary_type === 'lactating_mother') return Number(draft.no_of_child ?? 0);
  return bringsMother(draft) ? 1 : 0;
}

/** A mobile number serves four beneficiaries. */
export const mobileHasRoom = (counts: MobileCounts, withMother: number): boolean => knownCount(counts?.count) + withMother < 4;

/** An Aadhaar number serves its holder and three of her dependants. */
export function aadhaarHasRoom(type: string, counts: AadhaarCounts, withMother = 0): boolean {
  const self = knownCount(counts?.count?.self);
  const dependent = knownCount(counts?.count?.dependent);
  switch (type) {
    case 'pregnant_woman':
    case 'adolescent_girl':
      return self === 0;
    case 'lactating_mother':
      return self === 0 && dependent + withMother <= 3;
    case 'children_6m_3y':
    case 'children_3y_6y':
      return dependent < 3;
    case 'children_0m_6m':
      return (dependent || 0) + (self || 0) + withMother < 4 && (!self || (self === 1 && isMother(counts?.self_details)));
    default:
      return false;
  }
}
