import { BeneficiaryType } from '../../core/constants/beneficiaryLists';

declare module '../../core/navigation' {
  interface RouteParams {
    BeneficiaryNonAadhaarDeclaration: { formValues: { beneficiary_type: BeneficiaryType | '' } };
    BeneficiaryProofIdentity: undefined;
    NonAadhaarFaceCaptureGuide: undefined;
    NonAadhaarConsent: undefined;
    NonAadhaarFaceCapturePreview: undefined;
    VerificationBySupervisor: undefined;
  }
}
