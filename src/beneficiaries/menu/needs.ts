import type { Dayjs } from 'dayjs';
import { isAadhaarVerified } from '../../core/constants/beneficiaryLists';
import { STATUS } from '../../core/constants/statuses';
import { ageIn } from '../../core/dates';
import type { ListRecord } from '../../storage/cache/lists';
import { mayHaveDelivered } from '../pregnancy';

/** Whose menu it is, and where it was opened. */
export interface Subject {
  item: ListRecord;
  screenName: string;
  fromScreen?: string;
}

export interface Situation extends Subject {
  today: Dayjs;
  /** Of the worker. */
  stateId: unknown;
}

/** What an entry needs in order to be pressed. */
export type Need = (situation: Situation) => boolean;

/** The only state whose register of births can be asked. */
const BIRTH_REGISTER_STATE = 17;

const isWithin = (value: number, least: number, most: number) => value >= least && value <= most;

/** No change of hers waits for a decision, and she wasn't found on a health list. */
export const isFree: Need = ({ item, fromScreen }) =>
  item.transaction_status !== 'update_pending' && fromScreen !== 'LBW' && fromScreen !== 'BeneficiaryListReferral';

export const isFreeToMove: Need = situation => isFree(situation) && mayHaveDelivered(situation.item, situation.today);

/** Of an age for which the chart of the body mass is made. */
export const isYoung: Need = ({ item, screenName, today }) =>
  screenName === 'Adolescent_girl' || (screenName === 'PregnantWomen' && isWithin(ageIn('year', { dob: item.dob }, today) ?? 0, 16, 18));

export const isVerified: Need = ({ item }) => isAadhaarVerified(item);

export const lacksHealthAccount: Need = ({ item }) => isAadhaarVerified(item) && item.abha_verified !== STATUS.VERIFIED_SUCCESS;

export const lacksStudentId: Need = ({ item }) => isAadhaarVerified(item) && item.aadhar_flag === 'S' && !item.apaar_id;

export const lacksNominee: Need = ({ item }) => isAadhaarVerified(item) && String(item.nominee_consent) !== '1';

export const lacksBirthNumber: Need = ({ item, stateId }) =>
  Number(stateId) === BIRTH_REGISTER_STATE && !isWithin(String(item.birth_registration_number ?? '').length, 13, 19);
