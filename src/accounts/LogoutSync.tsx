import { useEffect, useEffectEvent } from 'react';
import { useSelector } from 'react-redux';
import { useI18n } from '../core/i18n';
import type { RootState } from '../core/store/appStore';
import { fullSync } from '../storage/sync/fullSync';
import { somethingWaits } from '../storage/sync/waiting';
import { WaitingAnimation } from '../ui/animations';
import { CardDialog } from '../ui/choices';
import { useInterval } from '../ui/hooks';
import { useScreenShown } from '../ui/screenShown';

/** What failed goes once more then; a try that is still under way is joined. */
const TRY_AGAIN_MS = 10_000;

interface Props {
  onClose: () => void;
  onShowRecords: () => void;
}

/** Why nobody can be signed out now. It goes on trying to send what waits, and closes by itself once nothing does any more. */
export function LogoutSync({ onClose, onShowRecords }: Props) {
  const { t } = useI18n();
  const close = useEffectEvent(onClose);
  // What waits is being sent, and counted anew when that has ended.
  const counted = useSelector((state: RootState) => state.user.totalUnsyncHeaderBadgeCount);
  useEffect(() => {
    let isNews = true;
    void somethingWaits().then(waits => isNews && !waits && close());
    return () => void (isNews = false);
  }, [counted]);

  useInterval(() => fullSync({ byHand: true }), TRY_AGAIN_MS, useScreenShown());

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
