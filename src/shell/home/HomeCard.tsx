import { Image } from 'expo-image';
import { Pressable, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';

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
    <Pressable role="button" aria-label={t(title)} onPress={onPress} style={({ pressed }) => [styles.card, pressed && styles.pressed]}>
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
    ...LOOK.card,
  },
  pressed: { opacity: 0.7 },
  picture: { width: 110, alignSelf: 'stretch' },
  texts: { flex: 1, paddingVertical: 14 },
  title: LOOK.heading,
  text: { marginTop: 2, ...LOOK.note },
});
