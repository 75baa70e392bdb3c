import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useNavigation } from '../../core/navigation';
import { IconButton } from '../buttons';
import { LOOK } from '../look';
import { CustomText } from '../text';
import { COLOR, TOUCH_SIZE } from '../tokens';

interface Props {
  title: string;
  /** For a name: not translated, and cut to one line. */
  asWritten?: boolean;
  subtitle?: string;
  backgroundColor?: string;
  /** White on whatever lies behind it. */
  whiteIcon?: boolean;
  /** Runs instead of going back. */
  onBackArrowPress?: () => void;
  /** One button at its end. */
  children?: ReactNode;
}

/** A plain title bar with a back arrow. */
export function AppBar({ title, asWritten, subtitle, whiteIcon, onBackArrowPress, children, ...look }: Props) {
  const { backgroundColor = whiteIcon ? 'transparent' : COLOR.WHITE } = look;
  const navigation = useNavigation();
  const { t } = useI18n();
  const color = whiteIcon ? COLOR.WHITE : COLOR.BLACK2;
  return (
    <View style={[styles.bar, { backgroundColor }]}>
      {!!title && (
        <CustomText role="heading" numberOfLines={asWritten ? 1 : undefined} style={[styles.title, { color }]}>
          {asWritten ? title : t(title)}
        </CustomText>
      )}
      {!!subtitle && <CustomText style={styles.subtitle}>{t(subtitle)}</CustomText>}
      <IconButton icon="arrow-left" label="Back" color={color} onPress={onBackArrowPress ?? navigation.goBack} style={styles.back} />
      {children && <View style={styles.end}>{children}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  // The title keeps clear of the arrow on both sides, so that it stays in the middle.
  bar: { minHeight: 56, justifyContent: 'center', paddingHorizontal: 54, paddingVertical: 6 },
  title: { ...LOOK.heading, textAlign: 'center' },
  subtitle: { ...LOOK.note, textAlign: 'center' },
  end: { ...LOOK.disc(TOUCH_SIZE), position: 'absolute', end: 6, top: 6 },
  back: { position: 'absolute', start: 6, top: 6 },
});
