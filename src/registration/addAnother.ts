import { sharedValue } from '../core/store/sharedValue';

/** True while the Beneficiaries home is to open its choice of category at its next focus; that home sets it back. */
export const offersCategoryChoice = sharedValue(false);
