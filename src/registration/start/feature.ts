import type { Feature } from '../../core/feature';

export default {
  screens: {
    EkycFrsImpInstruction: () => require('./EkycFrsImpInstruction').EkycFrsImpInstruction,
    BeneficiaryChildrenRegister: () => require('./preSteps').BeneficiaryChildrenRegister,
    BeneficiaryMotherStatusSelect: () => require('./preSteps').BeneficiaryMotherStatusSelect,
    BeneficiaryVerifyAadhaarMobile: () => require('./BeneficiaryVerifyAadhaarMobile').BeneficiaryVerifyAadhaarMobile,
    BeneficiaryVerificationProgress: () => require('./BeneficiaryVerificationProgress').BeneficiaryVerificationProgress,
    BeneficiaryRegistrationSuccess: () => require('./BeneficiaryRegistrationSuccess').BeneficiaryRegistrationSuccess,
  },
} satisfies Feature;
