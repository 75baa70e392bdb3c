import { NON_AADHAAR } from '../../../core/constants/beneficiaryLists';
import type { RegistrationDraft } from '../../draft';

/** Any count that the table doesn't hold, also one that comes as text, allows one child. */
const allowance = (byCount: number[]) => (count: unknown) => (typeof count === 'number' ? byCount[count] : undefined) ?? 1;

/** By the dependants already on the mother's Aadhaar number. */
const getAllowedChildAadhaar = allowance([3, 2, 1, 0, 0]);

/** By the beneficiaries already on her mobile number. */
const getAllowedChildMobile = allowance([3, 2, 1, 0, 1]);

/** How many children can be registered with a new mother. */
export const childrenLimitOf = ({ registration_mode, aadhaar_check, mobile_check, no_of_child }: RegistrationDraft): number =>
  Math.min(
    registration_mode === NON_AADHAAR ? Infinity : getAllowedChildAadhaar(aadhaar_check?.data?.count?.dependent),
    getAllowedChildMobile(mobile_check?.count),
    no_of_child || 1,
  );

export const getDeliveryType = (children = 1): string => ({ 2: 'twins', 3: 'triplet' })[children] ?? 'single_birth';
