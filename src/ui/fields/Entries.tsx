import { useEffect, useRef, type ReactNode } from 'react';
import { Keyboard, View, type ViewProps } from 'react-native';

interface Props extends ViewProps {
  /** While it is sent, and after its success. */
  isSent: boolean;
  children: ReactNode;
}

/** What is being sent takes no entries, since they would be lost. It stands inside what scrolls, which goes on scrolling. */
export function Entries({ isSent, style, children, ...view }: Props) {
  const isNew = useRef(true);
  useEffect(() => {
    // What appears while it is sent, such as a list's rows during a search, had no keyboard open.
    if (isSent && !isNew.current) Keyboard.dismiss();
    isNew.current = false;
  }, [isSent]);
  return (
    <View {...view} style={[style, { pointerEvents: isSent ? 'none' : 'auto' }]}>
      {children}
    </View>
  );
}
