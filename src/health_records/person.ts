import dayjs from 'dayjs';
import type { BeneficiaryListItem } from '../beneficiaries';

const CHILD_TYPES = ['children_0m_6m', 'children_6m_3y', 'children_3y_6y'];

export const isChild = ({ beneficiary_type = '' }: BeneficiaryListItem): boolean => CHILD_TYPES.includes(beneficiary_type);

/** A child without any flag counts as such too. A woman or a girl always goes on her own number. */
export const isOnParentsAadhaar = (record: BeneficiaryListItem): boolean => isChild(record) && record.aadhar_flag !== 'S';

/** A lactating mother's record may carry her infant's gender. */
export const genderOf = ({ beneficiary_type, gender }: BeneficiaryListItem) => (beneficiary_type === 'lactating_mother' ? 'F' : gender);

/** Nothing for a date that is missing or unreadable: it is shown empty, and left out of a request. */
export function written(date: string | null | undefined, format = 'DD/MM/YYYY'): string | undefined {
  return date && dayjs(date).isValid() ? dayjs(date).format(format) : undefined;
}
