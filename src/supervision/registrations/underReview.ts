import { chargeValue } from '../chargeValue';
import type { CentreCount, Registration } from './requests';

/** The sector's registrations without Aadhaar, counted by centre, as the home last loaded them; undefined until they have come. */
export const centreCounts = chargeValue<CentreCount[] | undefined>(undefined);

/** The centre whose lists the review shows, and the registration that was opened from them. */
export const reviewedCentre = chargeValue<CentreCount | undefined>(undefined);
export const reviewedRegistration = chargeValue<Registration | undefined>(undefined);

/** The centre's own list is newer than its count. */
export const noteWaiting = (awcId: CentreCount['awc_id'], pending_count: number): void =>
  centreCounts.set(centreCounts.get()?.map(one => (String(one.awc_id) === String(awcId) ? { ...one, pending_count } : one)));
