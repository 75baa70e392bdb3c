/*
 * Shows a translated label in capitals on a coloured bar and passes presses to the caller by way
 * of useNextDrawing. The flag isDisable works in three places: on the touchable, on its colour and
 * once more when the press is handled.
 */
import { StyleSheet, TouchableOpacity } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useNextDrawing } from '../hooks/useNextDrawing';
import { CustomText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../tokens';

interface Props {
  text: string;
  onPress?: () => void;
  /** Greys the button and blocks its presses. */
  isDisable?: boolean;
}

/** The full-width button of the sign-in, MPIN and OTP screens. */
export function Button({ text, onPress, isDisable = false }: Props) {
  const { t } = useI18n();
  // The touchable's own disabled is as old as the last drawing, so the flag is asked again here.
  // Without onPress a press does nothing.
  const press = useNextDrawing(() => isDisable || onPress?.());
  return (
    <TouchableOpacity
      accessibilityRole="button"
      activeOpacity={0.75}
      disabled={isDisable}
      onPress={press}
      style={[styles.button, isDisable && styles.greyed]}
    >
      <CustomText style={styles.label}>{t(text).toUpperCase()}</CustomText>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  button: { width: '100%', alignItems: 'center', borderRadius: 5, backgroundColor: COLOR.PRIMARY },
  greyed: { backgroundColor: COLOR.SILVER_APPROX },
  label: {
    paddingVertical: 16,
    paddingHorizontal: 8,
    fontFamily: FONT_FAMILY.MONTSERRATBOLD,
    fontSize: FONT_SIZE.f14,
    color: COLOR.WHITE,
    textAlign: 'center',
  },
});
