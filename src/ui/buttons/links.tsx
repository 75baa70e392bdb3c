import { Pressable, StyleSheet, type PressableProps, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { Icon, type IconName } from '../Icon';
import { LOOK } from '../look';
import { VeloraText } from '../text';
import { COLOR, FONT_SIZE, TOUCH_SIZE } from '../tokens';

interface Props extends Omit<PressableProps, 'children' | 'style'> {
  text: string;
  /** Grey while disabled. */
  color?: string;
  icon?: IconName;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** Some words that can be pressed, and perhaps a sign behind them. */
export function TextLink({ text, color = COLOR.LIGHT_BLUE, icon, style, textStyle, ...press }: Props) {
  const ink = press.disabled ? COLOR.MEDIUM_LIGHT_GREY : color;
  return (
    <Pressable role="link" {...press} style={({ pressed }) => [styles.link, style, pressed && styles.pressed]}>
      <VeloraText style={[styles.text, textStyle, { color: ink }]}>{text}</VeloraText>
      {icon && <Icon name={icon} size={20} color={ink} />}
    </Pressable>
  );
}

/** Leads on from a card or a row. */
export const ArrowLink = (link: Props) => <TextLink role="button" icon="chevron-right" {...link} style={[styles.shrinks, link.style]} />;

/** What the worker can do about a row: a sign over a word, at the row's end. */
export const RowAction = (action: Props & { icon: IconName }) => (
  <TextLink role="button" {...action} style={styles.action} textStyle={styles.actionText} />
);

const styles = StyleSheet.create({
  link: { minWidth: TOUCH_SIZE, minHeight: TOUCH_SIZE, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
  text: { ...LOOK.label, flexShrink: 1 },
  shrinks: { flexShrink: 1, maxWidth: '100%' },
  pressed: { opacity: 0.6 },
  action: { maxWidth: 80, flexDirection: 'column-reverse' },
  actionText: { fontSize: FONT_SIZE.f12, textAlign: 'center' },
});
