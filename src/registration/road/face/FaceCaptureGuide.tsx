import { useState } from 'react';
import { useBackButton, useNavigation } from '../../../core/navigation';
import { Api } from '../../../core/request';
import { showError } from '../../../core/toast';
import { Consent, FaceGuide, useFaceCapture } from '../../../identity';
import { useDebounced, useLoad, useSubmit } from '../../../ui/hooks';
import { Screen } from '../../../ui/Screen';
import type { EkycData } from '../../draft';
import { fieldsOf } from './captured';
import { askService } from '../requests';
import { NOMINEE, REGISTRATION, type Road } from '../roads';

/** The record and the photo of the transaction's eKYC, asked for one after the other at each focus. */
function useEkycResult(road: Road) {
  const [person, setPerson] = useState<{ transaction_id?: string; ekycData?: EkycData }>({});
  const { data: photo, isBusy } = useLoad(
    async () => {
      const draft = await road.draft.read();
      const record = await askService<EkycData>(road.api.ekycRecord, road.idsOf(draft));
      const { dob, ekyc_date, ekyc_photo_path, ekyc_status, gender, name } = record ?? {};
      const ekycData = { dob, ekyc_date, ekyc_photo_path, ekyc_status, gender, name };
      setPerson({ transaction_id: draft.transaction_id, ekycData });
      return askService<string>(Api.GET_EKYC_REGISTRATION_PHOTO, { file_path: ekyc_photo_path });
    },
    { onFault: showError },
  );
  return { ...person, photo, isLoading: isBusy };
}

/** What both guides do: show whose face is wanted, take it, and hand it on to the match in the draft. */
function useFaceStep(road: Road, match: 'VerifyPhotoFrs' | 'NomineeVerifyPhotoFrs', stage?: string) {
  useBackButton();
  const navigation = useNavigation();
  const { method, captureFace } = useFaceCapture(stage);
  const { transaction_id, ekycData, photo, isLoading } = useEkycResult(road);

  /** True when the draft has her face. */
  async function capture(): Promise<boolean> {
    const got = await captureFace({ waitMs: 0 });
    if (got.type === 'failed') throw new Error(method === 'video' ? 'Failed to capture Video' : 'Failed to capture Image');
    if (got.type === 'nothing') return false;
    const stored = await road.draft.read();
    const face = { ekycData: stored.ekycData ?? ekycData, ekyc_img: photo, ...fieldsOf(got) };
    return !!(await road.draft.mergeInto(transaction_id, face));
  }

  const guide = { title: 'Face Capturing Guide', method, ekyc: { photo, isLoading, name: ekycData?.name ?? '' } };
  const openMatch = () => navigation.navigate(match);
  return { guide, label: method === 'video' ? 'RECORD VIDEO' : 'CAPTURE PHOTO', mayCapture: !!photo, capture, openMatch };
}

/** A registration takes the consent just before the capture. */
export function FaceCaptureGuide() {
  const [stage, setStage] = useState<'guide' | 'consent'>('guide');
  const { guide, label, mayCapture, capture, openMatch } = useFaceStep(REGISTRATION, 'VerifyPhotoFrs', stage);
  const goOn = () => {
    setStage('guide');
    openMatch();
  };
  const { submit, isSending } = useSubmit(capture, { savesNothing: true, after: goOn, reopens: 'atOnce' });
  const askConsent = useDebounced(() => setStage('consent'), 1000);
  const accept = useDebounced(() => stage === 'consent' && submit(), 1000);

  return (
    <Screen>
      {stage === 'consent' ? (
        <Consent onBack={() => setStage('guide')} onAccept={accept} isBusy={isSending} />
      ) : (
        <FaceGuide {...guide} button={{ label }} onCapture={() => mayCapture && askConsent()} onBack={() => REGISTRATION.leave()} />
      )}
    </Screen>
  );
}

/** A nominee's consent was taken right after the OTP. */
export function NomineeFaceCaptureGuide() {
  const { guide, label, mayCapture, capture, openMatch } = useFaceStep(NOMINEE, 'NomineeVerifyPhotoFrs');
  const { data: draft } = useLoad(NOMINEE.draft.read, { on: 'mount' });
  const { submit } = useSubmit(capture, { savesNothing: true, after: openMatch, reopens: 'atOnce' });
  const start = useDebounced(submit, 1000);

  return (
    <Screen>
      <FaceGuide
        {...guide}
        lead="Make sure you capture the face of the person whose eKYC is already verified."
        content="steps"
        voiceOver="header"
        button={{ label, state: mayCapture ? 'enabled' : 'hidden' }}
        onCapture={start}
        onBack={() => NOMINEE.leave(draft)}
      />
    </Screen>
  );
}
