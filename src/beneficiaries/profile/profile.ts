import { isChild } from '../../core/constants/beneficiaryLists';
import { DATE_FORMATS, shownDay } from '../../core/dates';
import type { ListRecord } from '../../storage/cache/lists';

/** What every section is handed. */
export interface Profile {
  record: ListRecord;
  /** The category's screen name. The referral register hands over the type key, which matches none of them. */
  screen: string;
  fromScreen?: string;
  isOnline: boolean;
}

/** The face on a child's record is its parent's, and never stands for the child. */
export const ownFace = (record: ListRecord, face: string | undefined): string | undefined => (isChild(record) ? undefined : face);

/** The lists of low birth weights and of referrals show a shorter profile with fewer ways to change it. */
export const isFromHealthList = ({ fromScreen }: Pick<Profile, 'fromScreen'>): boolean =>
  fromScreen === 'LBW' || fromScreen === 'BeneficiaryListReferral';

/** The registration, or a change to it, is still with the servers. */
export const isInProcess = ({ transaction_status }: ListRecord): boolean =>
  transaction_status === 'pending' || transaction_status === 'update_pending';

/** Dates come with or without a time. One that is missing shows as nothing, and is left out of a request. */
export const calendarDay = (date: string | null | undefined, format?: string): string => shownDay(date?.slice(0, 10), format);
export const sentDay = (date: string | null | undefined) => calendarDay(date, DATE_FORMATS.YYYY_MM_DD) || undefined;
