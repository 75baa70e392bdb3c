import type { ReactNode } from 'react';
import { Modal, Pressable, StyleSheet } from 'react-native';
import { useI18n } from '../../core/i18n';
import { Direction } from '../direction';

interface Props {
  /** Called by a press beside the content and by the back key. Without it only the content can close the overlay. */
  onClose?: () => void;
  animation?: 'fade' | 'slide';
  backdrop?: string;
  children: ReactNode;
}

/** Lies over the whole screen, its content in the middle. It is open for as long as it is drawn. */
export function Overlay({ onClose, animation = 'fade', backdrop = '#00000080', children }: Props) {
  const { t } = useI18n();
  return (
    <Modal transparent statusBarTranslucent navigationBarTranslucent animationType={animation} onRequestClose={onClose}>
      <Direction style={[styles.screen, { backgroundColor: backdrop }]}>
        {onClose && (
          <Pressable style={StyleSheet.absoluteFill} role="button" accessibilityLabel={t('Close')} onPress={onClose} />
        )}
        {children}
      </Direction>
    </Modal>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 20 },
});
