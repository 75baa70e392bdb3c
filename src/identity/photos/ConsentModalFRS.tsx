import { useState } from 'react';
import { COLOR } from '../../ui/tokens';
import { Consent } from '../guide/Consent';
import { ModalPage } from '../ModalPage';

/** The consent before a child's own photo. After ACCEPT it is busy until the opener takes it away. */
export function ConsentModalFRS({ onClose }: { onClose: (isAccepted: boolean) => void }) {
  const [isBusy, setBusy] = useState(false);
  const back = () => onClose(false);
  const accept = () => {
    setBusy(true);
    onClose(true);
  };
  return (
    <ModalPage onBack={back} ground={COLOR.DIMMED}>
      <Consent as="card" isBusy={isBusy} onBack={back} onAccept={accept} />
    </ModalPage>
  );
}
