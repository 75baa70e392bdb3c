import { StyleSheet, View } from 'react-native';
import { LineChart, type LineChartProps } from '../../ui/charts';
import { LeftToRight } from '../../ui/direction';
import { LoaderData } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import type { LegendEntry } from './reply';

interface Props extends LineChartProps {
  xCaption: string;
  yCaption: string;
  legend: LegendEntry[];
  isLoading?: boolean;
}

const CAPTION = 18;

/** A chart between its two captions, over its legend. */
export function Chart({ xCaption, yCaption, legend, isLoading, height = 280, ...chart }: Props) {
  return (
    <View>
      <LeftToRight style={[styles.row, { height }]}>
        <View style={styles.side}>
          <VeloraText numberOfLines={1} style={[styles.caption, styles.upright, { width: height, maxWidth: height }]}>
            {yCaption}
          </VeloraText>
        </View>
        <View style={styles.plot}>{isLoading ? <LoaderData /> : <LineChart {...chart} height={height} />}</View>
      </LeftToRight>
      <VeloraText style={styles.caption}>{xCaption}</VeloraText>
      <View role="list" style={styles.legend}>
        {legend.map(({ label, color, holeColor }, place) => (
          <View key={place} role="listitem" style={styles.entry}>
            <Dot color={color} holeColor={holeColor} />
            <VeloraText style={LOOK.note}>{label}</VeloraText>
          </View>
        ))}
      </View>
    </View>
  );
}

export const Dot = ({ color, holeColor = color }: Omit<LegendEntry, 'label'>) => (
  <View style={[styles.dot, { borderColor: color, backgroundColor: holeColor }]} />
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  side: { width: CAPTION, alignItems: 'center', justifyContent: 'center' },
  plot: { flex: 1, justifyContent: 'center' },
  caption: { ...LOOK.note, lineHeight: CAPTION, textAlign: 'center' },
  upright: { transform: [{ rotate: '-90deg' }] },
  legend: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: 14, rowGap: 4, marginTop: 10 },
  entry: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  dot: { ...LOOK.disc(12), borderWidth: 3 },
});
