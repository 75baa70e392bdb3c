import { useState } from 'react';
import { useNavigation, type ParamsOf } from '../../core/navigation';
import type { ListRecord } from '../../storage/cache/lists';
import { useFaceCapture } from '../capture/useFaceCapture';
import { UserConsentModal } from '../guide/UserConsentModal';

/**
 * The road to a photo that waits for the next sync: consent, guide, camera, and on to the preview. Draw `consent`
 * anywhere in the screen.
 */
export function useProfilePhotoCapture(fromScreen: ParamsOf<'VerifyBeneficiaryPhoto'>['fromScreen']) {
  const navigation = useNavigation();
  const { captureFace } = useFaceCapture();
  const [asked, setAsked] = useState<ListRecord>();
  const close = () => setAsked(undefined);

  async function capture(beneficiaryDetails: ListRecord) {
    // The guide stays until the camera opens, which it doesn't without the permission.
    const taken = await captureFace({ method: 'image', onOpen: close });
    if (taken.type !== 'image' || !taken.photo || !navigation.isFocused()) return;
    navigation.navigate('VerifyBeneficiaryPhoto', { photoCapture: taken.photo, photoVector: taken.vector, beneficiaryDetails, fromScreen });
  }

  return {
    startCapture: (beneficiary: ListRecord) => setAsked(beneficiary),
    consent: asked && <UserConsentModal onCapture={() => capture(asked)} onClose={close} />,
  };
}
