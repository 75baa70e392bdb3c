import { useBackButton, useFormProgress, type ScreenProps } from '../../core/navigation';
import { AppBar, CustomModal } from '../../ui/frames';
import { useOpenedAt, useSubmit } from '../../ui/hooks';
import { NothingToShow } from '../../ui/NothingToShow';
import { Screen } from '../../ui/Screen';
import { COLOR } from '../../ui/tokens';
import { findingOf, sendPrecondition, type Answers } from '../checks/answers';
import { backToProfile, type ReferralRoad } from '../road';
import { ReferralResult } from './ReferralResult';
import { AFTER_APPETITE_TEST, LONG_SAM, SENT_FOR_ASSESSMENT, WITHOUT_APPETITE_TEST } from './table';

/** What the checks have found, with the next step. */
export function CheckResult({ navigation, route }: ScreenProps<'RefusedFood' | 'AdditionalInfoResult'>) {
  const { answers, theProfileData, ...road } = route.params;
  const openedAt = useOpenedAt();
  useBackButton();
  const assessment = useSubmit((of: ReferralRoad, found: Answers) => sendPrecondition(of, found, openedAt), {
    holdsNothing: true,
    about: theProfileData?.name,
    success: SENT_FOR_ASSESSMENT.heading,
    after: () => navigation.navigate('AdditionalResultSuccess'),
  });
  // Only an assessment takes the answers along that are still unsent.
  useFormProgress(() => (answers && findingOf(answers) === 'unknown' && !assessment.isDone ? 'filled' : undefined));
  if (!answers || !theProfileData) return <NothingToShow title="Referral Status" />;

  const finding = findingOf(answers);
  const appetite = answers.appetite_test;
  const goOn = () => {
    if (finding === 'no condition') return backToProfile();
    if (finding === 'unknown') return assessment.submit({ ...road, theProfileData }, answers);
    const { referId, minBeneReferDate } = road;
    const timeline = appetite ? { appetite: true, appetiteNoCondition: true } : { medicalValue: 'Yes' };
    return navigation.navigate('BeneficiaryReferral', { theProfileData, referId, minBeneReferDate, ...timeline });
  };

  return (
    <LightScreen>
      <ReferralResult
        result={(appetite ? AFTER_APPETITE_TEST : WITHOUT_APPETITE_TEST)[finding]!}
        appetite={appetite}
        onPress={goOn}
        isBusy={assessment.isSending || assessment.isDone}
      />
    </LightScreen>
  );
}

export function AdditionalResultSuccess() {
  useBackButton();
  return (
    <LightScreen>
      <ReferralResult result={SENT_FOR_ASSESSMENT} onPress={backToProfile} />
    </LightScreen>
  );
}

const LightScreen = ({ children }: { children: React.ReactNode }) => <Screen backgroundColor={COLOR.WILD_SAND}>{children}</Screen>;

/** For the profile: after three months of severe wasting no test is needed. */
export const SamNotice = ({ onRefer, onClose }: { onRefer: () => void; onClose: () => void }) => (
  <CustomModal transparent animationType="slide" backdrop={COLOR.WHITE} onRequestClose={onClose}>
    <AppBar title="" onBackArrowPress={onClose} />
    <ReferralResult result={LONG_SAM} onPress={onRefer} />
  </CustomModal>
);
