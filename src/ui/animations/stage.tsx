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

type Point = [x: number, y: number];

/** A curved stretch of a way: a cubic Bézier curve from where the actor stands, walked over these frames. */
export interface Stretch {
  frames: [from: number, to: number];
  via: [Point, Point];
  to: Point;
}

interface ActorProps {
  /** The centre and half the side of the square that the drawing fills, on the canvas. */
  at: Point;
  radius: number;
  /** Grows from nothing over these frames. */
  grows?: [from: number, to: number];
  /** Swells and shrinks back over these frames. */
  pulses?: [from: number, to: number];
  /** Full turns over these frames. */
  turns?: [from: number, to: number];
  /** Moves along these, one after the other. */
  travels?: Stretch[];
  easing?: (value: number) => number;
  children: ReactNode;
}

const PIECES = 8;

/** A curve from each point to the next as short straight pieces: the phone's own animator knows no other. */
function inPieces(frames: number[], sizes: number[], curve: (part: number) => number) {
  const inputRange = [frames[0]];
  const outputRange = [sizes[0]];
  for (let next = 1; next < frames.length; next += 1) {
    for (let part = 1 / PIECES; part <= 1; part += 1 / PIECES) {
      inputRange.push(frames[next - 1] + part * (frames[next] - frames[next - 1]));
      outputRange.push(sizes[next - 1] + curve(part) * (sizes[next] - sizes[next - 1]));
    }
  }
  return { inputRange, outputRange };
}

/** How far from its start an actor is along one axis, in straight pieces like the above. */
function alongWay(start: Point, way: Stretch[], axis: 0 | 1, curve: (part: number) => number, scale: number) {
  const inputRange = [way[0].frames[0]];
  const outputRange = [0];
  way.forEach(({ frames, via, to }, index) => {
    const [a, b, c, d] = [way[index - 1]?.to ?? start, ...via, to].map(point => (point[axis] - start[axis]) * scale);
    for (let part = 1 / PIECES; part <= 1; part += 1 / PIECES) {
      const done = curve(part);
      const left = 1 - done;
      inputRange.push(frames[0] + part * (frames[1] - frames[0]));
      outputRange.push(a * left ** 3 + 3 * b * left ** 2 * done + 3 * c * left * done ** 2 + d * done ** 3);
    }
  });
  return { inputRange, outputRange };
}

/** One moving part of an animation. */
export function Actor({ at, radius, grows, pulses, turns, travels, easing = Easing.bezier(0.333, 0, 0, 1), children }: ActorProps) {
  const { clock, scale } = useContext(Stage);
  const sizeOver = (frames: number[], sizes: number[], curve = easing) =>
    clock.interpolate({ ...inPieces(frames, sizes, curve), extrapolate: 'clamp' });
  const shift = (way: Stretch[], axis: 0 | 1) => clock.interpolate({ ...alongWay(at, way, axis, easing, scale), extrapolate: 'clamp' });
  const transform = [
    ...(travels ? [{ translateX: shift(travels, 0) }, { translateY: shift(travels, 1) }] : []),
    ...(grows ? [{ scale: sizeOver(grows, [0, 1]) }] : []),
    ...(pulses ? [{ scale: sizeOver([pulses[0], (pulses[0] + pulses[1]) / 2, pulses[1]], [1, 1.25, 1], Easing.inOut(Easing.ease)) }] : []),
    ...(turns ? [{ rotate: clock.interpolate({ inputRange: turns, outputRange: ['0deg', '360deg'], extrapolate: 'clamp' }) }] : []),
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
