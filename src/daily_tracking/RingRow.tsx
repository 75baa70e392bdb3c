import { Pressable, StyleSheet, View } from 'react-native';
import { useI18n } from '../core/i18n';
import { Icon } from '../ui/Icon';
import { LOOK } from '../ui/look';
import { ProgressRing, type ProgressProps } from '../ui/ProgressRing';
import { VeloraText } from '../ui/text';
import { COLOR } from '../ui/tokens';

interface Props extends Pick<ProgressProps, 'count' | 'total' | 'percentage'> {
  label: string;
  subLabel?: string;
  onPress: () => void;
}

export function RingRow({ label, subLabel, onPress, ...progress }: Props) {
  const { t } = useI18n();
  return (
    <Pressable
      role="button"
      aria-label={[label, subLabel ?? ''].map(t).join(' ').trim()}
      aria-valuetext={`${progress.count}/${progress.total}`}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View style={styles.texts}>
        <VeloraText style={styles.label}>{label}</VeloraText>
        {subLabel && <VeloraText style={styles.subLabel}>{subLabel}</VeloraText>}
      </View>
      <ProgressRing {...progress} />
      <Icon name="chevron-right" color={COLOR.REGENT_GRAY} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 80,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: COLOR.SILVER_APPROX,
  },
  pressed: { opacity: 0.6 },
  texts: { flex: 1 },
  label: LOOK.label,
  subLabel: LOOK.note,
});
