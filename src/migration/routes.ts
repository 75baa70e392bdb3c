import type { ListRecord } from '../storage/cache/lists';
import type { MigratedBeneficiaryRow, MigrationCandidate } from './people';

export interface OtpParams {
  /** The mobile number. */
  phoneAadhaar: string;
  /** The id of the OTP that the search has had sent. */
  resId?: number | string;
  fromScreen: 'SearchMigratedBeneficiaries' | 'BeneficiariesListing';
  /** From the listing: whose number it is. */
  searchObj?: MigrationCandidate;
}

declare module '../core/navigation' {
  interface RouteParams {
    MigrationOutSuccessMessage: { beneficiary: ListRecord };
    MigratedOutSuccessMsg2: { beneficiary: MigratedBeneficiaryRow };
    MigratedOutBeneficiaries: undefined;
    MigratedInBeneficiaries: undefined;
    MigratedProfileList: undefined;
    SearchMigratedBeneficiaries: undefined;
    VerifyMobileOtp: OtpParams;
    NoBeneficiariesFound: undefined;
    /** Its rows are those of `foundCandidates`. */
    BeneficiariesListing: { fromScreen: 'VerifyMobileOtp' } | undefined;
    AadhaarVerification: { searchObj: MigrationCandidate };
    MigratedAadhaar: undefined;
    MigrationRequest: { searchObj: MigrationCandidate };
    UpcomingBeneficiaryChanges: undefined;
    UpcomingBeneRequestStatus: undefined;
    MigrateProfileListNew: undefined;
    SearchBeneficiary: undefined;
    VerifyBeneficiaryMobileNo: { phoneAadhaar: string; resId?: number | string; idSend?: number | string; beneficiary?: ListRecord };
    AadhaarNotVerifiedPage: { phoneAadhaar: string; u_info: MigrationCandidate[] };
  }
}
