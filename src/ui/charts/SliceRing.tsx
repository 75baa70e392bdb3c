import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { LOOK } from '../look';
import { CustomText, VeloraText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../tokens';
import { arcsOf } from './arcs';

interface Slice {
  label: string;
  value: number | string | null | undefined;
  color: string;
}

interface Props {
  /** Nothing while there are no figures. */
  slices: Slice[] | null | undefined;
  /** Stands in the ring while there are no figures. */
  noData?: string;
  /** Shows the legend without figures, too. */
  legendOf?: Slice[];
  /** Stands in the ring once there are. */
  middle?: ReactNode;
  /** "badges" puts each count into its colour; "squares" puts it after its label. */
  legend?: 'squares' | 'badges' | 'none';
  size?: number;
}

const GAP = 3;
const THICKNESS = 9;

/** The parts of a whole, as a ring with its legend beside it. */
export function SliceRing({ slices, noData = '', legendOf = slices ?? [], middle, legend = 'squares', size = 150 }: Props) {
  const radius = (size - THICKNESS) / 2;
  const length = 2 * Math.PI * radius;
  const ring = { cx: size / 2, cy: size / 2, r: radius, strokeWidth: THICKNESS, fill: 'none' };
  const arcs = arcsOf(slices?.map(slice => Number(slice.value)) ?? [], length, GAP);

  return (
    <View style={styles.chart}>
      <View style={LOOK.disc(size)}>
        <Svg width={size} height={size} style={styles.turned} aria-hidden>
          <Circle {...ring} stroke="#f0f0f0" />
          {slices?.map(({ color }, at) => (
            <Circle key={at} {...ring} stroke={color} strokeDasharray={`${arcs[at].length} ${length}`} strokeDashoffset={-arcs[at].start} />
          ))}
        </Svg>
        <VeloraText style={slices ? styles.middle : styles.noData}>{slices ? middle : noData}</VeloraText>
      </View>
      {legend !== 'none' && (
        <View style={styles.legend}>
          {legendOf.map(({ label, value, color }, at) => (
            <View key={at} style={styles.line}>
              <View style={[legend === 'badges' ? styles.badge : styles.square, { backgroundColor: color }]}>
                {legend === 'badges' && <CustomText style={styles.badgeText}>{value}</CustomText>}
              </View>
              <VeloraText style={styles.label}>{label}</VeloraText>
              {legend === 'squares' && <CustomText style={LOOK.label}>{value}</CustomText>}
            </View>
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  chart: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center', gap: 16 },
  turned: { position: 'absolute', transform: [{ rotate: '-90deg' }] },
  middle: { ...LOOK.heading, fontSize: FONT_SIZE.f24, textAlign: 'center' },
  noData: { ...LOOK.note, paddingHorizontal: THICKNESS * 2, textAlign: 'center' },
  legend: { flexGrow: 1, flexBasis: 120, gap: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  square: { width: 10, height: 10, borderRadius: 2 },
  badge: { minWidth: 28, alignItems: 'center', paddingHorizontal: 6, paddingVertical: 2, borderRadius: 5 },
  badgeText: { fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, fontSize: FONT_SIZE.f12, color: COLOR.WHITE },
  label: { ...LOOK.note, flex: 1 },
});
