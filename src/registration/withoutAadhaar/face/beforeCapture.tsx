import { useState } from 'react';
import { useBackButton, useNavigation } from '../../../core/navigation';
import { showError } from '../../../core/toast';
import { Consent, FaceGuide } from '../../../identity';
import { useSubmit } from '../../../ui/hooks';
import { Screen } from '../../../ui/Screen';
import { CAPTURE_FAILED, useStillPhoto } from '../../road/face/useStillPhoto';
import { lastCapture, profileCapture } from './records';
import { recordOfFace } from './savingFace';

export function NonAadhaarFaceCaptureGuide() {
  const navigation = useNavigation();
  function leave() {
    // Should it stay, a registration removes it before its own capture.
    profileCapture.remove().catch(() => undefined);
    navigation.goBack();
  }
  useBackButton(leave);

  return (
    <Screen>
      <FaceGuide content="steps" onBack={leave} onCapture={() => navigation.navigate('NonAadhaarConsent')} />
    </Screen>
  );
}

export function NonAadhaarConsent() {
  useBackButton();
  const navigation = useNavigation();
  const takePhoto = useStillPhoto();
  const [isWriting, setWriting] = useState(false);

  const { submit } = useSubmit(
    async () => {
      const face = await takePhoto();
      if (!face) return false;
      setWriting(true);
      await lastCapture.write(recordOfFace(face)).finally(() => setWriting(false));
      navigation.navigate('NonAadhaarFaceCapturePreview');
    },
    { savesNothing: true, reopens: 'atOnce', onFault: () => showError(CAPTURE_FAILED) },
  );

  return (
    <Screen>
      <Consent onBack={navigation.goBack} onAccept={submit} isBusy={isWriting} />
    </Screen>
  );
}
