import { createContext, memo, use, type ReactNode } from 'react';
import { View, type ViewProps } from 'react-native';
import { useI18n } from '../core/i18n';
import { RightToLeftLang } from '../core/text/validators';

export const useIsRightToLeft = (): boolean => RightToLeftLang.includes(useI18n().lang);

const MIRRORED = { transform: [{ scaleX: -1 }] };

/** The style of a picture that points along the line of text. */
export const useMirroring = () => useIsRightToLeft() && MIRRORED;

/**
 * Lays its content out in the reading direction of the user's language: rows run, and texts align, from their start.
 * Whoever stands at the root of a window (a screen, a modal) is one. Inside, styles say start and end, not left and right.
 */
export function Direction({ always, children, ...props }: ViewProps & { always?: 'ltr' | 'rtl' }) {
  const isRightToLeft = useIsRightToLeft();
  const direction = always ?? (isRightToLeft ? 'rtl' : 'ltr');
  return (
    <Content value={children}>
      <Directed {...props} direction={direction} />
    </Content>
  );
}

// In the browser a view with a direction draws every view and text inside it again whenever it is drawn itself. So its
// content is handed past it.
const Content = createContext<ReactNode>(null);
const HandedContent = () => use(Content);

const Directed = memo(function Directed({ direction, style, ...props }: ViewProps & { direction: 'ltr' | 'rtl' }) {
  // The browser reads the attribute, the phone the style.
  return (
    <View {...props} {...{ dir: direction }} style={[{ direction }, style]}>
      <HandedContent />
    </View>
  );
});

/** For what runs from left to right in every language: the digits of a number, or places counted from the screen's left edge. */
export const LeftToRight = ({ style, ...props }: ViewProps) => (
  <View {...props} {...{ dir: 'ltr' }} style={[{ direction: 'ltr' }, style]} />
);
