/** What the beneficiary lists differ in, by the name of their screen. */

export interface ListOption {
  screenTitle: string;
  /** Rows show the dot of the verification state. */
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

type AnyType = string | null | undefined;

export const isMotherType = (type: AnyType): boolean => type === 'pregnant_woman' || type === 'lactating_mother';
/** Those who are registered in their own name. */
export const isWomanType = (type: AnyType): boolean => isMotherType(type) || type === 'adolescent_girl';
export const isUnderThreeType = (type: AnyType): boolean => type === 'children_0m_6m' || type === 'children_6m_3y';
export const isChildType = (type: AnyType): boolean => isUnderThreeType(type) || type === 'children_3y_6y';

export const SCREEN_OF_TYPE: Record<string, string> = {
  pregnant_woman: 'PregnantWomen',
  lactating_mother: 'LactatingWoman',
  adolescent_girl: 'Adolescent_girl',
  children_0m_6m: 'Children_0m_6m',
  children_6m_3y: 'Childrend_6m_3y',
  children_3y_6y: 'Childrend_3y_6y',
};

export const getScreenNameFromBeneficiaryType = (type = ''): string => SCREEN_OF_TYPE[type] ?? 'PregnantWomen';

/** An entry of the menu that a list row opens. */
export interface ListAction {
  title: string;
  /** The route that it opens. "Migrate Out" has none: the list itself handles it. */
  directTo?: string;
  /** Handed on to that route. */
  nextScreen?: string;
  /** Handed on to that route. */
  listKey?: string;
  /** The name of a picture in the image registry. */
  icon: string;
}

const opens = (screen: string) => ({ directTo: screen, nextScreen: screen });

const addGrowthDetails = (nextScreen: string): ListAction => ({
  title: 'Add Growth and Nutritional Details',
  directTo: 'SelectedDate',
  nextScreen,
  icon: 'INFORMATION_BENEFICIARY',
});
const monitorGrowth = (listKey: string): ListAction => ({
  title: 'Growth Monitoring',
  directTo: 'SelectedDate',
  nextScreen: 'GrowthMonitoring',
  listKey,
  icon: 'GROWTH_MONITORING',
});
const healthAccount = (directTo: string): ListAction => ({
  title: 'Create/Retrieve ABHA',
  directTo,
  icon: 'CREATE_ABHA_ID',
});

const ADD_VACCINATION: ListAction = { title: 'Add Vaccination Details', directTo: 'Vaccination', icon: 'VACCINATIONICON' };
const MIGRATE_OUT: ListAction = { title: 'Migrate Out', icon: 'MIGRATEICON' };
const RATION_OPTION: ListAction = { title: 'THR/HCM Option', directTo: 'WillingTHR', icon: 'CREATE_ABHA_ID' };
const BODY_MASS: ListAction = { title: 'Body Mass Index (BMI)', directTo: 'BMIGraph', icon: 'BODY_MASS_INDEX' };
const GROWTH_HISTORY: ListAction = {
  title: 'Growth History',
  directTo: 'GrowthMonitoringTable',
  icon: 'GROWTH_HISTORY_ICON',
};
const ADD_NOMINEE: ListAction = {
  title: 'Add Nominee for THR',
  ...opens('NomineeImpInstruction'),
  icon: 'NOMINEE_FOR_THR',
};
const ADD_BIRTH_NUMBER: ListAction = {
  title: 'Add Birth Registration Number',
  ...opens('UpdateBirthRegistrationNo'),
  icon: 'FILE_ICON',
};

export const SCREEN_MODAL_LIST: Record<string, ListAction[]> = {
  PregnantWomen: [
    {
      title: 'Migrate to Lactating Mother',
      directTo: 'MigrateToLactatingMother',
      nextScreen: 'MigrateProfile',
      listKey: 'pregnant_women',
      icon: 'MIGRATEICON',
    },
    addGrowthDetails('PregnantWomen'),
    ADD_VACCINATION,
    healthAccount('CreateRetrieveAbha'),
    MIGRATE_OUT,
    RATION_OPTION,
    { title: 'Gestational Weight Gain / ANC Details', ...opens('ANCDetail'), icon: 'WEIGHT_GAIN' },
    BODY_MASS,
    { title: 'Miscarriage/Abortion/Still Birth', ...opens('Miscarriage'), icon: 'MISCARRIAGE_MODAL_ICON' },
    ADD_NOMINEE,
    ADD_BIRTH_NUMBER,
  ],
  LactatingWoman: [
    addGrowthDetails('LactatingWoman'),
    healthAccount('CreateRetrieveAbha'),
    MIGRATE_OUT,
    RATION_OPTION,
    ADD_NOMINEE,
    ADD_BIRTH_NUMBER,
  ],
  Children_0m_6m: [
    addGrowthDetails('Children_0m_6m'),
    monitorGrowth('children_0m_6m'),
    ADD_VACCINATION,
    healthAccount('CreateRetrieveAbhaHome'),
    MIGRATE_OUT,
    GROWTH_HISTORY,
    ADD_BIRTH_NUMBER,
  ],
  Childrend_6m_3y: [
    addGrowthDetails('Childrend_6m_3y'),
    monitorGrowth('children_6m_3y'),
    ADD_VACCINATION,
    healthAccount('CreateRetrieveAbhaHome'),
    MIGRATE_OUT,
    RATION_OPTION,
    GROWTH_HISTORY,
    ADD_BIRTH_NUMBER,
  ],
  Childrend_3y_6y: [
    addGrowthDetails('Childrend_3y_6y'),
    monitorGrowth('children_3y_6y'),
    ADD_VACCINATION,
    healthAccount('CreateRetrieveAbhaHome'),
    { title: 'Create/Retrieve APAAR ID', directTo: 'ApaarIdCreation', icon: 'CREATE_ABHA_ID' },
    MIGRATE_OUT,
    RATION_OPTION,
    GROWTH_HISTORY,
    ADD_BIRTH_NUMBER,
  ],
  Adolescent_girl: [
    addGrowthDetails('Adolescent_girl'),
    monitorGrowth('adolescent_girl'),
    ADD_VACCINATION,
    healthAccount('CreateRetrieveAbha'),
    MIGRATE_OUT,
    RATION_OPTION,
    BODY_MASS,
    ADD_NOMINEE,
    ADD_BIRTH_NUMBER,
  ],
  AWC_User: [{ title: 'Update User', directTo: 'AWC_User', icon: 'UPDATE_PROFILE' }],
  Orphan: [
    { title: 'Update', directTo: 'Orphan', icon: 'UPDATE_PROFILE' },
    { title: "View DCPO's Comments", directTo: 'DcpoComment', icon: 'DCPOCOMMENTICON' },
  ],
};
