/** What the beneficiary lists differ in, by the name of their screen. */

interface ListOption {
  screenTitle: string;
  /** The colour at a row tells how much care she needs, or how far a centre's user is registered. */
  signalDot?: boolean;
  /** Rows show the gender. */
  genderView?: boolean;
}

export const LIST_SCREENS_OPTION: Record<string, ListOption> = {
  PregnantWomen: { screenTitle: 'Pregnant Women', signalDot: true },
  LactatingWoman: { screenTitle: 'Lactating Mothers', signalDot: true },
  Children_0m_6m: { screenTitle: 'Children 0 months - 6 months', signalDot: true },
  Childrend_6m_3y: { screenTitle: 'Children 6 months - 3 years', signalDot: true },
  Childrend_3y_6y: { screenTitle: 'Children 3 years - 6 years', signalDot: true },
  Adolescent_girl: { screenTitle: 'Adolescent Girls' },
  AWC_User: { screenTitle: 'AWC Users', signalDot: true },
  Orphan: { screenTitle: 'Orphan Children', genderView: true },
  // Nothing in the app leads to this one, but a message can name any list.
  Childrend_6m_2y: { screenTitle: 'Children 6 months - 2 years', signalDot: true },
};

/** The programme's categories, in the order of most lists. */
export const BENEFICIARY_TYPES = [
  'pregnant_woman',
  'lactating_mother',
  'children_0m_6m',
  'children_6m_3y',
  'children_3y_6y',
  'adolescent_girl',
] as const;
export type BeneficiaryType = (typeof BENEFICIARY_TYPES)[number];

type AnyType = string | null | undefined;

export const isMotherType = (type: AnyType): boolean => type === 'pregnant_woman' || type === 'lactating_mother';
/** Those who are registered in their own name. */
export const isWomanType = (type: AnyType): boolean => isMotherType(type) || type === 'adolescent_girl';
export const isUnderThreeType = (type: AnyType): boolean => type === 'children_0m_6m' || type === 'children_6m_3y';
export const isChildType = (type: AnyType): boolean => isUnderThreeType(type) || type === 'children_3y_6y';
export const isChild = ({ beneficiary_type }: { beneficiary_type?: AnyType }): boolean => isChildType(beneficiary_type);

export const NON_AADHAAR = 'NON_AADHAAR';

/** Registered on another proof. */
export const isWithoutAadhaar = ({ registration_mode }: { registration_mode?: unknown }): boolean => registration_mode === NON_AADHAAR;

interface AadhaarState {
  registration_mode?: unknown;
  aadhar_verified?: unknown;
}

export const isAadhaarVerified = ({ aadhar_verified }: AadhaarState): boolean => aadhar_verified === 'verified_success';

/** Registered on another proof, and no Aadhaar number has been added since. */
export const awaitsAadhaar = (record: AadhaarState): boolean => isWithoutAadhaar(record) && !isAadhaarVerified(record);

export const SCREEN_OF_TYPE: Record<string, string> = {
  pregnant_woman: 'PregnantWomen',
  lactating_mother: 'LactatingWoman',
  adolescent_girl: 'Adolescent_girl',
  children_0m_6m: 'Children_0m_6m',
  children_6m_3y: 'Childrend_6m_3y',
  children_3y_6y: 'Childrend_3y_6y',
};

/** The category whose list and form have this name; no other name has one. */
export const typeOfScreen = (screenName: string | undefined) => BENEFICIARY_TYPES.find(type => SCREEN_OF_TYPE[type] === screenName);

export const getScreenNameFromBeneficiaryType = (type = ''): string => SCREEN_OF_TYPE[type] ?? 'PregnantWomen';
