/*
 * Shows a lone icon as a round button, whose translated label is its only wording for a screen
 * reader. Presses go through useNextDrawing to the caller.
 */
import { Pressable, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useNextDrawing } from '../hooks/useNextDrawing';
import { Icon, type IconName } from '../Icon';
import { LOOK } from '../look';
import { COLOR, TOUCH_SIZE } from '../tokens';

interface Props {
  icon: IconName;
  /** Translated. What a screen reader says. */
  label: string;
  color?: string;
  size?: number;
  /** It turns grey. */
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  onPress: () => void;
}

export function IconButton({ icon, label, color, size, disabled, style, onPress }: Props) {
  const { t } = useI18n();
  // Asks disabled again, because a change made just before the press may not have reached the
  // Pressable yet.
  const press = useNextDrawing(() => disabled || onPress());
  return (
    <Pressable role="button" aria-label={t(label)} disabled={disabled} onPress={press} style={[styles.button, style]}>
      <Icon name={icon} size={size} color={disabled ? COLOR.SILVER_APPROX : color} />
    </Pressable>
  );
}

/**
 * The area to press keeps this size whatever the icon's size, unless style changes it.
 */
const styles = StyleSheet.create({ button: LOOK.disc(TOUCH_SIZE) });
