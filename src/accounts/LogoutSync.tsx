import { useI18n } from '../core/i18n';
import { CardDialog } from '../ui/choices';
import { WaitingAnimation } from '../ui/animations';

interface Props {
  onClose: () => void;
  onShowRecords: () => void;
}

/** Why nobody can be signed out now. */
export function LogoutSync({ onClose, onShowRecords }: Props) {
  const { t } = useI18n();
  return (
    <CardDialog
      icon={<WaitingAnimation />}
      title={`${t('Your activities are')} ${t('being saved')}`}
      message={t('Please wait until it’s complete.')}
      buttons={[
        { text: t('OK'), isFilled: true, onPress: onClose },
        { text: t('View Activity List'), onPress: onShowRecords },
      ]}
    />
  );
}
