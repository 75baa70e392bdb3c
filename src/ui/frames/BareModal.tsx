import { useEffectEvent, useLayoutEffect } from 'react';
import { Modal, type ModalProps } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AboveScreen } from '../../core/navigation';
import { beingStored } from '../../core/storing';
import { onBackButton } from '../../platform/backButton';
import { OwnEntries } from '../hooks/atWork';
import { useScreenShown } from '../screenShown';
import { ToastHost } from '../toast';
import { WorkSign } from '../WorkSign';
import { Storing } from './Storing';

export interface BareModalProps extends Omit<ModalProps, 'onRequestClose'> {
  /** Answers the phone's back button, which does nothing otherwise while the modal is open. */
  onRequestClose?: () => void;
}

/**
 * The whole window above the app, up to the edges of the phone's own bars. No press of the back button reaches what lies
 * beneath. It hides while another screen covers the one that draws it, and its content then starts anew: what somebody
 * has entered is kept by the component that draws the modal, not by one inside it.
 */
export function BareModal({ visible: isOpen = true, onRequestClose, children, ...props }: BareModalProps) {
  const { bottom } = useSafeAreaInsets();
  const isShown = useScreenShown();
  const visible = isOpen && isShown;

  const close = () => {
    if (beingStored.get() === 0) onRequestClose?.();
  };
  // Android hands the press to an open modal by itself; the browser doesn't.
  const takePress = useEffectEvent(() => {
    close();
    return true;
  });
  // From its first frame on: a later effect would leave a moment in which the press closes the screen beneath.
  useLayoutEffect(() => (visible ? onBackButton(() => takePress(), 'modal') : undefined), [visible]);

  return (
    <Modal statusBarTranslucent navigationBarTranslucent {...props} visible={visible} onRequestClose={close}>
      <AboveScreen value={true}>
        <OwnEntries>{children}</OwnEntries>
      </AboveScreen>
      <WorkSign foot={bottom} />
      <Storing />
      <ToastHost />
    </Modal>
  );
}
