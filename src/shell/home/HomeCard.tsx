import { Image } from 'expo-image';
import { Pressable, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { Icon } from '../../ui/Icon';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';

interface Props {
  title: string;
  text: string;
  picture: number;
  onPress: () => void;
}

/** One of the home's large cards: a work area of the day. */
export function HomeCard({ title, text, picture, onPress }: Props) {
  const { t } = useI18n();
  return (
    <Pressable
      role="button"
      aria-label={t(title)}
      onPress={onPress}
      style={({ pressed }) => [styles.card, pressed && styles.pressed]}
    >
      <Image source={picture} contentFit="cover" style={styles.picture} />
      <View style={styles.texts}>
        <VeloraText style={styles.title}>{title}</VeloraText>
        <VeloraText style={styles.text}>{text}</VeloraText>
      </View>
      <Icon name="chevron-right" color={COLOR.REGENT_GRAY} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: {
    minHeight: 96,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    paddingEnd: 12,
    overflow: 'hidden',
    borderRadius: 14,
    backgroundColor: COLOR.WHITE,
    elevation: 3,
    boxShadow: '0 3px 12px rgba(34, 51, 80, 0.1)',
  },
  pressed: { opacity: 0.7 },
  picture: { width: 110, alignSelf: 'stretch' },
  texts: { flex: 1, paddingVertical: 14 },
  title: { fontFamily: FONT_FAMILY.MONTSERRATSEMIBOLD, fontSize: FONT_SIZE.f16, color: COLOR.BLACK2 },
  text: { marginTop: 2, fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f12, color: COLOR.REGENT_GRAY },
});
