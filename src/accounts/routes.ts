import type { Holder } from './bank/account';
import type { AwcUserRecord } from './users/AWCUser';

declare module '../core/navigation' {
  interface RouteParams {
    BeneficiaryInterfaceWelcomeScreen: undefined;
    Login: { onboardData?: boolean } | undefined;
    Register: { isForgot?: boolean } | undefined;
    MPin: { token?: string } | undefined;
    ResetMPIN: undefined;
    AWHProfileScreen: { fromScreen?: string } | undefined;
    AWHSuccessScreen: { error: boolean; status: string; fromScreen?: string };
    UpdateProfile: undefined;
    UpdateAWHProfile: undefined;
    VerifyAadhaar: undefined;
    BankDetails: Holder | undefined;
    AWC_User: { beneficiary?: AwcUserRecord } | undefined;
  }
}
