import { ActivityIndicator, Modal, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { COLOR } from '../tokens';

/** The app's spinner. */
export function LoaderData() {
  const { t } = useI18n();
  return <ActivityIndicator color={COLOR.ACTIVE} size="small" aria-label={t('Loading')} />;
}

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
  fill: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  layer: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.5)', zIndex: 9999 },
});
