import { useEffectEvent, useLayoutEffect } from 'react';
import { Modal, StyleSheet, type ModalProps } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { onBackButton } from '../../platform/backButton';
import { Direction } from '../direction';
import { KeyboardRoom } from '../KeyboardRoom';
import { ToastHost } from '../toast';

interface Props extends Omit<ModalProps, 'onRequestClose'> {
  /** Answers the phone's back button, which does nothing otherwise while the modal is open. */
  onRequestClose?: () => void;
  /** Colour behind the content, up to the edges of the window. */
  backdrop?: string;
}

/**
 * The frame of the app's pop-ups, clear of the phone's own bars. Android takes the content down when a modal closes, so
 * that it starts afresh at every opening.
 */
export function CustomModal({ children, backdrop, ...props }: Props) {
  const { top, bottom } = useSafeAreaInsets();
  const { visible = true, onRequestClose } = props;

  // Android hands the press to an open modal by itself; the browser doesn't.
  const takePress = useEffectEvent(() => {
    onRequestClose?.();
    return true;
  });
  // From its first frame on: a later effect would leave a moment in which the press closes the screen beneath.
  useLayoutEffect(() => (visible ? onBackButton(() => takePress(), 'modal') : undefined), [visible]);

  return (
    <Modal statusBarTranslucent navigationBarTranslucent {...props}>
      <Direction style={[styles.box, { paddingTop: top, backgroundColor: backdrop }]}>
        <KeyboardRoom foot={bottom}>{children}</KeyboardRoom>
      </Direction>
      <ToastHost />
    </Modal>
  );
}

const styles = StyleSheet.create({ box: { flex: 1 } });
