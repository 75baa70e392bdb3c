import { useBackButton, useNavigation, type ScreenProps } from '../../../core/navigation';
import { showError } from '../../../core/toast';
import { Consent, FaceGuide } from '../../../identity';
import { useSubmit } from '../../../ui/hooks';
import { NothingToShow } from '../../../ui/NothingToShow';
import { Screen } from '../../../ui/Screen';
import { CAPTURE_FAILED, useStillPhoto } from '../../road/face/useStillPhoto';
import type { FaceOwner } from '../routes';

export function NonAadhaarFaceCaptureGuide({ route: { params } }: ScreenProps<'NonAadhaarFaceCaptureGuide'>) {
  return params.owner ? <Guide owner={params.owner} /> : <NothingToShow title="Face Capturing Guide" />;
}

function Guide({ owner }: { owner: FaceOwner }) {
  useBackButton();
  const navigation = useNavigation();
  return (
    <Screen>
      <FaceGuide
        content="steps"
        person={'beneficiary' in owner ? owner.beneficiary.name : undefined}
        onBack={navigation.goBack}
        onCapture={() => navigation.navigate('NonAadhaarConsent', { owner })}
      />
    </Screen>
  );
}

export function NonAadhaarConsent({ route: { params } }: ScreenProps<'NonAadhaarConsent'>) {
  return params.owner ? <ConsentOf owner={params.owner} /> : <NothingToShow title="Consent" />;
}

function ConsentOf({ owner }: { owner: FaceOwner }) {
  useBackButton();
  const navigation = useNavigation();
  const takePhoto = useStillPhoto();
  const { submit } = useSubmit(async () => (await takePhoto()) ?? false, {
    after: face => face && navigation.navigate('NonAadhaarFaceCapturePreview', { owner, face }),
    savesNothing: true,
    reopens: 'atOnce',
    onFault: () => showError(CAPTURE_FAILED),
  });

  return (
    <Screen>
      <Consent onBack={navigation.goBack} onAccept={submit} />
    </Screen>
  );
}
