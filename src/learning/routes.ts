import type { EcceActivity } from './ecceSlice';
import type { IntroductionTopic } from './topics/topic';

declare module '../core/navigation' {
  interface RouteParams {
    EccsLearningVoiceOver: undefined;
    EccsLearningList: undefined;
    EccsLearningView: { list: EcceActivity };
    EccsLearningSuccess: undefined;
    EcceLearningListSS: undefined;
    Introduction: undefined;
    IntroductionTabDetail: { data: IntroductionTopic };
    /** `linkScreen` is the beneficiary type whose block is scrolled to. */
    KnowMore: { linkScreen?: string } | undefined;
    /** The page at `url`, or with `isHTML` a packaged one: the terms (`isTnC`) or the privacy policy. */
    Support: { title: string; url?: string; isHTML?: boolean; isTnC?: boolean; hasBackButton?: boolean; showHeader?: boolean };
    PrivacyPolicyScreen: undefined;
    TermsOfServices: undefined;
  }
}
