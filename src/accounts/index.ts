export { LogoutSync } from './LogoutSync';
export { recordsWait } from './recordsWait';
export { roleTitle, heldCharges, isAdditional, loadCharges, placeOf, roleNameOf, type Charge } from './roles/charges';
export { appLogout } from './slices';
export { signOut } from './signIn';
export { askForCentreUsers } from './users/centreUsers';
export { settleLastRun } from './lastRun';
