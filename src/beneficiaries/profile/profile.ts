import dayjs from 'dayjs';
import { DATE_FORMATS } from '../../core/dates';
import type { ListRecord } from '../../storage/cache/lists';

/** What every section is handed. */
export interface Profile {
  record: ListRecord;
  /** The category's screen name. The referral register hands over the type key, which matches none of them. */
  screen: string;
  fromScreen?: string;
  /** Whether the phone was online when the profile opened. */
  wasOnline: boolean;
}

export const isChild = ({ beneficiary_type }: ListRecord): boolean =>
  ['children_0m_6m', 'children_6m_3y', 'children_3y_6y'].includes(beneficiary_type);

/** The lists of low birth weights and of referrals show a shorter profile with fewer ways to change it. */
export const isFromHealthList = ({ fromScreen }: Pick<Profile, 'fromScreen'>): boolean =>
  fromScreen === 'LBW' || fromScreen === 'BeneficiaryListReferral';

/** The registration, or a change to it, is still with the servers. */
export const isInProcess = ({ transaction_status }: ListRecord): boolean =>
  transaction_status === 'pending' || transaction_status === 'update_pending';

export const isAadhaarVerified = (record: ListRecord): boolean => record.aadhar_verified === 'verified_success';

export const isNonAadhaar = (record: ListRecord): boolean => record.registration_mode === 'NON_AADHAAR';

export const awaitsAadhaar = (record: ListRecord): boolean => isNonAadhaar(record) && !isAadhaarVerified(record);

function dayText(date: string | null | undefined, format: string): string | undefined {
  const day = dayjs(date?.slice(0, 10) || null);
  return day.isValid() ? day.format(format) : undefined;
}

/** Dates come with or without a time. One that is missing shows as nothing, and is left out of a request. */
export const shownDay = (date: string | null | undefined): string => dayText(date, DATE_FORMATS.DD_MM_YYYY) ?? '';
export const sentDay = (date: string | null | undefined) => dayText(date, DATE_FORMATS.YYYY_MM_DD);
