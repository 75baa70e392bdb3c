import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View, type ActivityIndicatorProps } from 'react-native';
import { useI18n } from '../../core/i18n';
import { BareModal } from '../frames/BareModal';
import { useCounted } from '../hooks/atWork';
import { COLOR } from '../tokens';

interface SpinnerProps extends Pick<ActivityIndicatorProps, 'size' | 'color' | 'style'> {
  /** Stands in the middle of the room that is left. */
  fills?: boolean;
}

/** Turns while something is awaited, and says so to a screen reader. */
export function Spinner({ size = 'large', color = COLOR.ROMAN_APPROX, fills, style }: SpinnerProps) {
  const { t } = useI18n();
  useCounted('spinners');
  return <ActivityIndicator size={size} color={color} style={[fills && styles.room, style]} aria-label={t('Loading')} />;
}

/** The small one, beside or in place of a line. */
export const LoaderData = () => <Spinner size="small" />;

/** Dims what it lies over, and takes its presses. */
export const Mask = ({ children }: { children?: ReactNode }) => <View style={styles.mask}>{children ?? <LoaderData />}</View>;

interface FullScreenLoaderProps {
  visible?: boolean;
  /** Off: stands in place of content that is loading. On: lies over the content and takes its presses. */
  transparent?: boolean;
}

export function FullScreenLoader({ visible = true, transparent = false }: FullScreenLoaderProps) {
  if (!visible) return null;
  return transparent ? <Mask /> : <Spinner size="small" style={styles.fill} />;
}

/** Covers the whole window while a form is being sent. */
export const RequestLoader = ({ isActive }: { isActive: boolean }) => (
  <BareModal visible={isActive} transparent>
    <Mask />
  </BareModal>
);

const styles = StyleSheet.create({
  room: { flexGrow: 1, padding: 24 },
  fill: { flex: 1 },
  mask: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', backgroundColor: COLOR.DIMMED, zIndex: 9999 },
});
