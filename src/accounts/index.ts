export { BeingSaved, LogoutSync } from './LogoutSync';
export { recordsWait } from './recordsWait';
export { heldCharges, isAdditional, loadCharges, placeOf, roleNameOf, type Charge } from './roles/charges';
export { beginWork, enterRole, signOut, WORKER } from './signIn';
export { askForCentreUsers } from './users/centreUsers';
export { restoreRole, settleLastRun } from './lastRun';
