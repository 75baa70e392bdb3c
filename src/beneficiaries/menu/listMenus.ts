import { appImages } from '../../ui/images';

/** An entry of the menu that a list row opens. */
export interface ListAction {
  title: string;
  /** The route that it opens. "Migrate Out" has none: the list itself handles it. */
  directTo?: string;
  /** Handed on to that route. */
  nextScreen?: string;
  /** Handed on to that route. */
  listKey?: string;
  /** One of `appImages`. */
  icon: number;
}

const opens = (screen: string) => ({ directTo: screen, nextScreen: screen });

const addGrowthDetails = (nextScreen: string): ListAction => ({
  title: 'Add Growth and Nutritional Details',
  directTo: 'SelectedDate',
  nextScreen,
  icon: appImages.INFORMATION_BENEFICIARY,
});
const monitorGrowth = (listKey: string): ListAction => ({
  title: 'Growth Monitoring',
  directTo: 'SelectedDate',
  nextScreen: 'GrowthMonitoring',
  listKey,
  icon: appImages.GROWTH_MONITORING,
});
const healthAccount = (directTo: string): ListAction => ({
  title: 'Create/Retrieve ABHA',
  directTo,
  icon: appImages.CREATE_ABHA_ID,
});

const ADD_VACCINATION: ListAction = { title: 'Add Vaccination Details', directTo: 'Vaccination', icon: appImages.VACCINATIONICON };
const MIGRATE_OUT: ListAction = { title: 'Migrate Out', icon: appImages.MIGRATEICON };
const RATION_OPTION: ListAction = { title: 'THR/HCM Option', directTo: 'WillingTHR', icon: appImages.CREATE_ABHA_ID };
const BODY_MASS: ListAction = { title: 'Body Mass Index (BMI)', directTo: 'BMIGraph', icon: appImages.BODY_MASS_INDEX };
const GROWTH_HISTORY: ListAction = {
  title: 'Growth History',
  directTo: 'GrowthMonitoringTable',
  icon: appImages.GROWTH_HISTORY_ICON,
};
const ADD_NOMINEE: ListAction = {
  title: 'Add Nominee for THR',
  ...opens('NomineeImpInstruction'),
  icon: appImages.NOMINEE_FOR_THR,
};
const ADD_BIRTH_NUMBER: ListAction = {
  title: 'Add Birth Registration Number',
  ...opens('UpdateBirthRegistrationNo'),
  icon: appImages.FILE_ICON,
};

/** By the name of the list's screen. */
export const MENU_OF_LIST: Record<string, ListAction[]> = {
  PregnantWomen: [
    {
      title: 'Migrate to Lactating Mother',
      directTo: 'MigrateToLactatingMother',
      nextScreen: 'MigrateProfile',
      listKey: 'pregnant_women',
      icon: appImages.MIGRATEICON,
    },
    addGrowthDetails('PregnantWomen'),
    ADD_VACCINATION,
    healthAccount('CreateRetrieveAbha'),
    MIGRATE_OUT,
    RATION_OPTION,
    { title: 'Gestational Weight Gain / ANC Details', ...opens('ANCDetail'), icon: appImages.WEIGHT_GAIN },
    BODY_MASS,
    { title: 'Miscarriage/Abortion/Still Birth', ...opens('Miscarriage'), icon: appImages.MISCARRIAGE_MODAL_ICON },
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
    { title: 'Create/Retrieve APAAR ID', directTo: 'ApaarIdCreation', icon: appImages.CREATE_ABHA_ID },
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
  AWC_User: [{ title: 'Update User', directTo: 'AWC_User', icon: appImages.UPDATE_PROFILE }],
  Orphan: [
    { title: 'Update', directTo: 'Orphan', icon: appImages.UPDATE_PROFILE },
    { title: "View DCPO's Comments", directTo: 'DcpoComment', icon: appImages.DCPOCOMMENTICON },
  ],
};
