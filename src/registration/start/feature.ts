import type { Feature } from '../../core/feature';

export default {
  screens: {
    EkycFrsImpInstruction: () => require('./EkycFrsImpInstruction').EkycFrsImpInstruction,
    BeneficiaryChildrenRegister: () => require('./preSteps').BeneficiaryChildrenRegister,
    BeneficiaryMotherStatusSelect: () => require('./preSteps').BeneficiaryMotherStatusSelect,
    BeneficiaryVerifyAadhaarMobile: () => require('./BeneficiaryVerifyAadhaarMobile').BeneficiaryVerifyAadhaarMobile,
    BeneficiaryVerificationProgress: () => require('./BeneficiaryVerificationProgress').BeneficiaryVerificationProgress,
    FaceCaptureGuide: () => require('../road/FaceCaptureGuide').FaceCaptureGuide,
    VerifyPhotoFrs: () => require('./VerifyPhotoFrs').VerifyPhotoFrs,
    VerifyBeneChild3To6YearPhoto: () => require('./VerifyBeneChild3To6YearPhoto').VerifyBeneChild3To6YearPhoto,
    BeneChildrenVerificationProgress: () => require('./samplePages').BeneChildrenVerificationProgress,
    AadhaarDataFetch: () => require('./samplePages').AadhaarDataFetch,
    BeneficiaryRegistrationSuccess: () => require('./BeneficiaryRegistrationSuccess').BeneficiaryRegistrationSuccess,
  },
} satisfies Feature;
