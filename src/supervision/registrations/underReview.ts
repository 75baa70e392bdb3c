import { sessionValue } from '../../core/store/sharedValue';
import type { CentreCount, Registration } from './requests';

/** The sector's registrations without Aadhaar, counted by centre, as the home last loaded them. */
export const centreCounts = sessionValue<CentreCount[]>([]);

/** The centre whose lists the review shows, and the registration that was opened from them. */
export const reviewedCentre = sessionValue<CentreCount | undefined>(undefined);
export const reviewedRegistration = sessionValue<Registration | undefined>(undefined);
