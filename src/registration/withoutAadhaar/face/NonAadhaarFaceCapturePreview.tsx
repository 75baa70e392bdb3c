import { useState } from 'react';
import { BeneficiaryType, SCREEN_OF_TYPE } from '../../../core/constants/beneficiaryLists';
import { STRINGS } from '../../../core/constants/strings';
import { translate } from '../../../core/i18n';
import { appNavigation, useBackButton, useNavigation, type ScreenProps } from '../../../core/navigation';
import { FacePreview, type FacePhoto } from '../../../identity';
import { systemAlert } from '../../../platform/alert';
import { useSubmit } from '../../../ui/hooks';
import { NothingToShow } from '../../../ui/NothingToShow';
import { ResultPopup } from '../../../ui/results/ResultPage';
import { Screen } from '../../../ui/Screen';
import { registrationDraft } from '../../draft';
import { GUIDED_FORM_OF } from '../../guided/routes';
import { useStillPhoto } from '../../road/face/useStillPhoto';
import type { FaceOwner } from '../routes';
import { saveProfileFace, UPLOAD_FAILED, uploadFace, type UploadedFace } from './savingFace';

const SAVED = 'Face Captured Successfully';

/** Rejects as well when the draft is another person's by now. */
async function keepInDraft(transaction_id: string | undefined, face: UploadedFace) {
  const draft = await registrationDraft.mergeInto(transaction_id, face).catch(() => undefined);
  if (!draft) throw new Error(UPLOAD_FAILED);
  return draft;
}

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
export function NonAadhaarFaceCapturePreview({ route: { params } }: ScreenProps<'NonAadhaarFaceCapturePreview'>) {
  const { owner, face } = params;
  if (!owner || !face) return <NothingToShow title={STRINGS.faceCapture} />;
  return <Preview key={'beneficiary' in owner ? owner.beneficiary.id : owner.transaction_id} owner={owner} captured={face} />;
}

function Preview({ owner, captured }: { owner: FaceOwner; captured: FacePhoto }) {
  useBackButton();
  const navigation = useNavigation();
  const takePhoto = useStillPhoto();
  const [face, setFace] = useState(captured);
  const [isSaved, setSaved] = useState(false);
  const beneficiary = 'beneficiary' in owner ? owner.beneficiary : undefined;

  const again = useSubmit(async () => setFace((await takePhoto()) ?? face), { savesNothing: true, reopens: 'atOnce' });
  const saving = useSubmit(
    async () => {
      const uploaded = await uploadFace(face);
      if ('transaction_id' in owner) return keepInDraft(owner.transaction_id, uploaded);
      await saveProfileFace(owner.beneficiary, uploaded);
    },
    {
      // For a registration it is only a step.
      ...(beneficiary ? { about: beneficiary.name, success: SAVED } : { savesNothing: true }),
      after: draft => (draft ? openFormOf(draft.beneficiary_type) : setSaved(true)),
      reopens: 'atOnce',
    },
  );

  function done() {
    const list = SCREEN_OF_TYPE[beneficiary?.beneficiary_type ?? ''];
    setSaved(false);
    if (list) navigation.goToList(list);
  }

  return (
    <Screen>
      <FacePreview
        title={STRINGS.faceCapture}
        lines={[STRINGS.faceCaptureedPleaseContinue]}
        photo={face.photo}
        captureText={STRINGS.captureAgain}
        saveText={beneficiary ? STRINGS.save : STRINGS.continue}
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
