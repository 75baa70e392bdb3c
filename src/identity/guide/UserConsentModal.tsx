import { useState } from 'react';
import { COLOR } from '../../ui/tokens';
import { ModalPage } from '../ModalPage';
import { Consent } from './Consent';
import { FaceGuide, OF_THE_VERIFIED_PERSON } from './FaceGuide';

interface Props {
  /** The opener hides this modal and starts its own capture. */
  onCapture: () => void;
  onClose: () => void;
}

/** Consent and guide before a photo that isn't compared with the eKYC photo at once. */
export function UserConsentModal({ onCapture, onClose }: Props) {
  const [isAccepted, setAccepted] = useState(false);
  const back = isAccepted ? () => setAccepted(false) : onClose;
  return (
    <ModalPage onBack={back} ground={isAccepted ? undefined : COLOR.DIMMED}>
      {isAccepted ? (
        <FaceGuide title="Face Capturing Guided" lead={OF_THE_VERIFIED_PERSON} voiceOver="card" onCapture={onCapture} onBack={back} />
      ) : (
        <Consent as="card" onBack={back} onAccept={() => setAccepted(true)} />
      )}
    </ModalPage>
  );
}
