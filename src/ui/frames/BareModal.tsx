import { useEffectEvent, useLayoutEffect } from 'react';
import { Modal, type ModalProps } from 'react-native';
import { onBackButton } from '../../platform/backButton';

export interface BareModalProps extends Omit<ModalProps, 'onRequestClose'> {
  /** Answers the phone's back button, which does nothing otherwise while the modal is open. */
  onRequestClose?: () => void;
}

/** The whole window above the app, up to the edges of the phone's own bars. No press of the back button reaches what lies beneath. */
export function BareModal(props: BareModalProps) {
  const { visible = true, onRequestClose } = props;

  // Android hands the press to an open modal by itself; the browser doesn't.
  const takePress = useEffectEvent(() => {
    onRequestClose?.();
    return true;
  });
  // From its first frame on: a later effect would leave a moment in which the press closes the screen beneath.
  useLayoutEffect(() => (visible ? onBackButton(() => takePress(), 'modal') : undefined), [visible]);

  return <Modal statusBarTranslucent navigationBarTranslucent {...props} />;
}
