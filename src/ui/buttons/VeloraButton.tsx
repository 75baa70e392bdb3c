import { StyleSheet, TouchableOpacity, type StyleProp, type TextStyle, type TouchableOpacityProps, type ViewStyle } from 'react-native';
import { VeloraText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE, TOUCH_SIZE } from '../tokens';

interface Props extends TouchableOpacityProps {
  text: string;
  /** Greys the button, whatever its colour, and blocks its presses. */
  isDisable?: boolean;
  customStyle?: StyleProp<ViewStyle>;
  textCustomStyle?: StyleProp<TextStyle>;
}

/**
 * The general button. What a caller passes to the touchable itself wins over what the button works out: `disabled`
 * alone then decides about presses, and `style` replaces the whole look, the greyed one included.
 */
export const VeloraButton = ({ text, isDisable = false, customStyle, textCustomStyle, ...touchable }: Props) => (
  <TouchableOpacity
    accessibilityRole="button"
    disabled={isDisable}
    style={[styles.button, customStyle, isDisable && styles.greyed]}
    activeOpacity={0.75}
    {...touchable}
  >
    <VeloraText style={[styles.label, textCustomStyle]}>{text}</VeloraText>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  button: {
    minHeight: TOUCH_SIZE,
    justifyContent: 'center',
    marginHorizontal: 30,
    paddingVertical: 16,
    borderRadius: 5,
    backgroundColor: COLOR.ROMAN_APPROX,
  },
  greyed: { backgroundColor: COLOR.SILVER_APPROX },
  label: {
    marginVertical: -6,
    paddingHorizontal: 8,
    fontFamily: FONT_FAMILY.MONTSERRATBOLD,
    fontSize: FONT_SIZE.f14,
    color: COLOR.WHITE,
    textAlign: 'center',
  },
});
