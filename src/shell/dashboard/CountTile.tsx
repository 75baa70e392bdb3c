import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { LoaderData } from '../../ui/loaders';
import { UNKNOWN } from '../../ui/LoadFailed';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';

interface Props {
  label: string;
  /** Undefined while it is being counted, null when that has failed. */
  count?: number | null;
  /** The figure is work that still has to be done: it stands out until it is 0. */
  isTask?: boolean;
  onPress?: () => void;
  children?: ReactNode;
}

export function CountTile({ label, count, isTask = false, onPress, children }: Props) {
  const isUrgent = isTask && !!count;
  return (
    <Pressable
      role={onPress && 'button'}
      disabled={!onPress}
      onPress={onPress}
      style={({ pressed }) => [styles.tile, isUrgent && styles.urgent, pressed && styles.pressed]}
    >
      <View style={styles.figure}>
        {count === undefined ? (
          <LoaderData />
        ) : (
          <CustomText style={[styles.count, isUrgent && styles.urgentCount]}>{count ?? UNKNOWN}</CustomText>
        )}
      </View>
      <VeloraText style={styles.label}>{label}</VeloraText>
      {children}
    </Pressable>
  );
}

/** Two tiles side by side. */
export const Tiles = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12 },
  tile: { flex: 1, minHeight: 88, padding: 12, borderRadius: 12, backgroundColor: COLOR.VERY_LIGHT_BLUE },
  urgent: { backgroundColor: COLOR.VERYLIGHTPINK },
  pressed: { opacity: 0.6 },
  figure: { height: 36, alignItems: 'flex-start', justifyContent: 'center' },
  count: { fontFamily: FONT_FAMILY.MONTSERRATBOLD, fontSize: FONT_SIZE.f24, lineHeight: 32, color: COLOR.CLOUD_BURST },
  urgentCount: { color: COLOR.UNVERIFIED },
  label: LOOK.text,
});
