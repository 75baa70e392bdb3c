import { extendProfile } from '../beneficiaries';
import type { Feature } from '../core/feature';

export default {
  screens: {
    BeneficiaryReferralList: () => require('./BeneficiaryReferralList').BeneficiaryReferralList,
    BeneficiaryReferral: () => require('./timeline/BeneficiaryReferral').BeneficiaryReferral,
    AppetiteTest: () => require('./checks/AppetiteTest').AppetiteTest,
    ReferralAdditionalInfo: () => require('./checks/ReferralAdditionalInfo').ReferralAdditionalInfo,
    Accordian: () => require('./checks/Accordian').Accordian,
    OedemaTest: () => require('./checks/OedemaTest').OedemaTest,
    RefusedFood: () => require('./results/screens').CheckResult,
    AdditionalInfoResult: () => require('./results/screens').CheckResult,
    AdditionalResultSuccess: () => require('./results/screens').AdditionalResultSuccess,
  },
  start: () =>
    extendProfile({
      guideline: () => require('./GuidelineModal').GuidelineModal,
      samNotice: () => require('./results/screens').SamNotice,
    }),
} satisfies Feature;
