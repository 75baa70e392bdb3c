import type { Feature } from '../core/feature';
import { onSignOut } from '../core/signOut';
import { appStore } from '../core/store/appStore';
import { keycloakRevokeToken } from './identity';
import { appLogout, authSlice } from './slices';

export default {
  lastingSlices: [authSlice],
  screens: {
    BeneficiaryInterfaceWelcomeScreen: () => require('./BeneficiaryInterfaceWelcomeScreen').BeneficiaryInterfaceWelcomeScreen,
    Login: () => require('./Login').Login,
    Register: () => require('./mpin/Register').Register,
    MPin: () => require('./mpin/MPin').MPin,
    ResetMPIN: () => require('./mpin/ResetMPIN').ResetMPIN,
    UserRole: () => require('./roles/UserRole').UserRole,
    AWHProfileScreen: () => require('./profile/AWHProfileScreen').AWHProfileScreen,
    AWHSuccessScreen: () => require('./profile/AWHSuccessScreen').AWHSuccessScreen,
    UpdateProfile: () => require('./profile/ProfileForm').UpdateProfile,
    UpdateAWHProfile: () => require('./profile/ProfileForm').UpdateAWHProfile,
    VerifyAadhaar: () => require('./profile/VerifyAadhaar').VerifyAadhaar,
    BankDetails: () => require('./bank/BankDetails').BankDetails,
    AWCUser: () => require('./users/AWCUser').AWCUser,
  },
  start: () => {
    onSignOut({ begin: () => appStore.dispatch(appLogout()), end: () => void keycloakRevokeToken() });
  },
} satisfies Feature;
