import { useEffect, useEffectEvent } from 'react';
import { useSelector } from 'react-redux';
import { useI18n } from '../core/i18n';
import { savesUnderWay } from '../core/request';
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
  /** An officer has no list of them. */
  onShowRecords?: () => void;
}

/** Why nobody can be signed out now. */
export function BeingSaved({ onClose, onShowRecords }: Props) {
  const { t } = useI18n();
  return (
    <CardDialog
      icon={<WaitingAnimation />}
      title={`${t('Your activities are')} ${t('being saved')}`}
      message={t('Please wait until it’s complete.')}
      buttons={[
        { text: t('OK'), isFilled: true, onPress: onClose },
        ...(onShowRecords ? [{ text: t('View Activity List'), onPress: onShowRecords }] : []),
      ]}
    />
  );
}

/** The same for a worker. It goes on trying to send what waits, and closes by itself once nothing does any more. */
export function LogoutSync(props: Required<Props>) {
  const close = useEffectEvent(props.onClose);
  // What waits is being sent, and counted anew when that has ended.
  const counted = useSelector((state: RootState) => state.user.totalUnsyncHeaderBadgeCount);
  useEffect(() => {
    let isNews = true;
    const closeWhenDone = async () => {
      await savesUnderWay();
      if (!(await somethingWaits()) && isNews) close();
    };
    void closeWhenDone();
    return () => void (isNews = false);
  }, [counted]);

  useInterval(() => fullSync({ byHand: true }), TRY_AGAIN_MS, useScreenShown());

  return <BeingSaved {...props} />;
}
