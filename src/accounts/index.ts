export { LogoutSync } from './LogoutSync';
export { recordsWait } from './recordsWait';
export { heldCharges, isAdditional, loadCharges, placeOf, roleNameOf, type Charge } from './roles/charges';
export { beginWork, signOut, WORKER } from './signIn';
export { askForCentreUsers } from './users/centreUsers';
export { settleLastRun } from './lastRun';
