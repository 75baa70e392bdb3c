import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE, TOUCH_SIZE } from '../../ui/tokens';

interface Props {
  title: string;
  /** What time the figures are about. */
  time?: string;
  onView: () => void;
  children: ReactNode;
}

/** One area of the centre's work, with the way to its list. */
export function Box({ title, time, onView, children }: Props) {
  const { t } = useI18n();
  return (
    <View style={styles.box}>
      <Pressable
        role="button"
        aria-label={`${t('View')} ${t(title)}`}
        onPress={onView}
        style={({ pressed }) => [styles.bar, pressed && styles.pressed]}
      >
        <View style={styles.texts}>
          <VeloraText style={styles.title}>{title}</VeloraText>
          {time && <VeloraText style={styles.time}>{time}</VeloraText>}
        </View>
        <VeloraText style={styles.link}>View</VeloraText>
        <Icon name="chevron-right" size={20} color={COLOR.LIGHT_BLUE} />
      </Pressable>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    marginTop: 16,
    marginHorizontal: 16,
    padding: 16,
    paddingTop: 8,
    ...LOOK.card,
  },
  bar: { minHeight: TOUCH_SIZE, flexDirection: 'row', alignItems: 'center', paddingBottom: 8 },
  pressed: { opacity: 0.6 },
  texts: { flex: 1, paddingEnd: 12 },
  title: LOOK.heading,
  time: LOOK.note,
  link: { fontFamily: FONT_FAMILY.MONTSERRATSEMIBOLD, fontSize: FONT_SIZE.f14, color: COLOR.LIGHT_BLUE },
});
