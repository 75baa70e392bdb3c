import { Pressable, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { appNavigation } from '../../core/navigation';
import { IconButton } from '../../ui/buttons';
import { ProgressBar } from '../../ui/charts';
import { Icon, type IconName } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR, TOUCH_SIZE } from '../../ui/tokens';
import { GREEN, RED, type Section } from '../sections';
import { countIn, useResult } from '../slice';
import { CountGrid } from './CountGrid';

/** A count's reply is a list of one row. */
const ROW = '0';

export function SectionCard({ section, onDetails }: { section: Section; onDetails: () => void }) {
  const { title, refresh, count, grid, share, details, dataList } = section;
  const dispatch = useDispatch();
  const result = useResult(count.field);
  const [part, whole] = (share ?? []).map(field => Number(countIn(result, ROW, field)));

  return (
    <View role="group" aria-label={title} style={styles.card}>
      <View style={styles.head}>
        <VeloraText role="heading" style={styles.title}>
          {title}
        </VeloraText>
        <IconButton icon="sync" label="Refresh" color={COLOR.ROMAN_APPROX} onPress={() => dispatch({ type: `mpr/${refresh}` })} />
        <View style={styles.gap} />
        <Link text="Data" icon="eye-outline" onPress={() => appNavigation.navigate(dataList)} />
      </View>
      <CountGrid grid={grid.slice(0, 1)} result={result} group={ROW} />
      {share && <ProgressBar progress={whole > 0 ? part / whole : 0} colors={{ bar: GREEN, track: RED }} style={styles.bar} />}
      <CountGrid grid={grid.slice(1)} result={result} group={ROW} />
      {details && <Link text="Details" icon="chevron-right" onPress={onDetails} />}
    </View>
  );
}

const Link = ({ text, icon, onPress }: { text: string; icon: IconName; onPress: () => void }) => (
  <Pressable role="button" onPress={onPress} style={styles.link}>
    <VeloraText style={styles.linkText}>{text}</VeloraText>
    <Icon name={icon} size={18} color={COLOR.ROMAN_APPROX} />
  </Pressable>
);

const styles = StyleSheet.create({
  card: { ...LOOK.card, marginHorizontal: 12, marginBottom: 12, paddingBottom: 4 },
  head: { ...LOOK.row, marginBottom: 4, paddingStart: 14 },
  title: { ...LOOK.heading, flexShrink: 1, paddingVertical: 8 },
  gap: { flexGrow: 1 },
  bar: { marginHorizontal: 16, marginVertical: 4 },
  link: { minHeight: TOUCH_SIZE, flexDirection: 'row', alignItems: 'center', alignSelf: 'center', gap: 4, paddingHorizontal: 14 },
  linkText: { ...LOOK.label, color: COLOR.ROMAN_APPROX },
});
