import type { Answers } from './checks/answers';
import type { ReferralRoad } from './road';
import type { TimelineChoice } from './timeline/steps';

declare module '../core/navigation' {
  interface RouteParams {
    BeneficiaryReferralList: undefined;
    BeneficiaryReferral: ReferralRoad & TimelineChoice;
    AppetiteTest: ReferralRoad;
    /** After a good appetite it asks about oedema too. */
    ReferralAdditionalInfo: ReferralRoad & { appetiteTest?: 'good' };
    RefusedFood: ReferralRoad & { answers: Answers };
    AdditionalInfoResult: ReferralRoad & { answers: Answers };
    AdditionalResultSuccess: undefined;
    Accordian: undefined;
    OedemaTest: undefined;
  }
}
