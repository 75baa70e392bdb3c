import { StyleSheet, TouchableOpacity, type StyleProp, type TextStyle, type TouchableOpacityProps, type ViewStyle } from 'react-native';
import { Icon, type IconName } from '../Icon';
import { useNextDrawing } from '../hooks/useNextDrawing';
import { VeloraText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE, TOUCH_SIZE } from '../tokens';

interface Props extends Omit<TouchableOpacityProps, 'onPress'> {
  text: string;
  onPress?: () => void;
  /** Greys the button, whatever its colour, and blocks its presses. */
  isDisable?: boolean;
  /** Stands in a row, as wide as its text. */
  isInline?: boolean;
  /** Behind the text. */
  icon?: IconName;
  customStyle?: StyleProp<ViewStyle>;
  textCustomStyle?: StyleProp<TextStyle>;
}

/**
 * The general button. What a caller passes to the touchable itself wins over what the button works out: `disabled`
 * alone then decides about presses, and `style` replaces the whole look, the greyed one included.
 */
export function VeloraButton({ text, isDisable = false, isInline, icon, customStyle, textCustomStyle, onPress, ...touchable }: Props) {
  const { disabled = isDisable } = touchable;
  const press = useNextDrawing(() => disabled || onPress?.());
  return (
    <TouchableOpacity
      accessibilityRole="button"
      disabled={disabled}
      onPress={press}
      style={[styles.button, isInline && styles.inline, customStyle, isDisable && styles.greyed]}
      activeOpacity={0.75}
      {...touchable}
    >
      <VeloraText style={[styles.label, textCustomStyle]}>{text}</VeloraText>
      {icon && <Icon name={icon} size={18} color={COLOR.WHITE} />}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  button: {
    minHeight: TOUCH_SIZE,
    justifyContent: 'center',
    marginHorizontal: 30,
    paddingVertical: 16,
    borderRadius: 5,
    backgroundColor: COLOR.PRIMARY,
  },
  inline: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: 0,
    paddingHorizontal: 8,
    borderRadius: TOUCH_SIZE / 2,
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
