import { StyleSheet, View } from 'react-native';
import { BAR_COLORS, LineChart, ProgressBar, SliceRing } from '.';

const SLICES = [
  { label: 'Completed', value: 12, color: '#28854C' },
  { label: 'Pending', value: 5, color: '#6284FD' },
  { label: 'Escalated', value: 2, color: '#F58634' },
];

export const Rings = () => (
  <View style={styles.sheet}>
    <SliceRing slices={SLICES} middle={19} />
    <SliceRing slices={SLICES} legend="badges" />
    <SliceRing slices={null} noData="No Data...." />
  </View>
);

export const Bars = () => (
  <View style={styles.sheet}>
    {Object.entries(BAR_COLORS).map(([name, colors], place) => (
      <ProgressBar key={name} progress={place / 6} colors={colors} />
    ))}
  </View>
);

const rising = (...heights: number[]) => heights.map((y, place) => ({ x: place * 4, y }));

export const Lines = () => (
  <View style={styles.sheet}>
    <LineChart
      label="Weight"
      series={[
        { points: rising(2.5, 5, 6.5, 7.5), color: '#F58634', lineWidth: 1, fill: { color: '#F58634', opacity: 0.3 } },
        { points: rising(3, 6.5, 8, 9.5), color: '#223350', lineWidth: 2, circles: { color: '#223350', holeColor: 'white', radius: 4 } },
      ]}
      xAxis={{ range: [0, 12] }}
      yAxis={{ range: [0, 10] }}
      zooms
    />
  </View>
);

const styles = StyleSheet.create({ sheet: { gap: 12, padding: 16, backgroundColor: 'white' } });
