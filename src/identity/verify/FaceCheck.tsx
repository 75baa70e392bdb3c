import { useState } from 'react';
import type { ListRecord } from '../../storage/cache/lists';
import { useLoad } from '../../ui/hooks';
import { LoadFailed } from '../../ui/LoadFailed';
import { COLOR } from '../../ui/tokens';
import { useFaceCapture } from '../capture/useFaceCapture';
import { Consent } from '../guide/Consent';
import { FaceGuide, OF_THE_VERIFIED_PERSON } from '../guide/FaceGuide';
import { useCrashTag } from '../guide/useCrashTag';
import { ModalPage } from '../ModalPage';
import { FaceVerified } from './FaceVerified';
import { fetchEkycPhoto } from './requests';
import { useFaceCheck } from './useFaceCheck';
import { VerifyPhoto } from './VerifyPhoto';

/** "submitted": the server has the photo, and hasn't judged it yet. */
export type FaceCheckEnd = 'matched' | 'submitted' | 'left';

interface Props {
  /** Requests carry her `id`. */
  beneficiary: ListRecord;
  /** After a failed match the consent has been given already. */
  startsAt?: 'consent' | 'verification';
  /** A new photo for a face that is verified. */
  isRecapture?: boolean;
  guideTitle?: string;
  /** How long after the last press the camera opens for a photo, where that isn't the usual second. */
  photoWaitMs?: number;
  onEnd: (end: FaceCheckEnd) => void;
}

/** Takes the face of someone whose eKYC is done, and has it compared with the eKYC photo. Open while it is drawn. */
export const FaceCheck = (props: Props) => <CheckOfOnePerson key={props.beneficiary.id} {...props} />;

function CheckOfOnePerson({ beneficiary, startsAt = 'consent', isRecapture = false, guideTitle, photoWaitMs, onEnd }: Props) {
  const [page, setPage] = useState<'consent' | 'guide' | 'verification'>(startsAt);
  const [isSuccessSeen, setSuccessSeen] = useState(false);
  useCrashTag();

  const ekyc = useLoad(() => fetchEkycPhoto(beneficiary), { on: 'mount', enabled: page !== 'consent', quiet: true });
  const ekycPhoto = ekyc.data?.photo;
  const check = useFaceCheck(beneficiary, ekycPhoto ? ekyc.data?.path : undefined, isRecapture);
  const camera = useFaceCapture(`${page} ${check.step}`);
  const showsSuccess = check.step === 'matched' && !isSuccessSeen;

  async function capture() {
    const captured = await camera.captureFace({ waitMs: camera.method === 'image' ? photoWaitMs : undefined });
    if (captured.type === 'nothing' || captured.type === 'failed') return;
    setPage('verification');
    await check.take(captured);
  }

  function back() {
    if (showsSuccess) setSuccessSeen(true);
    else if (page === 'guide') setPage('consent');
    else onEnd('left');
  }

  return (
    <ModalPage onBack={back} ground={page === 'consent' ? COLOR.DIMMED : undefined}>
      {page === 'consent' ? (
        <Consent as="card" onBack={back} onAccept={() => setPage('guide')} />
      ) : page === 'guide' ? (
        <FaceGuide
          title={guideTitle}
          lead={OF_THE_VERIFIED_PERSON}
          ekyc={{ photo: ekycPhoto, isLoading: ekyc.isLoading }}
          method={camera.method}
          voiceOver="card"
          button={{ state: ekycPhoto ? 'enabled' : 'disabled' }}
          onCapture={capture}
          onBack={back}
        />
      ) : showsSuccess ? (
        <FaceVerified onDone={() => onEnd('matched')} />
      ) : (
        <VerifyPhoto
          ekyc={{ photo: ekycPhoto, isLoading: ekyc.isBusy }}
          captured={{ photo: check.taken?.face?.photo, isLoading: check.taken?.isLoading }}
          step={check.step}
          countdown={check.countdown}
          method={check.taken?.method ?? camera.method}
          canRecapture={check.canRecapture}
          canVerify={check.canVerify}
          onRecapture={capture}
          onTryAgain={() => {
            check.tryAgain();
            void capture();
          }}
          onVerify={check.verify}
          onRefresh={ekyc.reload}
          onProceed={isRecapture ? undefined : () => onEnd('submitted')}
          onBack={back}
        />
      )}
      {page !== 'consent' && <LoadFailed {...(ekyc.fault === undefined ? check.frame : ekyc)} />}
    </ModalPage>
  );
}
