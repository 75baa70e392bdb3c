import { useState } from 'react';
import { BeneficiaryType, SCREEN_OF_TYPE } from '../../../core/constants/beneficiaryLists';
import { STRINGS } from '../../../core/constants/strings';
import { translate } from '../../../core/i18n';
import { appNavigation, useBackButton, useNavigation } from '../../../core/navigation';
import { tellFault } from '../../../core/tellFault';
import { showError } from '../../../core/toast';
import { FacePreview } from '../../../identity';
import { systemAlert } from '../../../platform/alert';
import { useLoad, useSubmit } from '../../../ui/hooks';
import { ResultPopup } from '../../../ui/results/ResultPage';
import { Screen } from '../../../ui/Screen';
import { registrationDraft } from '../../draft';
import { GUIDED_FORM_OF } from '../../guided/routes';
import { useStillPhoto } from '../../road/face/useStillPhoto';
import { lastCapture, profileCapture, type CaptureRecord } from './records';
import { recordOfFace, saveProfileFace, UPLOAD_FAILED, uploadFace, type UploadedFace } from './savingFace';

const SAVED = 'Face Captured Successfully';

/** All or nothing: without the hand-over, nobody knows whose face it is. */
const readRecords = async () => ({
  stored: await lastCapture.read(),
  draft: await registrationDraft.read(),
  profile: await profileCapture.read(),
});

const keepInDraft = (face: UploadedFace) => registrationDraft.merge(face).catch(() => Promise.reject(new Error(UPLOAD_FAILED)));

function openFormOf(type: BeneficiaryType | undefined): void {
  if (type === 'pregnant_woman' || type === 'lactating_mother' || type === 'adolescent_girl') {
    return appNavigation.navigate(GUIDED_FORM_OF[type]);
  }
  systemAlert(
    translate('Beneficiary Addition not supported'),
    translate('Non Aadhaar beneficiary addition other than Pregnant Woman, Lactating Mother and Adolescent Girl is not supported'),
    [{ text: translate('OK'), onPress: () => appNavigation.goToTab('NewMore') }],
  );
}

/** The captured face, on its way into the registration in progress or to the profile that has asked for it. */
export function NonAadhaarFaceCapturePreview() {
  useBackButton();
  const navigation = useNavigation();
  const takePhoto = useStillPhoto();
  const { stored, draft, profile } = useLoad(readRecords, { on: 'mount', afterSaves: false, onFault: showError }).data ?? {};
  const [retaken, setRetaken] = useState<CaptureRecord>();
  const [isSaved, setSaved] = useState(false);
  const capture = retaken ?? stored;

  const again = useSubmit(
    async () => {
      const face = await takePhoto();
      if (face) setRetaken(recordOfFace(face));
    },
    { savesNothing: true, reopens: 'atOnce' },
  );

  const goOn = async (face: UploadedFace) => {
    await keepInDraft(face);
    openFormOf(draft?.beneficiary_type);
  };
  const endHandOver = () => {
    setSaved(true);
    // Should it stay, a registration removes it before its own capture.
    profileCapture.remove().catch(() => undefined);
  };
  const saving = useSubmit(
    async () => {
      if (!capture) return false;
      const face = await uploadFace(capture);
      if (profile?.id) await saveProfileFace(profile, face);
      return face;
    },
    {
      // For a registration it is only a step.
      ...(profile ? { about: profile.name, success: SAVED } : { savesNothing: true }),
      after: face => (profile?.id ? endHandOver() : face && void goOn(face).catch(tellFault)),
      reopens: 'atOnce',
    },
  );

  function done() {
    const list = SCREEN_OF_TYPE[profile?.beneficiary_type ?? ''];
    setSaved(false);
    if (list) navigation.goToList(list);
  }

  return (
    <Screen>
      <FacePreview
        title={STRINGS.faceCapture}
        lines={[STRINGS.faceCaptureedPleaseContinue]}
        photo={capture?.base64_capture_img}
        captureText={STRINGS.captureAgain}
        saveText={profile ? STRINGS.save : STRINGS.continue}
        canCapture={!!capture}
        isBusy={saving.isSending}
        onCapture={again.submit}
        onSave={saving.submit}
        onBack={navigation.goBack}
      />
      {isSaved && (
        <ResultPopup
          picture="success"
          title={SAVED}
          lines={['The image may take up to 12 hours to update in the system']}
          button={{ text: 'DONE', onPress: done }}
        />
      )}
    </Screen>
  );
}
