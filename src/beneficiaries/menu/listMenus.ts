import type { Destination, RouteName } from '../../core/navigation';
import type { CategoryScreen } from '../../registration';
import { appImages } from '../../ui/images';
import type { MenuParams, ProfileParams } from '../routes';
import {
  isFree,
  isFreeToMove,
  isVerified,
  isYoung,
  lacksBirthNumber,
  lacksHealthAccount,
  lacksNominee,
  lacksStudentId,
  type Need,
  type Subject,
} from './needs';

/** An entry of the menu that a list row opens. Its title is only shown: nothing follows from it. */
export interface ListAction {
  title: string;
  /** One of `appImages`. */
  icon: number;
  /** Left out where it can always be pressed. */
  needs?: Need;
  /** What takes the menu's place. Such an entry opens no route, even where `directTo` names one that shows the same. */
  step?: 'migrateOut' | 'birthNumber' | 'delete' | 'death';
  /** The route that it opens. */
  directTo?: RouteName;
  /** Handed on to that route. */
  nextScreen?: string;
  /** Handed on to that route. */
  listKey?: string;
  /** Where it leads in place of `directTo`. */
  leadsTo?: (params: MenuParams, subject: Subject) => Destination;
}

const opens = (screen: RouteName) => ({ directTo: screen, nextScreen: screen });

// What the next two enter belongs to a day, for which `SelectedDate` asks. From the menu that is today: they pass it by.
const addGrowthDetails = (category: CategoryScreen): ListAction => ({
  title: 'Add Growth and Nutritional Details',
  icon: appImages.INFORMATION_BENEFICIARY,
  directTo: 'SelectedDate',
  nextScreen: category,
  leadsTo: params => ({ route: `${category}2`, params }) as Destination,
});
const monitorGrowth = (listKey: string): ListAction => ({
  title: 'Growth Monitoring',
  icon: appImages.GROWTH_MONITORING,
  needs: isFree,
  directTo: 'SelectedDate',
  nextScreen: 'GrowthMonitoring',
  listKey,
  leadsTo: params => ({ route: 'GrowthMonitoring', params }),
});

const toHealthAccount = (directTo: 'CreateRetrieveAbha' | 'CreateRetrieveAbhaHome'): ListAction => ({
  title: 'Create/Retrieve ABHA',
  icon: appImages.CREATE_ABHA_ID,
  needs: lacksHealthAccount,
  leadsTo(params, { item, screenName, fromScreen = '' }) {
    if (item.aadhar_flag === 'S') return { route: 'CreateRetrieveAbha', params: { ...params, item } };
    const navigationData: ProfileParams = { theProfileData: item, screen: screenName, fromScreen };
    const about = { ...params, item, navigationData };
    return { route: directTo, params: about };
  },
});
export const HEALTH_ACCOUNT = toHealthAccount('CreateRetrieveAbha');
/** A child first gets an Aadhaar number of its own. */
export const HEALTH_ACCOUNT_OF_CHILD = toHealthAccount('CreateRetrieveAbhaHome');

const STUDENT_ID: ListAction = {
  title: 'Create/Retrieve APAAR ID',
  icon: appImages.CREATE_ABHA_ID,
  needs: lacksStudentId,
  leadsTo: (_, { item }) => ({ route: 'ApaarIdCreation', params: { item } }),
};
const ADD_VACCINATION: ListAction = { title: 'Add Vaccination Details', icon: appImages.VACCINATIONICON, directTo: 'Vaccination' };
const MIGRATE_OUT: ListAction = { title: 'Migrate Out', icon: appImages.MIGRATEICON, needs: isFree, step: 'migrateOut' };
const RATION_OPTION: ListAction = {
  title: 'THR/HCM Option',
  icon: appImages.CREATE_ABHA_ID,
  needs: isVerified,
  directTo: 'WillingTHR',
};
const BODY_MASS: ListAction = {
  title: 'Body Mass Index (BMI)',
  icon: appImages.BODY_MASS_INDEX,
  needs: isYoung,
  directTo: 'BMIGraph',
};
const GROWTH_HISTORY: ListAction = {
  title: 'Growth History',
  icon: appImages.GROWTH_HISTORY_ICON,
  directTo: 'GrowthMonitoringTable',
};
const ADD_NOMINEE: ListAction = {
  title: 'Add Nominee for THR',
  icon: appImages.NOMINEE_FOR_THR,
  needs: lacksNominee,
  ...opens('NomineeImpInstruction'),
};
const ADD_BIRTH_NUMBER: ListAction = {
  title: 'Add Birth Registration Number',
  icon: appImages.FILE_ICON,
  needs: lacksBirthNumber,
  step: 'birthNumber',
  ...opens('UpdateBirthRegistrationNo'),
};

