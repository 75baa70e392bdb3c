import type { Feature } from '../../core/feature';

export default {
  screens: {
    BeneficiaryNonAadhaarDeclaration: () => require('./BeneficiaryNonAadhaarDeclaration').BeneficiaryNonAadhaarDeclaration,
    BeneficiaryProofIdentity: () => require('./BeneficiaryProofIdentity').BeneficiaryProofIdentity,
    NonAadhaarFaceCaptureGuide: () => require('./face/beforeCapture').NonAadhaarFaceCaptureGuide,
    NonAadhaarConsent: () => require('./face/beforeCapture').NonAadhaarConsent,
    NonAadhaarFaceCapturePreview: () => require('./face/NonAadhaarFaceCapturePreview').NonAadhaarFaceCapturePreview,
    VerificationBySupervisor: () => require('./status/VerificationBySupervisor').VerificationBySupervisor,
  },
} satisfies Feature;
