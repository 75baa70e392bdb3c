import type { BeneficiaryType } from '../draft';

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
