import { isChild } from '../core/constants/beneficiaryLists';
import { shownDay } from '../core/dates';
import type { ListRecord } from '../storage/cache/lists';

/** A child without any flag counts as such too. A woman or a girl always goes on her own number. */
export const isOnParentsAadhaar = (record: ListRecord): boolean => isChild(record) && record.aadhar_flag !== 'S';

/** A lactating mother's record may carry her infant's gender. */
export const genderOf = ({ beneficiary_type, gender }: ListRecord) => (beneficiary_type === 'lactating_mother' ? 'F' : gender);

/** Nothing for a date that is missing or unreadable: it is shown empty, and left out of a request. */
export const written = (date: string | null | undefined, format?: string): string | undefined => shownDay(date, format) || undefined;
