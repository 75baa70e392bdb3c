export {};

declare module '../../core/navigation' {
  /** The centre and the registration under review lie in `underReview.ts`. */
  interface RouteParams {
    NonAadharAWCList: undefined;
    NonAadharStatusList: undefined;
    NonAadhaarBeneficiaryView: undefined;
    SuccessRejectBeneficiaryView: undefined;
    /** Its key in the object storage. */
    BeneficiaryDocumentView: { path: string };
  }
}
