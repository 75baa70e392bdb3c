import { useSyncExternalStore } from 'react';
import type { UserSession } from '../session';
import { sharedValue } from './sharedValue';

/**
 * The second store: what many screens share for the life of the running app and nothing persists. Code outside
 * screens changes it through `singleDispatch`. What one feature owns is a `sessionValue` of that feature.
 */
const initialState = {
  // Global message box
  showAlert: false,
  messageToShow: '',
  subText: '',

  // Sign-in, session and start
  userData: null as UserSession | null,
  /** Becomes "logout" when a sign-out starts. */
  keyclock_logout: 'LoggedOut',
  /** 1 once the databases were prepared for this sign-in. */
  appInitialState: 0,
  isForceUpdate: false,

  // Roles
  userRole: [] as string[],
  currentUserRole: '',

  /** Shows the strip that tells of a change of the network. */
  networkStatusChanged: false,

  /** The countdown of a one-time password; "00:00" when none runs. */
  timer: '00:00',
};

/** Each setter replaces one field whole. */
const FIELD_OF_SETTER = {
  setUserData: 'userData',
  setKeycloakLogout: 'keyclock_logout',
  setAppInitstate: 'appInitialState',
  setForceUpdate: 'isForceUpdate',
  setUserRole: 'userRole',
  setCurrentUserRole: 'currentUserRole',
  setNetStateChanged: 'networkStatusChanged',
  updateTimer: 'timer',
} as const;

type ContextState = typeof initialState;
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
  toggleAlert: (show: boolean, message = '', subText = '') => change({ showAlert: show, messageToShow: message, subText }),
};

export const contextState = store.get;

/** The value of what `select` picks; the caller is drawn again only when that changes. */
export function useContextState<Value>(select: (state: ContextState) => Value): Value {
  return useSyncExternalStore(store.subscribe, () => select(store.get()));
}
