export { destinationOf } from './menu/entries';
export { MENU_OF_LIST } from './menu/listMenus';
export { openProfile } from './openProfile';
export { expectedDelivery, mayHaveDelivered } from './pregnancy';
export { extendProfile } from './profile/extensions';
export { loadReferrals } from './profile/referral/requests';
export type { ReferralStatus } from './profile/referral/rules';
export { useUnverifiedAadhaar } from './unverifiedAadhaar';
export { loadUpcoming, type UpcomingList } from './upcomingLists';
