import { useBackButton, useNavigation, type ScreenProps } from '../../core/navigation';
import { isOnline } from '../../core/network';
import { SOMETHING_WRONG } from '../../core/request';
import type { ListRecord } from '../../storage/cache/lists';
import { queueFacePhoto } from '../../storage/day/photos';
import { useSubmit } from '../../ui/hooks';
import { NothingToShow } from '../../ui/NothingToShow';
import { Screen } from '../../ui/Screen';
import { COLOR } from '../../ui/tokens';
import type { FacePhoto } from '../capture/captureFace';
import { useFaceCapture } from '../capture/useFaceCapture';
import { photoRecord } from '../verify/photoRecord';
import { FacePreview } from './FacePreview';
import type { PhotoOrigin } from './routes';

const TITLE = 'Verify Photo';

/** A profile photo before it is saved. Online too it goes through the queue, with the next full sync. */
export function VerifyBeneficiaryPhoto({ route: { params } }: ScreenProps<'VerifyBeneficiaryPhoto'>) {
  const { photoCapture: photo, photoVector: vector = [], beneficiaryDetails: beneficiary, fromScreen } = params;
  if (!beneficiary || !photo) return <NothingToShow title={TITLE} />;
  return <Preview key={beneficiary.id} beneficiary={beneficiary} face={{ photo, vector }} fromScreen={fromScreen} />;
}

interface Props {
  beneficiary: ListRecord;
  face: FacePhoto;
  fromScreen?: PhotoOrigin;
}

function Preview({ beneficiary, face, fromScreen }: Props) {
  useBackButton();
  const navigation = useNavigation();
  const { captureFace } = useFaceCapture();

  async function captureAgain() {
    const taken = await captureFace({ method: 'image' });
    if (taken.type === 'image' && taken.photo) navigation.setParams({ photoCapture: taken.photo, photoVector: taken.vector });
  }

  const { submit, isSending } = useSubmit(
    async (record: object) => {
      if (!(await queueFacePhoto(record))) throw new Error(SOMETHING_WRONG);
    },
    {
      about: beneficiary.name,
      success: 'Beneficiary photo saved successfully',
      reopens: 'onReturn',
      after: () => navigation.navigate('CapturePhotoResult', { isOnline: isOnline(), fromScreen }),
    },
  );

  return (
    <Screen barColor={COLOR.WHITE} barStyle="dark">
      <FacePreview
        title={TITLE}
        lines={['Photo captured successfully.', 'Please save.']}
        photo={face.photo}
        isBusy={isSending}
        onCapture={captureAgain}
        onSave={() => submit(photoRecord(beneficiary, face))}
        onBack={navigation.goBack}
      />
    </Screen>
  );
}
