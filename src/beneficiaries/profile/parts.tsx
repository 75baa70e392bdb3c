import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useI18n } from '../../core/i18n';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_SIZE, TOUCH_SIZE } from '../../ui/tokens';

interface Holder {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

export const Card = ({ children, style }: Holder) => <View style={[styles.card, style]}>{children}</View>;

/** One line of a card. `end` stands at its far side, or below it where the phone is too narrow. */
export const Line = ({ children, end, isRuled }: Holder & { end?: ReactNode; isRuled?: boolean }) => (
  <View style={[styles.line, isRuled && styles.ruled]}>
    <View style={styles.group}>{children}</View>
    <View style={[styles.group, styles.end]}>{end}</View>
  </View>
);

export const Heading = ({ children }: { children: string }) => (
  <View style={styles.ruled}>
    <VeloraText role="heading" style={styles.heading}>
      {children}
    </VeloraText>
  </View>
);

/** A label, its value, and room for a pencil. A value that is a text is shown as it is. */
export const Detail = ({ label, children, end }: { label: string; children: ReactNode; end?: ReactNode }) => (
  <View style={[styles.detail, !end && styles.withoutPencil]}>
    <VeloraText style={styles.label}>{label}</VeloraText>
    <View style={styles.value}>{typeof children === 'string' ? <CustomText style={TEXT.value}>{children}</CustomText> : children}</View>
    {!!end && <View style={styles.pencilRoom}>{end}</View>}
  </View>
);

export function Tick() {
  const { t } = useI18n();
  return (
    <View role="img" aria-label={t('Verified')}>
      <Icon name="check-circle" size={18} color={COLOR.SUCCESS_GREEN} />
    </View>
  );
}

export function Pencil({ field, onPress, color = COLOR.LIGHT_BLUE }: { field: string; onPress: () => void; color?: string }) {
  const { t } = useI18n();
  return (
    <Pressable role="button" aria-label={`${t('Edit')} ${t(field)}`} onPress={onPress} style={styles.pencil}>
      <Icon name="pencil-outline" size={20} color={color} />
    </Pressable>
  );
}

/** Something that is still to do, with the way to it. */
export const Notice = ({ children, action, ground }: Holder & { action: ReactNode; ground: string }) => (
  <View style={[styles.notice, { backgroundColor: ground }]}>
    <View style={styles.noticeTop}>
      <Icon name="information-outline" size={20} color={COLOR.UNVERIFIED} />
      <View style={styles.noticeText}>{children}</View>
    </View>
    <View style={styles.action}>{action}</View>
  </View>
);

export const TEXT = StyleSheet.create({
  value: { ...LOOK.label, flexShrink: 1 },
  good: { ...LOOK.label, flexShrink: 1, color: COLOR.GREEN_2 },
  bad: { ...LOOK.label, flexShrink: 1, color: COLOR.UNVERIFIED },
  small: { ...LOOK.text, flexShrink: 1, fontSize: FONT_SIZE.f13 },
  note: { ...LOOK.note, flexShrink: 1 },
});

const styles = StyleSheet.create({
  card: { ...LOOK.card, paddingHorizontal: 16, paddingVertical: 8 },
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 8,
    minHeight: 52,
    paddingVertical: 4,
    alignContent: 'center',
  },
  ruled: { borderTopWidth: 1, borderTopColor: COLOR.ATHENS_GRAY },
  group: { flexDirection: 'row', alignItems: 'center', gap: 8, flexShrink: 1 },
  end: { flexGrow: 1, justifyContent: 'flex-end' },
  heading: { ...LOOK.heading, marginTop: 14, marginBottom: 6 },
  detail: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 8 },
  label: { ...LOOK.note, flex: 5, fontSize: FONT_SIZE.f13 },
  value: { flex: 6, minWidth: 0, alignItems: 'flex-start' },
  pencilRoom: { width: 20, alignItems: 'center' },
  // Its room and the gap before it, so that the columns stay in line.
  withoutPencil: { paddingEnd: 30 },
  // As large as a finger needs, without making its row any higher.
  pencil: { ...LOOK.disc(TOUCH_SIZE), marginVertical: -12, marginHorizontal: -8 },
  notice: { paddingHorizontal: 12, paddingTop: 12, borderRadius: 12 },
  noticeTop: { flexDirection: 'row', gap: 8 },
  noticeText: { flex: 1 },
  action: { alignSelf: 'flex-end', justifyContent: 'center', minHeight: TOUCH_SIZE },
});
