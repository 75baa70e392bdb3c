import type { RegistrationRequest } from '../../storage/registrations/queue';
import type { CheckedRecord } from './record';

interface Opener {
  /** Opened from the list of unverified Aadhaar numbers. */
  isAadaar?: boolean;
  /** Opened from a profile, or for the mobile number. */
  isPhoneVerified?: boolean;
  aadhaarError?: string;
}

interface Check extends Opener {
  /** The road began at the home screen, and ends there. */
  comeFromHome?: boolean;
  /** The category whose list the road ends at otherwise. */
  screenName?: string;
}

declare module '../../core/navigation' {
  interface RouteParams {
    AadhaarVerify: Check & { beneficiary: CheckedRecord };
    UnverifiedAadhaarBeneficiaries: Opener | undefined;
    PhoneVerified: Check & {
      beneficiary?: CheckedRecord;
      /** The number of somebody who is registered. Without it, that of the registration in `valCopy`. */
      isMobileVerify?: boolean;
      id?: number | string;
      valCopy?: RegistrationRequest;
    };
    UnverifiedMobileList: undefined;
    FatherGuardianList: undefined;
    UpdateBirthRegistrationNo: { item: CheckedRecord };
    BirthRegistrationSuccess: undefined;
    BirthRegistrationDataFetch: undefined;
  }
}
