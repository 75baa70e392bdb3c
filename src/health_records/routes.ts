/*
 * Declares which params each health record route takes, by adding to the RouteParams interface of
 * the navigation module. It has types alone and leaves nothing at run time. Calls to navigate and
 * the props of the screens are checked against these entries, so a changed param shows up as a
 * type error on both sides.
 */
import type { ListRecord } from '../storage/cache/lists';

interface About {
  item: ListRecord;
}

export interface HealthConsentRequestParams {
  /** The account's number, with hyphens. */
  healthId: string;
  /**
   * HealthConsentRequest looks this up among the asked accounts, so it has to be written the same
   * way in both places.
   */
  abhaAddress: string;
  nameOfBeneficiary?: string;
  theProfileData: ListRecord;
}

type Account = Partial<Pick<HealthConsentRequestParams, 'healthId' | 'abhaAddress'>>;

/**
 * Interfaces of the same name merge, so these entries join those declared elsewhere. The import
 * above makes this a module, which such an augmentation requires.
 */
declare module '../core/navigation' {
  interface RouteParams {
    CreateRetrieveAbhaHome: { beneficiary: ListRecord };
    CreateRetrieveAbha: About;
    CreateRetrieveAbhaTwo: About;
    AbhaAlreadyCreated: About;
    AbhaDemoAuth: About;
    AadhaarDemoAuth: About;
    CreateHealthIdUsingAbha: About & { abhaId: string };
    HealthIdAbhaOTP: About & { abhaId: string; txnId: string };
    /**
     * The number travels as text although the record may hold it as a number.
     */
    CreateHealthIdUsingAadhaar: About & { beneficiaryAadhaar: string };
    HealthIdAadhaarOTP: About & { phoneAadhaar: string };
    /** `healthId` is the number as the national system wrote it; `createCase` shows it, to be noted down. */
    HealthIdSuccessMessage: About & { healthId: string; abhaAddress: string; createCase: boolean };
    /** Her record together with its further details. */
    LinkProfileAbhaDemo: About;
    CareProfileSuccess: undefined;

    HealthConsentRequest: HealthConsentRequestParams;
    HealthConsentRequestForm: Partial<HealthConsentRequestParams>;
    /**
     * HealthSuccessRequest takes a missing abhaAddress as the sign that no form lies beneath it,
     * so callers that come from the form have to pass it.
     */
    HealthSuccessRequest: Partial<HealthConsentRequestParams>;
    HealthRecordList: Partial<HealthConsentRequestParams>;
    HealthRecordListNew: Account & { consentId: string | number };
    HealthRecordIndividualList: Account & { transactionId: string | number; organizationName?: string };
    HealthRecordView: {
      careContextRef?: string;
      display?: string;
      practitioner?: string;
      organizationName?: string;
      performed?: string;
      /** A PDF, as Base64. */
      content?: string;
    };

    RCHProfilePW: { profile: ListRecord };
    RCHProfileLM: { profile: ListRecord };
    AncOne: undefined;
  }
}
