import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { LOOK } from '../look';

interface Props {
  size: number;
  thickness: number;
  /** In per cent; more than 100 is simply full. */
  share: number;
  color: string;
  track?: string;
  /** What a screen reader says in place of the content. */
  label?: string;
  children?: ReactNode;
}

/** A ring that fills clockwise from the top, around what it counts. */
export function Ring({ size, thickness, share, color, track = '#E2E2E2', label, children }: Props) {
  const ring = { cx: size / 2, cy: size / 2, r: (size - thickness) / 2, strokeWidth: thickness, fill: 'none' };
  const length = 2 * Math.PI * ring.r;
  const filled = (length * Math.min(share || 0, 100)) / 100;
  return (
    <View role={label ? 'img' : undefined} aria-label={label} style={LOOK.disc(size)}>
      <Svg width={size} height={size} style={styles.turned} aria-hidden>
        <Circle {...ring} stroke={track} />
        {filled > 0 && <Circle {...ring} stroke={color} strokeDasharray={`${filled} ${length}`} strokeLinecap="round" />}
      </Svg>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ turned: { position: 'absolute', transform: [{ rotate: '-90deg' }] } });
