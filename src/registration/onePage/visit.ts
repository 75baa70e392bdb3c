import { BeneficiaryType } from '../../core/constants/beneficiaryLists';
import type { ListRecord } from '../../storage/cache/lists';

/** What one opening of a category's form is about. */
export interface Visit {
  type: BeneficiaryType;
  /** "migration" registers the newborn of a woman who has just delivered, from a record prepared for it. */
  mode: 'add' | 'edit' | 'migration';
  record?: ListRecord;
}

export function visitOf(type: BeneficiaryType, record?: ListRecord, fromMigrationScreen?: boolean): Visit {
  if (fromMigrationScreen && type === 'children_0m_6m') return { type, mode: 'migration', record };
  return { type, mode: record?.id ? 'edit' : 'add', record };
}

/** What the Aadhaar service has confirmed can't be changed any more. */
export const isVerified = ({ record }: Visit): boolean => record?.aadhar_verified === 'verified_success';
