import { isWomanType } from '../../core/constants/beneficiaryLists';
import type { ListRecord } from '../../storage/cache/lists';

export const CHILDREN = ['children_0m_6m', 'children_6m_3y', 'children_3y_6y'];

/** Whose Aadhaar a record carries. `children` are the categories for whom a parent proves the identity. */
export function aadhaarHolder({ beneficiary_type: type = '', aadhar_flag }: ListRecord, children: readonly string[] = CHILDREN) {
  if (children.includes(type)) return aadhar_flag === 'S' ? 'child' : 'parent';
  return isWomanType(type) ? 'herself' : undefined;
}

export type StepAfterInstructions = 'ekyc' | 'parentAadhaar' | 'face' | 'none';

/** A child can't pass an eKYC: where its record has its own Aadhaar, a parent's is asked for first. */
export function stepAfterInstructions(record: ListRecord, isOnline: boolean, children?: readonly string[]): StepAfterInstructions {
  const { ekyc_status, is_profile_self_photo, face_verified } = record;
  if (ekyc_status === 'N' && isOnline) return aadhaarHolder(record, children) === 'child' ? 'parentAadhaar' : 'ekyc';
  return ekyc_status === 'Y' && is_profile_self_photo === 'Y' && face_verified === '2' ? 'face' : 'none';
}
