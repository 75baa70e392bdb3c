import { useBackButton, type ScreenProps } from '../../core/navigation';
import { isOnline } from '../../core/network';
import { SOMETHING_WRONG } from '../../core/request';
import { queueFacePhoto } from '../../storage/day/photos';
import { useSubmit } from '../../ui/hooks';
import { NothingToShow } from '../../ui/NothingToShow';
import { Screen } from '../../ui/Screen';
import { COLOR } from '../../ui/tokens';
import { useFaceCapture } from '../capture/useFaceCapture';
import { photoRecord } from '../verify/photoRecord';
import { FacePreview } from './FacePreview';

const TITLE = 'Verify Photo';

/** A profile photo before it is saved. Online too it goes through the queue, with the next full sync. */
export function VerifyBeneficiaryPhoto({ navigation, route }: ScreenProps<'VerifyBeneficiaryPhoto'>) {
  const { photoCapture: photo, photoVector: vector = [], beneficiaryDetails: beneficiary, fromScreen } = route.params;
  const { captureFace } = useFaceCapture();
  useBackButton();

  async function captureAgain() {
    const taken = await captureFace({ method: 'image' });
    if (taken.type === 'image' && taken.photo) navigation.setParams({ photoCapture: taken.photo, photoVector: taken.vector });
  }

  const { submit, isSending } = useSubmit(
    async (record: object) => {
      if (!(await queueFacePhoto(record))) throw new Error(SOMETHING_WRONG);
    },
    {
      about: beneficiary?.name,
      success: 'Beneficiary photo saved successfully',
      reopens: 'onReturn',
      after: () => navigation.navigate('CapturePhotoResult', { isOnline: isOnline(), fromScreen }),
    },
  );

  if (!beneficiary || !photo) return <NothingToShow title={TITLE} />;
  return (
    <Screen barColor={COLOR.WHITE} barStyle="dark">
      <FacePreview
        title={TITLE}
        lines={['Photo captured successfully.', 'Please save.']}
        photo={photo}
        isBusy={isSending}
        onCapture={captureAgain}
        onSave={() => submit(photoRecord(beneficiary, { photo, vector }))}
        onBack={navigation.goBack}
      />
    </Screen>
  );
}
