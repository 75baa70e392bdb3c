import { View, type ViewProps } from 'react-native';
import { useI18n } from '../core/i18n';
import { RightToLeftLang } from '../core/text/validators';

export const useIsRightToLeft = (): boolean => RightToLeftLang.includes(useI18n().lang);

/**
 * Lays its content out in the reading direction of the user's language: rows run, and texts align, from their start.
 * Whoever stands at the root of a window (a screen, a modal) is one. Inside, styles say start and end, not left and right.
 */
export function Direction({ always, style, ...props }: ViewProps & { always?: 'ltr' | 'rtl' }) {
  const isRightToLeft = useIsRightToLeft();
  const direction = always ?? (isRightToLeft ? 'rtl' : 'ltr');
  // The browser reads the attribute, the phone the style.
  return <View {...props} {...{ dir: direction }} style={[{ direction }, style]} />;
}

/** For what runs from left to right in every language: the digits of a number, or places counted from the screen's left edge. */
export const LeftToRight = ({ style, ...props }: ViewProps) => (
  <View {...props} {...{ dir: 'ltr' }} style={[{ direction: 'ltr' }, style]} />
);
