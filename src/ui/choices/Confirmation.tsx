import { useI18n } from '../../core/i18n';
import { CardDialog } from './CardDialog';

interface Props {
  /** Translated. */
  message?: string;
  /** The text of the button that agrees. */
  confirmText?: string;
  /** Fills the button that agrees instead of the one that keeps things as they are. */
  favoursConfirm?: boolean;
  onAnswer: (isConfirmed: boolean) => void;
}

/** Asks before a choice with lasting effect. It is open for as long as it is drawn. */
export function Confirmation({ message = '', confirmText = 'CONFIRM', favoursConfirm = false, onAnswer }: Props) {
  const { t } = useI18n();
  return (
    <CardDialog
      sign="help-circle-outline"
      title={t('Confirmation')}
      message={t(message)}
      buttons={[
        { text: t('CANCEL'), isFilled: !favoursConfirm, onPress: () => onAnswer(false) },
        { text: t(confirmText), isFilled: favoursConfirm, onPress: () => onAnswer(true) },
      ]}
    />
  );
}
