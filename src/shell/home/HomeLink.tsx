import { Pressable, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { Icon, type IconName } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';

interface Props {
  icon: IconName;
  text: string;
  link: string;
  onPress: () => void;
}

export function HomeLink({ icon, text, link, onPress }: Props) {
  const { t } = useI18n();
  return (
    <Pressable role="button" aria-label={t(link)} onPress={onPress} style={({ pressed }) => [styles.row, pressed && styles.pressed]}>
      <Icon name={icon} size={30} color={COLOR.ROMAN_APPROX} />
      <View style={styles.texts}>
        <VeloraText style={styles.text}>{text}</VeloraText>
        <View style={styles.link}>
          <VeloraText style={styles.linkText}>{link}</VeloraText>
          <Icon name="arrow-right" size={16} color={COLOR.LIGHT_BLUE} />
        </View>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 72,
    marginTop: 12,
    marginHorizontal: 16,
    padding: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    ...LOOK.card,
  },
  pressed: { opacity: 0.7 },
  texts: { flex: 1 },
  text: LOOK.text,
  link: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  linkText: { fontFamily: FONT_FAMILY.MONTSERRATSEMIBOLD, fontSize: FONT_SIZE.f14, color: COLOR.LIGHT_BLUE },
});