// No category's menu offers these two at present.
export const DELETE: ListAction = { title: 'Delete Beneficiary', icon: appImages.DELETE_ICON, step: 'delete' };
export const REPORT_DEATH: ListAction = { title: 'Beneficiary Deceased', icon: appImages.beneficiaryDeceased, step: 'death' };

/** By the name of the list's screen. */
export const MENU_OF_LIST: Record<string, ListAction[]> = {
  PregnantWomen: [
    {
      title: 'Migrate to Lactating Mother',
      icon: appImages.MIGRATEICON,
      needs: isFreeToMove,
      directTo: 'MigrateToLactatingMother',
      nextScreen: 'MigrateProfile',
      listKey: 'pregnant_women',
    },
    addGrowthDetails('PregnantWomen'),
    ADD_VACCINATION,
    HEALTH_ACCOUNT,
    MIGRATE_OUT,
    RATION_OPTION,
    { title: 'Gestational Weight Gain / ANC Details', ...opens('ANCDetail'), icon: appImages.WEIGHT_GAIN },
    BODY_MASS,
    { title: 'Miscarriage/Abortion/Still Birth', ...opens('Miscarriage'), icon: appImages.MISCARRIAGE_MODAL_ICON },
    ADD_NOMINEE,
    ADD_BIRTH_NUMBER,
  ],
  LactatingWoman: [addGrowthDetails('LactatingWoman'), HEALTH_ACCOUNT, MIGRATE_OUT, RATION_OPTION, ADD_NOMINEE, ADD_BIRTH_NUMBER],
  Children_0m_6m: [
    addGrowthDetails('Children_0m_6m'),
    monitorGrowth('children_0m_6m'),
    ADD_VACCINATION,
    HEALTH_ACCOUNT_OF_CHILD,
    MIGRATE_OUT,
    GROWTH_HISTORY,
    ADD_BIRTH_NUMBER,
  ],
  Childrend_6m_3y: [
    addGrowthDetails('Childrend_6m_3y'),
    monitorGrowth('children_6m_3y'),
    ADD_VACCINATION,
    HEALTH_ACCOUNT_OF_CHILD,
    MIGRATE_OUT,
    RATION_OPTION,
    GROWTH_HISTORY,
    ADD_BIRTH_NUMBER,
  ],
  Childrend_3y_6y: [
    addGrowthDetails('Childrend_3y_6y'),
    monitorGrowth('children_3y_6y'),
    ADD_VACCINATION,
    HEALTH_ACCOUNT_OF_CHILD,
    STUDENT_ID,
    MIGRATE_OUT,
    RATION_OPTION,
    GROWTH_HISTORY,
    ADD_BIRTH_NUMBER,
  ],
  Adolescent_girl: [
    addGrowthDetails('Adolescent_girl'),
    monitorGrowth('adolescent_girl'),
    ADD_VACCINATION,
    HEALTH_ACCOUNT,
    MIGRATE_OUT,
    RATION_OPTION,
    BODY_MASS,
    ADD_NOMINEE,
    ADD_BIRTH_NUMBER,
  ],
  // Nowhere shown: the rows of the centre's users have no menu button.
  AWC_User: [{ title: 'Update User', directTo: 'AWC_User', icon: appImages.UPDATE_PROFILE }],
  Orphan: [
    { title: 'Update', directTo: 'Orphan', icon: appImages.UPDATE_PROFILE },
    { title: "View DCPO's Comments", directTo: 'DcpoComment', icon: appImages.DCPOCOMMENTICON },
  ],
};
