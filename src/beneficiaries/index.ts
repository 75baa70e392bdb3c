export { MENU_OF_LIST } from './menu/listMenus';
export { openProfile } from './openProfile';
export { expectedDelivery, mayHaveDelivered } from './pregnancy';
export { extendProfile, type ProfileExtension } from './profile/extensions';
export { loadReferrals } from './profile/referral/requests';
export { getBeneficiaryType, identityLine, maskedMobileOf } from './record';
export type { MenuParams, ProfileParams } from './routes';
export { useUnverifiedAadhaar, type AadhaarStatus } from './unverifiedAadhaar';
export { loadUpcoming, type UpcomingList } from './upcomingLists';
