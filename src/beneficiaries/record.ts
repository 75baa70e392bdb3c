import { BENEFICIARY_TYPES, getScreenNameFromBeneficiaryType } from '../core/constants/beneficiaryLists';
import { displayPhoneEncrypte } from '../core/text/masks';

type Text = string | null;
type Digits = string | number | null;

/** One row of a category's list. Any field may be missing; it also carries those of its registration form. */
export interface BeneficiaryListItem {
  /** What requests send as `beneficiary_id`, and what the list cache knows her by. */
  id?: number | string;
  /** What the profile finds her by. */
  beneficiary_id?: number | string | null;
  beneficiary_type?: string;
  /** "pending" while her registration is in process, "update_pending" while a change is. */
  transaction_status?: Text;
  name?: string;
  name_native?: string;
  gender?: Text;
  /** "YYYY-MM-DD", like `lmp` and `delivery_date`. */
  dob?: Text;
  yob?: Digits;
  father_name?: Text;
  husband_name?: Text;
  mother_name?: Text;
  lmp?: Text;
  delivery_date?: Text;
  /** "YYYY-MM-DD HH:mm:ss" */
  created_at?: Text;
  mobile?: Digits;
  mobile_number?: Digits;
  contact_person_mobile_number?: Digits;
  mobile_verified?: Text;
  aadhar_number?: Digits;
  /** Whose number it is: "S" her own, "M", "F" or "G" the mother's, father's or guardian's. */
  aadhar_flag?: Text;
  aadhar_verified?: Text;
  /** Of whoever the number belongs to, as the Aadhaar has them. */
  aadhaar_name?: Text;
  aadhaar_gender?: Text;
  aadhaar_dob?: Text;
  health_id?: Digits;
  abha_address?: Text;
  abha_verified?: Text;
  apaar_id?: Digits;
  birth_registration_number?: Text;
  nominee_consent?: Digits;
  child_sam_mam_type?: Text;
  /** Only a centre's users have these two. */
  user_type?: { type?: string } | null;
  status?: string;
  [field: string]: unknown;
}

/** The type of the six categories' screen names; no other name has one. */
export const categoryOf = (screenName: string | undefined) =>
  BENEFICIARY_TYPES.find(type => getScreenNameFromBeneficiaryType(type) === screenName);

/** The type of the list that a screen name shows. */
export const getBeneficiaryType = (screenName: string | undefined): string =>
  screenName === 'AWC_User' || screenName === 'Orphan' ? screenName : (categoryOf(screenName) ?? 'pregnant_woman');

/** The three children's screen names, however they are spelled. A type key is none of them. */
export const isChildScreen = (screenName: string): boolean => screenName.includes('Children');

export const maskedMobileOf = (record: BeneficiaryListItem): string =>
  displayPhoneEncrypte(record.mobile || record.mobile_number || record.contact_person_mobile_number);

function relationOf({ gender, father_name, husband_name }: BeneficiaryListItem, screenName: string): string {
  if (screenName === 'Adolescent_girl') return father_name ? `d/o ${father_name}` : '';
  if (isChildScreen(screenName) || screenName === 'Orphan') return father_name ? `${gender === 'F' ? 'd/o' : 's/o'} ${father_name}` : '';
  return husband_name ? `w/o ${husband_name}` : '';
}

/** "Rani d/o Mohan": tells namesakes apart. */
export const identityLine = (record: BeneficiaryListItem, screenName: string): string =>
  `${record.name ?? ''} ${relationOf(record, screenName)}`;
