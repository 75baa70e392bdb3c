import { Pressable, StyleSheet } from 'react-native';
import { useNextDrawing } from '../../ui/hooks';
import { Icon, type IconName } from '../../ui/Icon';
import { VeloraText } from '../../ui/text';
import { COLOR, TOUCH_SIZE } from '../../ui/tokens';
import { NAVY, TYPE } from './look';

export const GREY = '#CCCCCC';

interface Props {
  text: string;
  onPress: () => void;
  /** It turns grey. */
  disabled?: boolean;
  isOutlined?: boolean;
  color?: string;
  icon?: IconName;
  /** Shares a line with others. */
  grows?: boolean;
}

export function ActionButton({ text, onPress, disabled, isOutlined, color = NAVY, icon, grows }: Props) {
  const press = useNextDrawing(() => disabled || onPress());
  const shown = disabled ? GREY : color;
  const ink = isOutlined ? shown : COLOR.WHITE;
  const look = { borderColor: shown, backgroundColor: isOutlined ? COLOR.WHITE : shown };
  return (
    <Pressable
      role="button"
      disabled={disabled}
      onPress={press}
      style={({ pressed }) => [styles.button, look, grows && styles.grows, pressed && styles.pressed]}
    >
      {icon && <Icon name={icon} size={20} color={ink} />}
      <VeloraText style={[styles.text, { color: ink }]}>{text}</VeloraText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    minHeight: TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: 8,
  },
  grows: { flex: 1 },
  pressed: { opacity: 0.75 },
  text: { ...TYPE.title, flexShrink: 1, textAlign: 'center' },
});
