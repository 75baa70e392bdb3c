import { Fragment, useState } from 'react';
import { Modal, StyleSheet, type ModalProps } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Direction } from '../direction';
import { ToastHost } from '../toast';

interface Props extends ModalProps {
  /** Colour behind the content, up to the edges of the window. */
  backdrop?: string;
}

/** The frame of the app's pop-ups. Their content starts afresh at every opening and stays clear of the phone's own bars. */
export function CustomModal({ children, backdrop, visible = true, ...props }: Props) {
  const { top, bottom } = useSafeAreaInsets();
  const [openings, setOpenings] = useState({ visible, count: 0 });
  if (openings.visible !== visible) setOpenings({ visible, count: openings.count + (visible ? 1 : 0) });

  return (
    <Modal statusBarTranslucent navigationBarTranslucent {...props} visible={visible}>
      <Direction style={[styles.box, { paddingTop: top, paddingBottom: bottom, backgroundColor: backdrop }]}>
        <Fragment key={openings.count}>{children}</Fragment>
      </Direction>
      <ToastHost />
    </Modal>
  );
}

const styles = StyleSheet.create({ box: { flex: 1 } });
