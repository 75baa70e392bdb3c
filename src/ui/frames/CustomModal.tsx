import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Direction } from '../direction';
import { KeyboardRoom } from '../KeyboardRoom';
import { BareModal, type BareModalProps } from './BareModal';

interface Props extends BareModalProps {
  /** Colour behind the content, up to the edges of the window. */
  backdrop?: string;
}

/**
 * The frame of the app's pop-ups, clear of the phone's own bars. Android takes the content down when a modal closes, so
 * that it starts afresh at every opening.
 */
export function CustomModal({ children, backdrop, ...props }: Props) {
  const { top, bottom } = useSafeAreaInsets();
  return (
    <BareModal {...props}>
      <Direction style={[styles.box, { paddingTop: top, backgroundColor: backdrop }]}>
        <KeyboardRoom foot={bottom}>{children}</KeyboardRoom>
      </Direction>
    </BareModal>
  );
}

const styles = StyleSheet.create({ box: { flex: 1 } });
