import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { CardDialog, type DialogButton } from '../../ui/choices/CardDialog';
import { Overlay } from '../../ui/fields';
import { appImages } from '../../ui/images';
import { Spinner as AnySpinner } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { COLOR } from '../../ui/tokens';
import { NAVY } from './look';

export const Spinner = () => <AnySpinner color={NAVY} fills />;

/** Blocks its screen, the back button included. */
export const ProgressBarModal = ({ visible }: { visible: boolean }) =>
  visible && (
    <Overlay>
      <View style={styles.box}>
        <Spinner />
      </View>
    </Overlay>
  );

interface DialogProps {
  picture?: number;
  title?: string;
  message: string;
  messageColour?: string;
  buttons: DialogButton[];
  onTapBeside?: () => void;
}

/** Open for as long as it is drawn. It translates its texts, and the back button leaves it alone. */
export function SupervisionDialog({ picture, title, message, messageColour, buttons, onTapBeside }: DialogProps) {
  const { t } = useI18n();
  return (
    <CardDialog
      picture={picture}
      title={title && t(title)}
      message={t(message)}
      messageColour={messageColour}
      accent={NAVY}
      buttons={buttons.map(button => ({ ...button, text: t(button.text) }))}
      onClose={onTapBeside}
      ignoresBack
    />
  );
}

/** Tells what a server has said. */
export const PlannerPopUp = ({ message, onClose }: { message: string; onClose: () => void }) => (
  <SupervisionDialog
    picture={appImages.beneficiaryDeceased}
    message={message}
    messageColour="#FFB829"
    buttons={[{ text: 'Ok', onPress: onClose, isFilled: true }]}
  />
);

interface QuestionProps {
  question: string;
  onYes: () => void;
  /** Follows either answer. */
  onClose: () => void;
  picture?: number;
  yesFirst?: boolean;
  /** A tap beside it does nothing. */
  insists?: boolean;
}

export function ConfirmationPopUp({ question, onYes, onClose, picture, yesFirst, insists }: QuestionProps) {
  const confirm = () => {
    onYes();
    onClose();
  };
  const no = { text: 'No', onPress: onClose };
  const yes = { text: 'Yes', onPress: confirm, isFilled: true };
  return (
    <SupervisionDialog
      picture={picture}
      title="Confirmation"
      message={question}
      buttons={yesFirst ? [yes, no] : [no, yes]}
      onTapBeside={insists ? undefined : onClose}
    />
  );
}

/** The question of the visit screens. */
export const ScheduleVisitsSuccess = (props: Pick<QuestionProps, 'question' | 'onYes' | 'onClose'>) => (
  <ConfirmationPopUp {...props} picture={appImages.beneficiaryDeceased} insists />
);

const styles = StyleSheet.create({ box: { ...LOOK.disc(100), borderRadius: 10, backgroundColor: COLOR.WHITE } });
