import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { ModalPage, Tips } from '../../identity';
import { CardDialog } from '../../ui/choices';
import { useIsOnline, useSaveAfter, useTimeout } from '../../ui/hooks';
import { LoaderData } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { ResultPopup } from '../../ui/results/ResultPage';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { BAD_VIDEO, type MatchAlert, type MatchResult } from './match';

const RESULT_MS = 5000;

interface ResultProps extends MatchResult {
  onMatched: () => void;
  onTryAgain: () => void;
  /** The phone's back button hands nothing over. */
  onBack: () => void;
}

/** How a match has ended. After five seconds it hands the ration over, or leads back to the sheet. */
export function ThrPhotoMatchModal({ isMatched, reply, onMatched, onTryAgain, onBack }: ResultProps) {
  const isOnline = useIsOnline();
  // A network that comes or goes gets the time anew, since it decides how the ration is saved.
  useSaveAfter(onMatched, RESULT_MS, isMatched, isOnline);
  useTimeout(onTryAgain, RESULT_MS, !isMatched);

  return (
    <ResultPopup
      picture={isMatched ? 'success' : 'error'}
      title={isMatched ? 'Face Authenticated' : reply?.message || 'Unable to match the face'}
      button={isMatched ? undefined : { text: 'Try Again', onPress: onTryAgain }}
      onBack={onBack}
    >
      {reply?.code === BAD_VIDEO && (
        <View style={styles.tips}>
          <Tips method="video" />
        </View>
      )}
    </ResultPopup>
  );
}

export const ThrVideoLoadModal = ({ onClose }: { onClose: () => void }) => (
  <ModalPage ground={COLOR.DIMMED} onBack={onClose}>
    <View style={styles.middle}>
      <View style={styles.box}>
        <LoaderData />
        <VeloraText style={styles.waiting}>Your request is being processed. Please wait...</VeloraText>
      </View>
    </View>
  </ModalPage>
);

export function ErrorAlertModal({ heading, text, onClose }: MatchAlert & { onClose: () => void }) {
  const { t } = useI18n();
  return (
    <CardDialog
      sign="alert-circle-outline"
      title={t(heading)}
      message={t(text)}
      buttons={[{ text: t('Okay'), isFilled: true, onPress: onClose }]}
      onClose={onClose}
    />
  );
}

const styles = StyleSheet.create({
  tips: { alignSelf: 'stretch', gap: 12 },
  middle: { flex: 1, justifyContent: 'center', padding: 32 },
  box: { ...LOOK.card, gap: 14, padding: 24 },
  waiting: { ...LOOK.label, textAlign: 'center' },
});
