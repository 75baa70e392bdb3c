export {};

declare module '../../core/navigation' {
  interface RouteParams {
    BeneficiaryEkyc: undefined;
    BeneficiaryKycError: undefined;
    BeneficiaryKycSuccess: undefined;
  }
}
