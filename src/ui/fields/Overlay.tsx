import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { CustomModal } from '../frames';
import { COLOR } from '../tokens';

interface Props {
  /** Called by a press beside the content and by the back button. Without it only the content can close the overlay. */
  onClose?: () => void;
  /** Leaves `onClose` to the press beside the content. */
  ignoresBack?: boolean;
  animation?: 'fade' | 'slide';
  backdrop?: string;
  /** Left free between the content and the window's edges. */
  margin?: number;
  children: ReactNode;
}

/** Lies over the whole window, its content in the middle. It is open for as long as it is drawn. */
export const Overlay = ({ onClose, ignoresBack, animation = 'fade', backdrop = COLOR.DIMMED, margin = 20, children }: Props) => (
  <CustomModal transparent animationType={animation} backdrop={backdrop} onRequestClose={ignoresBack ? undefined : onClose}>
    {onClose && <PressToClose onClose={onClose} />}
    <View style={[styles.middle, { padding: margin }]}>{children}</View>
  </CustomModal>
);

/** Takes every press that nothing above it takes. */
export function PressToClose({ onClose }: { onClose: () => void }) {
  const { t } = useI18n();
  return <Pressable role="button" accessibilityLabel={t('Close')} onPress={onClose} style={StyleSheet.absoluteFill} />;
}

const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
});
