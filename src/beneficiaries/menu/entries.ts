import type { Dayjs } from 'dayjs';
import { BENEFICIARY_TYPES, getScreenNameFromBeneficiaryType, typeOfScreen } from '../../core/constants/beneficiaryLists';
import { STATUS } from '../../core/constants/statuses';
import { ageIn } from '../../core/dates';
import type { Destination } from '../../core/navigation';
import type { ListRecord } from '../../storage/cache/lists';
import { mayHaveDelivered } from '../pregnancy';
import { identityLine } from '../record';
import type { MenuParams, ProfileParams } from '../routes';
import { MENU_OF_LIST, type ListAction } from './listMenus';

/** Whose menu it is, and where it was opened. */
export interface Subject {
  item: ListRecord;
  screenName: string;
  fromScreen?: string;
}

interface Situation extends Subject {
  today: Dayjs;
  /** Of the worker. */
  stateId: unknown;
}

export const HEALTH_ACCOUNT = 'Create/Retrieve ABHA';
const STUDENT_ID = 'Create/Retrieve APAAR ID';

/** The only state whose register of births can be asked. */
const BIRTH_REGISTER_STATE = 17;

/** A profile from the referral register knows its category by the type, under which there is no menu and no list. */
const listNameOf = (screen: string): string =>
  BENEFICIARY_TYPES.some(type => type === screen) ? getScreenNameFromBeneficiaryType(screen) : screen;

export function listMenuOf(screen: string): ListAction[] {
  const name = listNameOf(screen);
  return Object.hasOwn(MENU_OF_LIST, name) ? MENU_OF_LIST[name] : [];
}

const isFree = ({ item, fromScreen }: Subject) =>
  item.transaction_status !== 'update_pending' && fromScreen !== 'LBW' && fromScreen !== 'BeneficiaryListReferral';

const isVerified = ({ aadhar_verified }: ListRecord) => aadhar_verified === STATUS.VERIFIED_SUCCESS;

const isWithin = (value: number, least: number, most: number) => value >= least && value <= most;

/** What an entry needs in order to be pressed. One that isn't named here always can be. */
const NEEDS: Record<string, ((situation: Situation) => boolean) | undefined> = {
  'Migrate to Lactating Mother': situation => isFree(situation) && mayHaveDelivered(situation.item, situation.today),
  'Growth Monitoring': isFree,
  'Migrate Out': isFree,
  'Body Mass Index (BMI)': ({ item, screenName, today }) =>
    screenName === 'Adolescent_girl' || (screenName === 'PregnantWomen' && isWithin(ageIn('year', { dob: item.dob }, today) ?? 0, 16, 18)),
  [HEALTH_ACCOUNT]: ({ item }) => isVerified(item) && item.abha_verified !== STATUS.VERIFIED_SUCCESS,
  [STUDENT_ID]: ({ item }) => isVerified(item) && item.aadhar_flag === 'S' && !item.apaar_id,
  'THR/HCM Option': ({ item }) => isVerified(item),
  'Add Nominee for THR': ({ item }) => isVerified(item) && String(item.nominee_consent) !== '1',
  'Add Birth Registration Number': ({ item, stateId }) =>
    Number(stateId) === BIRTH_REGISTER_STATE && !isWithin(String(item.birth_registration_number ?? '').length, 13, 19),
};

export const isEnabled = ({ title }: ListAction, situation: Situation): boolean => NEEDS[title]?.(situation) ?? true;

function routeOf({ nextScreen, directTo }: ListAction): string | undefined {
  if (nextScreen === 'GrowthMonitoring') return nextScreen;
  // A category's growth and nutrition details are the second step of its registration form.
  return typeOfScreen(nextScreen) ? `${nextScreen}2` : directTo;
}

function leadsTo(entry: ListAction, { item, screenName, fromScreen }: Subject): [route: string | undefined, params: object] {
  const params: MenuParams = {
    beneficiary: item,
    nextScreen: entry.nextScreen,
    listKey: entry.listKey ?? '',
    screenName: listNameOf(screenName),
    userName: identityLine(item, screenName),
    dob: item.dob,
    gender: item.gender,
    fromScreen,
  };
  if (entry.title === STUDENT_ID) return [entry.directTo, { item }];
  if (entry.title !== HEALTH_ACCOUNT) return [routeOf(entry), params];
  if (item.aadhar_flag === 'S') return ['CreateRetrieveAbha', { ...params, item }];

  // A child first gets an Aadhaar number of its own, and that road can end at its profile.
  const navigationData: ProfileParams = { theProfileData: item, screen: screenName, fromScreen: fromScreen ?? '' };
  return [entry.directTo, { ...params, item, navigationData }];
}

/** The screen that an entry opens; none for those that the menu handles itself. */
export function destinationOf(entry: ListAction, subject: Subject): Destination | undefined {
  const [route, params] = leadsTo(entry, subject);
  return route ? ({ route, params } as Destination) : undefined;
}
