import { StyleSheet, View } from 'react-native';
import { BAR_COLORS, ProgressBar, SliceRing } from '.';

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

const styles = StyleSheet.create({ sheet: { gap: 12, padding: 16, backgroundColor: 'white' } });
