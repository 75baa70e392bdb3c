import { Pressable, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useNavigation } from '../../core/navigation';
import { Icon } from '../Icon';
import { VeloraText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE, TOUCH_SIZE } from '../tokens';

interface Props {
  title: string;
  backgroundColor?: string;
  /** White on whatever lies behind it. */
  whiteIcon?: boolean;
  /** Runs instead of going back. */
  onBackArrowPress?: () => void;
}

/** A plain title bar with a back arrow. */
export function AppBar({ title, whiteIcon, backgroundColor = whiteIcon ? 'transparent' : COLOR.WHITE, onBackArrowPress }: Props) {
  const navigation = useNavigation();
  const { t } = useI18n();
  const color = whiteIcon ? COLOR.WHITE : COLOR.BLACK;
  return (
    <View style={[styles.bar, { backgroundColor }]}>
      {!!title && (
        <VeloraText role="heading" style={[styles.title, { color }]}>
          {title}
        </VeloraText>
      )}
      <Pressable role="button" aria-label={t('Back')} onPress={onBackArrowPress ?? navigation.goBack} style={styles.back}>
        <Icon name="arrow-left" size={23} color={color} />
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  // The title keeps clear of the arrow on both sides, so that it stays in the middle.
  bar: { minHeight: 52, justifyContent: 'center', paddingHorizontal: 54, paddingVertical: 12 },
  title: {
    fontFamily: FONT_FAMILY.POPPINSSEMIBOLD,
    fontSize: FONT_SIZE.f16,
    textAlign: 'center',
  },
  back: {
    position: 'absolute',
    start: 10,
    top: 4,
    width: TOUCH_SIZE,
    height: TOUCH_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
