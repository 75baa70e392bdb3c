import { ActivityIndicator, Modal, StyleSheet, View, type ActivityIndicatorProps } from 'react-native';
import { useI18n } from '../../core/i18n';
import { COLOR } from '../tokens';

interface SpinnerProps extends Pick<ActivityIndicatorProps, 'size' | 'color' | 'style'> {
  /** Stands in the middle of the room that is left. */
  fills?: boolean;
}

/** Turns while something is awaited, and says so to a screen reader. */
export function Spinner({ size = 'large', color = COLOR.ROMAN_APPROX, fills, style }: SpinnerProps) {
  const { t } = useI18n();
  return <ActivityIndicator size={size} color={color} style={[fills && styles.room, style]} aria-label={t('Loading')} />;
}

/** The small one, beside or in place of a line. */
export const LoaderData = () => <Spinner size="small" />;

interface FullScreenLoaderProps {
  visible?: boolean;
  /** Off: stands in place of content that is loading. On: lies over the content and takes its presses. */
  transparent?: boolean;
}

export const FullScreenLoader = ({ visible = true, transparent = false }: FullScreenLoaderProps) =>
  visible ? (
    <View style={[styles.fill, transparent && styles.layer]}>
      <LoaderData />
    </View>
  ) : null;

/** Covers the whole window while a form is being sent. */
export const RequestLoader = ({ isActive }: { isActive: boolean }) => (
  <Modal visible={isActive} transparent statusBarTranslucent navigationBarTranslucent>
    <View style={[styles.fill, { backgroundColor: 'rgba(0, 0, 0, 0.15)' }]}>
      <LoaderData />
    </View>
  </Modal>
);

const styles = StyleSheet.create({
  room: { flexGrow: 1, padding: 24 },
  fill: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  layer: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.5)', zIndex: 9999 },
});
