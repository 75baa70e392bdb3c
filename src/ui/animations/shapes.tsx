/*
 * Draws four plain signs, a disc, a star, a tick and a cross, as vector shapes in one colour each.
 * They all go through Drawing, whose view box sets the units of their coordinates, so the box
 * around a sign alone decides its size on the screen.
 */
import type { ReactNode } from 'react';
import Svg, { Circle, Path, Polygon } from 'react-native-svg';

/** A drawing 100 by 100 that fills its box. */
export const Drawing = ({ children }: { children: ReactNode }) => (
  <Svg width="100%" height="100%" viewBox="0 0 100 100">
    {children}
  </Svg>
);

export const Disc = ({ color }: { color: string }) => (
  <Drawing>
    <Circle cx={50} cy={50} r={50} fill={color} />
  </Drawing>
);

/** A five-pointed star, its first point turned from the top by so many degrees. */
export function Star({ color, turned = 0 }: { color: string; turned?: number }) {
  const points = Array.from({ length: 10 }, (_, i) => {
    // Ten corners lie 36 degrees apart, clockwise from the top. Unturned, corner 0 is at 50,0 and
    // corner 1 at about 64.7,29.8.
    const angle = (i * Math.PI) / 5 + (turned * Math.PI) / 180;
    // Even corners are the outer points, odd ones the notches between them.
    const radius = i % 2 ? 25 : 50;
    return `${50 + radius * Math.sin(angle)},${50 - radius * Math.cos(angle)}`;
  });
  return (
    <Drawing>
      <Polygon points={points.join(' ')} fill={color} />
    </Drawing>
  );
}

export const Tick = ({ color }: { color: string }) => (
  <Drawing>
    <Path d="M18 54 L41 76 L83 28" stroke={color} strokeWidth={14} strokeLinecap="round" strokeLinejoin="round" fill="none" />
  </Drawing>
);

export const Cross = ({ color }: { color: string }) => (
  <Drawing>
    <Path d="M24 24 L76 76 M76 24 L24 76" stroke={color} strokeWidth={14} strokeLinecap="round" fill="none" />
  </Drawing>
);
