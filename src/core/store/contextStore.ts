import { useSyncExternalStore } from 'react';
import type { UserSession } from '../session';
import { sharedValue } from './sharedValue';

/**
 * The second store: what many screens share for the life of the running app and nothing persists. Code outside
 * screens changes it through `singleDispatch`.
 */
const initialState = {
  // Global message box
  showAlert: false,
  messageToShow: '',
  subText: '',

  // Sign-in, session and start
  isLogin: false,
  userData: null as UserSession | null,
  phoneNumber: null as string | null,
  /** Becomes "logout" when a sign-out starts. */
  keyclock_logout: 'LoggedOut',
  timeStampContextData: {} as Record<string, any>,
  /** 1 once the databases were prepared for this sign-in. */
  appInitialState: 0,
  isForceUpdate: false,

  // Roles
  userRole: [] as string[],
  userdefaulteScreen: '',
  userRolesList: [] as string[],
  currentUserRole: '',
  userTrackingData: [] as any[],

  // Network and sync
  isConnected: true,
  /** Shows the network strip. */
  networkStatusChanged: false,
  offlineStorageState: '',
  isSyncData: false,

  // One-time password
  /** The countdown; "00:00" when none runs. */
  timer: '00:00',
  show_otp_input: false,
  otp_error: '',
  otp_sucess: '',

  // Form definitions
  formAWCFieldData: [] as any[],
  formResetMPIN: [] as any[],
  formEventfield: [] as any[],
  formIntroductionField: [] as any[],

  // Beneficiary and registration data
  lactatingMotherData: [] as any[],
  healthId: '',
  abhaAddress: '',
  beneficiaryList: [] as any[],
  beneficiariesListingData: [] as any[],
  selfAadhaarData: [] as any[],
  saveAwsInfraData: {} as Record<string, any>,

  // Centre's day
  /** The stored text "isAWCOpen" as the home read it at its start. */
  isAWCOpen: null as string | null,
  isDAFromHome: false,
  dailyTrackingData: {} as Record<string, any>,

  // Dashboards and counters
  dashboardData: {} as Record<string, any>,
  dashboardCountData: {} as Record<string, any>,
  samDashboardCount: 0,
  underweightDashboardCount: 0,
  pendingRegistrationRequestCount: 0,
  acceptedRegistrationRequestCount: 0,
  rejectedRegistrationRequestCount: 0,
  appVisitScheduleDashboard: {} as Record<string, any>,
  dueTodayVisits: {} as Record<string, any>,
  homeVisitDueCount: 0,
  homeVisitCompletedCount: 0,
  homeVisitMissedCount: 0,

  // Supervision
  assignedAnganwadiWorkers: {} as Record<string, any>,
  /** The colours of the planner's dots, by day. */
  meetDateslist: {} as Record<string, string[]>,
  /** Epoch milliseconds of the last refresh of the officer's schedule; 0 has it asked for again. */
  dailystatusapicalltimer: 0,
  ssNonAadharData: {} as Record<string, any>,
  ssNonAadharCenterListData: [] as Record<string, any>[],
  ssNonAadharCenter: undefined as Record<string, any> | undefined,
};

/** Each setter replaces one field whole. */
const FIELD_OF_SETTER = {
  setIsLogin: 'isLogin',
  setUserData: 'userData',
  setPhoneNumber: 'phoneNumber',
  setKeycloakLogout: 'keyclock_logout',
  setTimeStampContext: 'timeStampContextData',
  setAppInitstate: 'appInitialState',
  setForceUpdate: 'isForceUpdate',
  setUserRole: 'userRole',
  setUserDefaultScreen: 'userdefaulteScreen',
  setUserRoleList: 'userRolesList',
  setCurrentUserRole: 'currentUserRole',
  setUserTrackingData: 'userTrackingData',
  setIsConnected: 'isConnected',
  setNetStateChanged: 'networkStatusChanged',
  setOfflineDataStorageState: 'offlineStorageState',
  setSyncData: 'isSyncData',
  updateTimer: 'timer',
  showOtpInput: 'show_otp_input',
  setOtpError: 'otp_error',
  setOtpSucess: 'otp_sucess',
  setAwcFieldData: 'formAWCFieldData',
  setFormResetMPIN: 'formResetMPIN',
  setEventForm: 'formEventfield',
  setFormIntroductionField: 'formIntroductionField',
  setLactatingMotherData: 'lactatingMotherData',
  setHealthId: 'healthId',
  setAbhaAddress: 'abhaAddress',
  setBeneficiaryList: 'beneficiaryList',
  beneficiariesData: 'beneficiariesListingData',
  setSelfAadhaarData: 'selfAadhaarData',
  saveAWSInfraData: 'saveAwsInfraData',
  setIsAWCOpen: 'isAWCOpen',
  setIsDAFromHome: 'isDAFromHome',
  setDailyTrackingData: 'dailyTrackingData',
  setDashboardData: 'dashboardData',
  setDashboardCountData: 'dashboardCountData',
  setSamDashboardCount: 'samDashboardCount',
  setUnderweightDashboardCount: 'underweightDashboardCount',
  setPendingRequestCount: 'pendingRegistrationRequestCount',
  setAcceptedRequestCount: 'acceptedRegistrationRequestCount',
  setRejectedRequestCount: 'rejectedRegistrationRequestCount',
  setVisitScheduleDashboard: 'appVisitScheduleDashboard',
  setDueTodayVisits: 'dueTodayVisits',
  setHomeVisitCountDue: 'homeVisitDueCount',
  setHomeVisitCountCompleted: 'homeVisitCompletedCount',
  setHomeVisitCountMissed: 'homeVisitMissedCount',
  setAnganvadiWorker: 'assignedAnganwadiWorkers',
  setMeetingDates: 'meetDateslist',
  setSSDailyStatusApiCallTimer: 'dailystatusapicalltimer',
  setSSNonAadharData: 'ssNonAadharData',
  setSSNonAadharCenterListData: 'ssNonAadharCenterListData',
  setSSNonAadharCenter: 'ssNonAadharCenter',
} as const;

export type ContextState = typeof initialState;
type FieldSetters = {
  [Setter in keyof typeof FIELD_OF_SETTER]: (value: ContextState[(typeof FIELD_OF_SETTER)[Setter]]) => void;
};

const store = sharedValue<ContextState>(initialState);

const change = (fields: Partial<ContextState>): void => store.set({ ...store.get(), ...fields });

const fieldSetters = Object.fromEntries(
  Object.entries(FIELD_OF_SETTER).map(([setter, field]) => [setter, (value: unknown) => change({ [field]: value })]),
) as FieldSetters;

export const singleDispatch = {
  ...fieldSetters,
  /** Opens the global message box, or closes it with `toggleAlert(false)`; whoever opens it closes it. */
  toggleAlert: (show: boolean, message = '', subText = '') =>
    change({ showAlert: show, messageToShow: message, subText }),
  ResetHealthId: () => change({ healthId: '' }),
  ResetAbhaAddress: () => change({ abhaAddress: '' }),
};

export const contextState = store.get;

/** The value of what `select` picks; the caller is drawn again only when that changes. */
export function useContextState<Value>(select: (state: ContextState) => Value): Value {
  return useSyncExternalStore(store.subscribe, () => select(store.get()));
}
