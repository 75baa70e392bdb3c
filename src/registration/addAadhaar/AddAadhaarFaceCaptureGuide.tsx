import { useBackButton, useNavigation, type ScreenProps } from '../../core/navigation';
import { FaceGuide, type FacePhoto } from '../../identity';
import type { ListRecord } from '../../storage/cache/lists';
import { useDebounced, useFailure, useSubmit } from '../../ui/hooks';
import { Screen } from '../../ui/Screen';
import { useStillPhoto } from '../road/face/useStillPhoto';
import { Invalid } from './Invalid';
import { useEkyc } from './requests';

/** Takes the face of somebody who has passed her eKYC and has none on record. */
export function AddAadhaarFaceCaptureGuide({ route: { params } }: ScreenProps<'AddAadhaarFaceCaptureGuide'>) {
  const { beneficiaryDetail, screen } = params;
  return beneficiaryDetail?.id ? <Guide record={beneficiaryDetail} screen={screen} /> : <Invalid text="Invalid data." />;
}

function Guide({ record, screen }: { record: ListRecord; screen?: string }) {
  useBackButton();
  const navigation = useNavigation();
  const takePhoto = useStillPhoto();
  const { data: ekyc = {}, isLoading, isBusy, reload } = useEkyc(record.id);
  useFailure({ fault: ekyc.fault, isBusy, reload });

  const openMatch = (face: FacePhoto) => {
    const photos = { capturedPhoto: face.photo, photoVector: face.vector, ekycPhoto: ekyc.photo ?? '', ekycPhotoPath: ekyc.path };
    navigation.navigate('AddAadhaarVerifyPhoto', { beneficiaryDetail: record, screen, ...photos });
  };
  const { submit } = useSubmit(async () => (await takePhoto()) ?? false, {
    savesNothing: true,
    after: face => face && openMatch(face),
    reopens: 'atOnce',
  });
  const capture = useDebounced(submit, 1000);

  return (
    <Screen>
      <FaceGuide
        ekyc={{ photo: ekyc.photo, isLoading, name: ekyc.name ?? '' }}
        button={{ label: 'PROCEED TO FACE CAPTURE', state: ekyc.path ? 'enabled' : 'disabled' }}
        onCapture={capture}
        onBack={navigation.goBack}
      />
    </Screen>
  );
}
