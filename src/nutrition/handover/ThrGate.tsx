import { useEffect, useEffectEvent, useState } from 'react';
import { useI18n } from '../../core/i18n';
import { tellFault } from '../../core/tellFault';
import { showError } from '../../core/toast';
import { askEkycStart, EkycSteps, FaceCheck, type FaceCheckEnd } from '../../identity';
import { refreshPerson, useRecord } from '../../storage/cache/lists';
import { CardDialog } from '../../ui/choices';
import { useIsOnline } from '../../ui/hooks';
import type { RationChoice } from '../entry';
import type { Terms, ThrHcmListRecord } from '../row';
import type { FrsStatusRecord } from './receivers';
import { firstStep, skipsChecks, stepAfterMobile, stepNow, type Decision } from './gateRules';
import { ThrPhotoAlertModal } from './ThrPhotoAlertModal';
import { ThrScreenModal } from './ThrScreenModal';

interface Props {
  row: ThrHcmListRecord;
  terms: Terms;
  onHandOver: (ration: RationChoice) => void;
  onClose: () => void;
}

/** The way from a row's THR button to a finished hand-over: mobile number, eKYC, photo, then the sheet. It changes no row. */
export function ThrGate({ row, terms, onHandOver, onClose }: Props) {
  const { t } = useI18n();
  const isOnline = useIsOnline();
  const [step, setStep] = useState(() => firstStep(row, isOnline));
  const [address, setAddress] = useState<string>();
  const [neededCapture, setNeededCapture] = useState(false);
  const [verifiedFace, setVerifiedFace] = useState<FrsStatusRecord>();
  const record = useRecord(row.beneficiary_type, row.beneficiary_id);
  const beneficiary = { ...record, ...row, id: row.beneficiary_id, face_verified: String(row.face_verified) };

  /** Undefined after a failure, which it has told. */
  const askStart = () =>
    askEkycStart(row, 'ration').then(start => {
      if (start?.ekyc_url) setAddress(start.ekyc_url);
      return start ?? {};
    }, tellFault);

  // The address arrives while the worker reads the alerts, and so does what the server has found out since the list came.
  const opened = useEffectEvent(() => {
    if (skipsChecks(row, isOnline)) return;
    void askStart();
    if (step !== 'sheet') void refreshPerson(row.beneficiary_type, row.beneficiary_id);
  });
  useEffect(() => opened(), []);

  function follow({ opens, closes, isBusy, needsCapture, face }: Decision) {
    if (needsCapture) setNeededCapture(true);
    if (face) setVerifiedFace(face);
    if (isBusy) showError('Your previous request is in progress. Please wait for some time');
    if (opens) setStep(opens);
    else if (closes) onClose();
  }

  function endFaceCheck(end: FaceCheckEnd) {
    if (end === 'matched') setVerifiedFace({ face_verified: '1', face_verified_at: terms.today });
    if (end !== 'left') setStep('sheet');
    else if (step === 'verification') setStep('photoAlert');
    else onClose();
  }

  switch (stepNow(step, row)) {
    case 'mobileAlert':
      return (
        <CardDialog
          sign="cellphone-remove"
          title={t('Mobile number is not verified')}
          message={t('Please verify beneficiary mobile number in order to proceed with THR distribution')}
          buttons={[{ text: t('Skip'), onPress: () => setStep(stepAfterMobile(row, isOnline)) }]}
          onClose={onClose}
        />
      );
    case 'photoAlert':
      return <ThrPhotoAlertModal row={row} askStart={askStart} onDecided={follow} onClose={onClose} />;
    case 'ekyc':
      return (
        <EkycSteps
          beneficiary={beneficiary}
          place="ration"
          address={address}
          onEnd={end => (end === 'left' ? onClose() : setStep(end === 'faceNeeded' ? 'consent' : 'sheet'))}
        />
      );
    case 'consent':
    case 'verification':
      return (
        <FaceCheck
          beneficiary={beneficiary}
          startsAt={step === 'consent' ? 'consent' : 'verification'}
          guideTitle="Face Capturing Guider"
          onEnd={endFaceCheck}
        />
      );
    case 'sheet':
      return (
        <ThrScreenModal
          row={row}
          terms={terms}
          verifiedFace={verifiedFace}
          onClose={onClose}
          onHandOver={(days, packets, proof) =>
            onHandOver({ kind: 'thr', days, packets, handOver: neededCapture ? { ...proof, face_capture_method: 'yes' } : proof })
          }
        />
      );
  }
}
