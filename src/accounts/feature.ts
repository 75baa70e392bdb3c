import type { Feature } from '../core/feature';
import { onSignOut } from '../core/signOut';
import { appStore } from '../core/store/appStore';
import { appLogout, authSlice, loginSlice } from './slices';

export default {
  slices: [loginSlice],
  lastingSlices: [authSlice],
  screens: {
    BeneficiaryInterfaceWelcomeScreen: () =>
      require('./BeneficiaryInterfaceWelcomeScreen').BeneficiaryInterfaceWelcomeScreen,
    Login: () => require('./Login').Login,
    Register: () => require('./mpin/Register').Register,
    MPin: () => require('./mpin/MPin').MPin,
    ResetMPIN: () => require('./mpin/ResetMPIN').ResetMPIN,
    UserRole: () => require('./roles/UserRole').UserRole,
  },
  start: () => onSignOut({ end: () => appStore.dispatch(appLogout()) }),
} satisfies Feature;
