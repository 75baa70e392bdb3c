import type { Feature } from '../../core/feature';

export default {
  screens: {
    EkycFrsImpInstruction: () => require('./EkycFrsImpInstruction').EkycFrsImpInstruction,
    BeneficiaryChildrenRegister: () => require('./questions/preSteps').BeneficiaryChildrenRegister,
    BeneficiaryMotherStatusSelect: () => require('./questions/preSteps').BeneficiaryMotherStatusSelect,
    BeneficiaryVerifyAadhaarMobile: () => require('./numbers/BeneficiaryVerifyAadhaarMobile').BeneficiaryVerifyAadhaarMobile,
    BeneficiaryVerificationProgress: () => require('./numbers/BeneficiaryVerificationProgress').BeneficiaryVerificationProgress,
    FaceCaptureGuide: () => require('../road/face/FaceCaptureGuide').FaceCaptureGuide,
    VerifyPhotoFrs: () => require('./VerifyPhotoFrs').VerifyPhotoFrs,
    VerifyBeneChild3To6YearPhoto: () => require('./VerifyBeneChild3To6YearPhoto').VerifyBeneChild3To6YearPhoto,
    BeneChildrenVerificationProgress: () => require('./samplePages').BeneChildrenVerificationProgress,
    AadhaarDataFetch: () => require('./samplePages').AadhaarDataFetch,
    BeneficiaryRegistrationSuccess: () => require('./BeneficiaryRegistrationSuccess').BeneficiaryRegistrationSuccess,
  },
} satisfies Feature;
