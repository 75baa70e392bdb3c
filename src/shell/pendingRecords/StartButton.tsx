/*
 * Draws the button with the two arrows and animates it in two independent ways. The arrows turn
 * while records are being sent, and the whole button fades when it can't be pressed. Both values
 * live outside React's rendering, so the animations run without drawing the component again. The
 * caller sets both flags; sending doesn't disable the button by itself.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, Platform, Pressable, StyleSheet } from 'react-native';
import { Icon } from '../../ui/Icon';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';

interface Props {
  /** Its arrows turn. */
  isSending: boolean;
  disabled: boolean;
  onPress: () => void;
}

/**
 * The web has no native driver. Opacity and rotation are both properties that the driver can
 * handle elsewhere.
 */
const useNativeDriver = Platform.OS !== 'web';

/** Starts the uploads by hand. */
export function StartButton({ isSending, disabled, onPress }: Props) {
  // Created once and kept in state: a new value on each render would start the animation over.
  const [turn] = useState(() => new Animated.Value(0));
  // Begins at the strength of a disabled button, so one that is enabled from the start fades in
  // from 0.5 to 1.
  const [strength] = useState(() => new Animated.Value(0.5));

  useEffect(() => {
    if (!isSending) return;
    // One turn takes 5 seconds. The linear easing hides the seam where the loop jumps from 1 back
    // to 0.
    const turning = Animated.loop(Animated.timing(turn, { toValue: 1, duration: 5000, easing: Easing.linear, useNativeDriver }));
    turning.start();
    // Stops the loop and puts the value back to 0, so the arrows rest upright instead of at the
    // angle they had reached.
    return () => turning.reset();
  }, [isSending, turn]);
  useEffect(() => {
    Animated.timing(strength, { toValue: disabled ? 0.5 : 1, duration: 300, useNativeDriver }).start();
  }, [disabled, strength]);

  // Turns the progress into an angle: 0.25 gives 90 degrees. Both ends look the same, so the loop
  // closes without a jump.
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  return (
    <Animated.View style={{ opacity: strength }}>
      <Pressable role="button" disabled={disabled} onPress={onPress} style={styles.button}>
        <Animated.View style={{ transform: [{ rotate }] }}>
          <Icon name="sync" size={56} color={COLOR.ROMAN_APPROX} />
        </Animated.View>
        <VeloraText style={styles.label}>Start</VeloraText>
      </Pressable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  button: { minWidth: 72, maxWidth: 110, alignItems: 'center' },
  label: { fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, fontSize: FONT_SIZE.f13, color: COLOR.BLACK2, textAlign: 'center' },
});
