import { typeOfScreen } from '../core/constants/beneficiaryLists';
import { maskPhone } from '../core/text/masks';
import type { ListRecord } from '../storage/cache/lists';

/** The type of the list that a screen name shows. */
export const getBeneficiaryType = (screenName: string | undefined): string =>
  screenName === 'AWC_User' || screenName === 'Orphan' ? screenName : (typeOfScreen(screenName) ?? 'pregnant_woman');

/** The three children's screen names, however they are spelled. A type key is none of them. */
export const isChildScreen = (screenName: string): boolean => screenName.includes('Children');

export const maskedMobileOf = (record: ListRecord): string =>
  maskPhone(record.mobile || record.mobile_number || record.contact_person_mobile_number);

function relationOf({ gender, father_name, husband_name }: ListRecord, screenName: string): string {
  if (screenName === 'Adolescent_girl') return father_name ? `d/o ${father_name}` : '';
  if (isChildScreen(screenName) || screenName === 'Orphan') return father_name ? `${gender === 'F' ? 'd/o' : 's/o'} ${father_name}` : '';
  return husband_name ? `w/o ${husband_name}` : '';
}

/** "Rani d/o Mohan": tells namesakes apart. */
export const identityLine = (record: ListRecord, screenName: string): string => `${record.name ?? ''} ${relationOf(record, screenName)}`;
