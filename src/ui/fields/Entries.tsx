import { useEffect, type ReactNode } from 'react';
import { Keyboard, View, type StyleProp, type ViewStyle } from 'react-native';

interface Props {
  /** While it is sent, and after its success. */
  isSent: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** What is being sent takes no entries, since they would be lost. It stands inside what scrolls, which goes on scrolling. */
export function Entries({ isSent, style, children }: Props) {
  useEffect(() => {
    if (isSent) Keyboard.dismiss();
  }, [isSent]);
  return <View style={[style, { pointerEvents: isSent ? 'none' : 'auto' }]}>{children}</View>;
}
