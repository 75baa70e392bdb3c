import { useEffect, useState, type ReactNode } from 'react';
import { Keyboard, KeyboardAvoidingView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

interface Props {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** Kept free below the content while there is no keyboard: the height of the phone's navigation bar. */
  foot?: number;
}

/**
 * Fills its place as far down as the phone's keyboard leaves it. The phone doesn't do that: the app's windows reach under
 * its bars, and such windows aren't made smaller.
 */
export function KeyboardRoom({ children, style, foot = 0 }: Props) {
  const isShown = useKeyboardShown();
  return (
    // It measures against the window without bars: left on, it would keep their height free after the keyboard has gone.
    <KeyboardAvoidingView behavior="padding" enabled={isShown} style={[styles.fill, style]}>
      {children}
      {!isShown && <View style={{ height: foot }} />}
    </KeyboardAvoidingView>
  );
}

function useKeyboardShown(): boolean {
  const [isShown, setShown] = useState(false);
  useEffect(() => {
    const subscriptions = [
      Keyboard.addListener('keyboardDidShow', () => setShown(true)),
      Keyboard.addListener('keyboardDidHide', () => setShown(false)),
    ];
    return () => subscriptions.forEach(subscription => subscription.remove());
  }, []);
  return isShown;
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
