import { requestAppPermission } from '../../core/appPermission';
import { captureImage, pickImage, type PickedImage, type PickResult } from '../../core/photos';
import { SOMETHING_WRONG } from '../../core/request';
import { showError } from '../../core/toast';
import { Icon } from '../Icon';
import { COLOR } from '../tokens';
import { UploadOptionsPopup } from './UploadOptionsPopup';

interface Props {
  isVisible: boolean;
  /** What the picture is for; it names the place where the back end stores it. */
  activity: string;
  onClose: () => void;
  onPicked: (picture: PickedImage) => void;
  /** Hears when a picture is being taken over, and when that has ended. */
  onBusy?: (isBusy: boolean) => void;
}

/** Asks for a picture of a document, from the camera or the gallery. */
export function PictureSources({ isVisible, activity, onClose, onPicked, onBusy }: Props) {
  const take = async (source: () => Promise<PickResult>, fault: string) => {
    onBusy?.(true);
    const picture = await source();
    onBusy?.(false);
    if (picture?.uri) onPicked(picture);
    else if (picture) showError(fault);
  };
  const camera = async () => ((await requestAppPermission('camera')) ? captureImage(activity) : undefined);

  const options = [
    {
      label: 'Camera',
      icon: <Icon name="camera-outline" color={COLOR.LIGHT_BLUE} />,
      onPress: () => void take(camera, SOMETHING_WRONG),
    },
    {
      label: 'Gallery',
      icon: <Icon name="image-outline" color={COLOR.LIGHT_BLUE} />,
      onPress: () => void take(() => pickImage(activity), 'Some error occured while accessing gallery.'),
    },
  ];
  return <UploadOptionsPopup isVisible={isVisible} onClose={onClose} options={options} />;
}
