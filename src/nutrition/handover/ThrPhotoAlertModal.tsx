import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useI18n } from '../../core/i18n';
import { sleep, withLimit } from '../../core/timing';
import { showError } from '../../core/toast';
import { askEkycStatus, askFaceStatus, EKYC_PLACES } from '../../identity';
import { CardDialog } from '../../ui/choices';
import { useIsOnline } from '../../ui/hooks';
import { LoaderData } from '../../ui/loaders';
import type { ThrHcmListRecord } from '../row';
import { alertTexts, decide, type Decision, type Replies } from './gateRules';

/** How long the two status replies are given. */
const STATUS_WAIT_MS = 5000;

interface Props {
  row: ThrHcmListRecord;
  askStart: () => Promise<{ ekyc_url?: string; ekyc_status?: string } | undefined>;
  onDecided: (decision: Decision) => void;
  onClose: () => void;
}

/** Says what is missing of eKYC and photo, and asks the server whether some of it is under way. */
export function ThrPhotoAlertModal({ row, askStart, onDecided, onClose }: Props) {
  const { t } = useI18n();
  const isOnline = useIsOnline();
  const [isWaiting, setWaiting] = useState(false);
  const statuses = useRef<Omit<Replies, 'hasAddress'>>({ ekyc: [], frs: [] });
  const { title = '', subtitle = '' } = alertTexts(row, isOnline);

  async function checkStart() {
    const start = await withLimit(askStart());
    if (start && !start.ekyc_url && start.ekyc_status === 'N') showError(EKYC_PLACES.ration.noAddress);
    return start;
  }
  const check = useEffectEvent(checkStart);
  useEffect(() => void check(), []);

  const finish = useEffectEvent((hasAddress: boolean) => onDecided(decide(row, { ...statuses.current, hasAddress })));
  useEffect(() => {
    if (!isWaiting) return;
    let isOpen = true;
    void (async () => {
      const start = await check();
      if (start) await sleep(STATUS_WAIT_MS);
      if (!isOpen) return;
      setWaiting(false);
      if (start) finish(!!start.ekyc_url);
    })();
    return () => void (isOpen = false);
  }, [isWaiting]);

  function proceed() {
    if (!isOnline) return onDecided({ opens: 'sheet' });
    void askEkycStatus(row.beneficiary_id).then(list => (statuses.current.ekyc = list));
    void askFaceStatus(row.beneficiary_id).then(list => (statuses.current.frs = list));
    setWaiting(true);
  }

  return (
    <CardDialog
      sign="account-alert-outline"
      title={t(title)}
      message={t(subtitle)}
      buttons={[{ text: t('Proceed'), isFilled: true, disabled: isWaiting, onPress: proceed }]}
      onClose={onClose}
    >
      {isWaiting && <LoaderData />}
    </CardDialog>
  );
}
