import type { Applicant } from '../road/eligibility/checks';

export interface StartParams {
  /** The category, by the name of its list. */
  screenName: string;
  /** Who opened the registration. "More" is the one without Aadhaar. */
  keyName: 'Home' | 'Beneficiaries' | 'ActionCenter' | 'More';
}

declare module '../../core/navigation' {
  interface RouteParams {
    /** `configType` only chooses the instructions. */
    EkycFrsImpInstruction: StartParams & { configType?: 'NON_AADHAAR' };
    BeneficiaryChildrenRegister: Pick<StartParams, 'screenName'>;
    BeneficiaryMotherStatusSelect: StartParams;
    BeneficiaryVerifyAadhaarMobile: { screenName?: string; no_of_child?: number };
    BeneficiaryVerificationProgress: { formValues: Applicant };
    FaceCaptureGuide: undefined;
    VerifyPhotoFrs: undefined;
    VerifyBeneChild3To6YearPhoto: {
      child_profile_image?: string;
      child_vector_image?: number[];
      /** "benefList" for a child that is registered already. */
      screenN?: string;
      theProfileData?: { id: number | string; name?: string };
    };
    BeneChildrenVerificationProgress: undefined;
    AadhaarDataFetch: undefined;
  }
}
