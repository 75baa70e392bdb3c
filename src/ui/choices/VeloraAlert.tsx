import { useState } from 'react';
import { useI18n } from '../../core/i18n';
import { saveAfter } from '../../core/timing';
import { CardDialog } from './CardDialog';

interface Props {
  visible: boolean;
  /** Shown as given, like the content: the caller translates them. */
  alertTitle?: string;
  alertContent?: string;
  onCancel: () => void;
  onOk: () => void;
}

/** A question with CANCEL and OK. It stays until the caller takes `visible` back. */
export const VeloraAlert = ({ visible, ...question }: Props) => (visible ? <OpenAlert {...question} /> : null);

/** Long enough to see which button was pressed. */
const ANSWER_DELAY = 100;

function OpenAlert({ alertTitle, alertContent, onCancel, onOk }: Omit<Props, 'visible'>) {
  const { t } = useI18n();
  const [answer, setAnswer] = useState<'cancel' | 'ok' | null>(null);

  const press = (pressed: 'cancel' | 'ok', report: () => void) => () => {
    if (answer) return;
    setAnswer(pressed);
    // The answer counts even when the alert is hidden meanwhile.
    saveAfter(ANSWER_DELAY, report);
  };

  return (
    <CardDialog
      animation="slide"
      sign="information-outline"
      title={alertTitle}
      message={alertContent}
      buttons={[
        { text: t('Cancel').toUpperCase(), isFilled: answer === 'cancel', onPress: press('cancel', onCancel) },
        { text: t('Ok').toUpperCase(), isFilled: answer !== 'cancel', onPress: press('ok', onOk) },
      ]}
    />
  );
}
