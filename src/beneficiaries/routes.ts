import type { ListRecord } from '../storage/cache/lists';
import type { AadhaarStatus } from './unverifiedAadhaar';

export interface ProfileParams {
  theProfileData: ListRecord;
  /** The screen name of her list; from the referral list her type. */
  screen: string;
  /** "beneficiaryList", "LBW" or "BeneficiaryListReferral". */
  fromScreen: string;
  theStatusOfAadhar?: AadhaarStatus[];
}

/** What the action menu hands to the screen that it opens. */
export interface MenuParams {
  beneficiary: ListRecord;
  nextScreen?: string;
  listKey: string;
  screenName: string;
  /** Her name with her father's or husband's. */
  userName: string;
  dob?: string | null;
  gender?: string | null;
  fromScreen?: string;
}

/** The two screens that end a pregnancy hand these on to each other. */
export interface OutcomeParams extends Partial<MenuParams> {
  beneficiary: ListRecord;
  /** The worker began on the upcoming changes, and returns there. */
  fromMigrationHome?: boolean;
  /** The page of her delivery lies beneath. */
  isOverDelivery?: boolean;
}

declare module '../core/navigation' {
  interface RouteParams {
    /** `addsAnother` opens the choice of a category. */
    BeneficiaryHome: { comeFromAwwHome?: boolean; addsAnother?: boolean } | undefined;
    /** Without parameters it returns to the list that is open. */
    BeneficiaryList: { screenName: string; resetItem?: boolean; fromMore?: string } | undefined;
    BeneficiaryListProfile: ProfileParams;
    ApaarIdCreation: { item: ListRecord };
    DcpoComment: Pick<MenuParams, 'beneficiary'>;
    BeneficiaryProfile: { screen: string };
    MigrateProfile: { beneficiary: ListRecord; screenName: string };
    Miscarriage: OutcomeParams;
    MigrateToLactatingMother: OutcomeParams;
    VerifyChildAadhaar: Pick<MenuParams, 'beneficiary'>;
  }
}
