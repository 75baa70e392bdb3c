import { useI18n } from '../../core/i18n';
import { appNavigation, useBackButton } from '../../core/navigation';
import { CardDialog } from '../../ui/choices';
import { LOOK } from '../../ui/look';
import { ResultPage, ResultPopup, type ResultProps } from '../../ui/results/ResultPage';
import { Screen } from '../../ui/Screen';
import { VeloraText } from '../../ui/text';

export const toTracker = (): void => appNavigation.goToTab('DailyTracking');

const wellDone = (onPress: () => void): ResultProps => ({
  picture: 'success',
  title: "Well Done! You have completed today's ECCE Learning successfully",
  lines: ['The ECCE-Learning Status will be updated shortly'],
  button: { text: 'GO TO DAILY TRACKING', onPress },
});

interface Props {
  /** The worker stays on the list. */
  onHide: () => void;
  /** She leaves it. */
  onClose: () => void;
}

export const EccsLearningSuccess = ({ onHide, onClose }: Props) => <ResultPopup {...wellDone(onClose)} onBack={onHide} />;

/** The same as a route of its own, which only a message opens. */
export function EccsLearningSuccessScreen() {
  useBackButton();
  return (
    <Screen>
      <ResultPage {...wellDone(toTracker)} />
    </Screen>
  );
}

export function EccsLeaveConfirmation({ onHide, onClose }: Props) {
  const { t } = useI18n();
  return (
    <CardDialog
      sign="information-outline"
      title={t('Information')}
      message={t('Are you sure you want to leave?')}
      onClose={onHide}
      buttons={[
        { text: t('STAY').toUpperCase(), isFilled: true, onPress: onHide },
        { text: t('LEAVE').toUpperCase(), onPress: onClose },
      ]}
    >
      <VeloraText style={[LOOK.note, { textAlign: 'center' }]}>
        Your progress is saved! You can resume the activities anytime from the ECCE-Learning in the Daily tracking
      </VeloraText>
    </CardDialog>
  );
}
