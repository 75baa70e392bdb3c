import type { Feature } from '../../core/feature';

export default {
  screens: {
    AadhaarVerify: () => require('./aadhaar/AadhaarVerify').AadhaarVerify,
    UnverifiedAadhaarBeneficiaries: () => require('./aadhaar/UnverifiedAadhaarBeneficiaries').UnverifiedAadhaarBeneficiaries,
    BirthRegistrationDataFetch: () => require('./birthNumber/screens').BirthRegistrationDataFetch,
    BirthRegistrationSuccess: () => require('./birthNumber/screens').BirthNumberAddedScreen,
    UpdateBirthRegistrationNo: () => require('./birthNumber/screens').BirthNumberScreen,
    FatherGuardianList: () => require('./guardian/FatherGuardianList').FatherGuardianList,
    PhoneVerification: () => require('./mobile/PhoneVerification').PhoneVerification,
    UnverifiedMobileList: () => require('./mobile/UnverifiedMobileList').UnverifiedMobileList,
  },
} satisfies Feature;
