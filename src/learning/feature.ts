import type { Feature } from '../core/feature';
import { ecceSlice } from './ecceSlice';

export default {
  slices: [ecceSlice],
  screens: {
    EccsLearningVoiceOver: () => require('./day/EccsLearningVoiceOver').EccsLearningVoiceOver,
    EccsLearningList: () => require('./day/EccsLearningList').EccsLearningList,
    EccsLearningView: () => require('./day/EccsLearningView').EccsLearningView,
    EccsLearningSuccess: () => require('./day/endings').EccsLearningSuccessScreen,
    EcceLearningListSS: () => require('./day/EcceLearningListSS').EcceLearningListSS,
    Introduction: () => require('./topics/Introduction').Introduction,
    IntroductionTabDetail: () => require('./topics/IntroductionTabDetail').IntroductionTabDetail,
    KnowMore: () => require('./topics/KnowMore').KnowMore,
    Support: () => require('./pages/Support').Support,
    PrivacyPolicyScreen: () => require('./pages/LegalScreen').PrivacyPolicyScreen,
    TermsOfServices: () => require('./pages/LegalScreen').TermsOfServices,
  },
} satisfies Feature;
