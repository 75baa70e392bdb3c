import { createContext, useContext, useEffect, useState, type ReactNode } from 'react';
import { Animated, Easing, Platform, StyleSheet, View } from 'react-native';

/** All drawings are 500 by 500 and 60 frames a second. */
const CANVAS = 500;
const FRAME_MS = 1000 / 60;

const Stage = createContext({ clock: new Animated.Value(0), scale: 1 });

interface StageProps {
  size: number;
  frames: number;
  loop?: boolean;
  children: ReactNode;
}

/** The canvas of an animation, which starts when it is mounted and plays once, or over and over with `loop`. */
export function AnimationStage({ size, frames, loop = false, children }: StageProps) {
  const [clock] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const once = Animated.timing(clock, {
      toValue: frames,
      duration: frames * FRAME_MS,
      easing: Easing.linear,
      useNativeDriver: Platform.OS !== 'web',
    });
    const run = loop ? Animated.loop(once) : once;
    run.start();
    return () => run.stop();
  }, [clock, frames, loop]);

  return (
    <View aria-hidden importantForAccessibility="no-hide-descendants" style={{ width: size, height: size }}>
      <Stage.Provider value={{ clock, scale: size / CANVAS }}>{children}</Stage.Provider>
    </View>
  );
}

interface ActorProps {
  /** The centre and half the side of the square that the drawing fills, on the canvas. */
  at: [x: number, y: number];
  radius: number;
  /** Grows from nothing over these frames. */
  grows?: [from: number, to: number];
  /** Swells and shrinks back over these frames. */
  pulses?: [from: number, to: number];
  /** Full turns over these frames. */
  turns?: [from: number, to: number];
  easing?: (value: number) => number;
  children: ReactNode;
}

/** One moving part of an animation. */
export function Actor({ at, radius, grows, pulses, turns, easing = Easing.bezier(0.333, 0, 0, 1), children }: ActorProps) {
  const { clock, scale } = useContext(Stage);
  const over = (inputRange: number[], outputRange: number[] | string[], curve = easing) =>
    clock.interpolate({ inputRange, outputRange: outputRange as number[], easing: curve, extrapolate: 'clamp' });
  const transform = [
    ...(grows ? [{ scale: over(grows, [0, 1]) }] : []),
    ...(pulses ? [{ scale: over([pulses[0], (pulses[0] + pulses[1]) / 2, pulses[1]], [1, 1.25, 1], Easing.inOut(Easing.ease)) }] : []),
    ...(turns ? [{ rotate: over(turns, ['0deg', '360deg'], Easing.linear) }] : []),
  ];
  return (
    <Animated.View
      style={[
        styles.actor,
        {
          left: (at[0] - radius) * scale,
          top: (at[1] - radius) * scale,
          width: 2 * radius * scale,
          height: 2 * radius * scale,
          transform,
        },
      ]}
    >
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({ actor: { position: 'absolute' } });
