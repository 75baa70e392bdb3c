import { useEffect, type ReactNode } from 'react';
import { Keyboard, View, type ViewProps } from 'react-native';

interface Props extends ViewProps {
  /** While it is sent, and after its success. */
  isSent: boolean;
  children: ReactNode;
}

/** What is being sent takes no entries, since they would be lost. It stands inside what scrolls, which goes on scrolling. */
export function Entries({ isSent, style, children, ...view }: Props) {
  useEffect(() => {
    if (isSent) Keyboard.dismiss();
  }, [isSent]);
  return (
    <View {...view} style={[style, { pointerEvents: isSent ? 'none' : 'auto' }]}>
      {children}
    </View>
  );
}
