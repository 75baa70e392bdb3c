import { Pressable, StyleSheet, View } from 'react-native';
import { useI18n } from '../core/i18n';
import { Icon } from '../ui/Icon';
import { ProgressRing } from '../ui/ProgressRing';
import { VeloraText } from '../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../ui/tokens';

interface Props {
  label: string;
  subLabel?: string;
  count: number;
  total: number;
  percentage: number | string;
  onPress: () => void;
}

export function RingRow({ label, subLabel, onPress, ...progress }: Props) {
  const { t } = useI18n();
  return (
    <Pressable
      role="button"
      aria-label={[label, subLabel ?? ''].map(t).join(' ').trim()}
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
  label: { fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: FONT_SIZE.f14, color: COLOR.BLACK2 },
  subLabel: { fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f12, color: COLOR.REGENT_GRAY },
});
