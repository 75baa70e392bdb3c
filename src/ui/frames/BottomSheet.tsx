import { useState, type ReactNode } from 'react';
import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useI18n } from '../../core/i18n';
import { COLOR } from '../tokens';
import { CustomModal } from './CustomModal';

interface Props {
  visible: boolean;
  /** Without it, a press beside the panel does nothing. */
  onClose?: () => void;
  /** Answers the phone's back button in place of `onClose`. */
  onBack?: () => void;
  /** Laid over the white panel's own style. */
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * A panel at the foot of the dimmed window. A press beside it, or the phone's back button, closes it. Nothing of it is
 * made before it first opens, so a screen can hold several.
 */
export function BottomSheet(props: Props) {
  const [hasOpened, setOpened] = useState(props.visible);
  if (props.visible && !hasOpened) setOpened(true);
  return hasOpened && <Sheet {...props} />;
}

function Sheet({ visible, onClose, onBack = onClose, style, children }: Props) {
  const { t } = useI18n();
  const { bottom } = useSafeAreaInsets();
  return (
    <CustomModal visible={visible} transparent animationType="fade" backdrop={COLOR.DIMMED} onRequestClose={onBack}>
      {onClose ? (
        <Pressable role="button" aria-label={t('Close')} onPress={onClose} style={styles.outside} />
      ) : (
        <View style={styles.outside} />
      )}
      <View style={[styles.panel, style]}>{children}</View>
      <View style={[styles.foot, { height: bottom, marginBottom: -bottom }]} />
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  // The panel's ground goes on behind the phone's navigation bar.
  foot: { backgroundColor: COLOR.WHITE },
  outside: { flex: 1 },
  panel: {
    backgroundColor: COLOR.WHITE,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    paddingHorizontal: 24,
    paddingVertical: 30,
  },
});
