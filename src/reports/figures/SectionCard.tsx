import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { appNavigation } from '../../core/navigation';
import { ArrowLink, IconButton } from '../../ui/buttons';
import { ProgressBar } from '../../ui/charts';
import { useFailure } from '../../ui/hooks';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { GREEN, RED, type Section } from '../sections';
import { countIn, useResult } from '../slice';
import { CountGrid } from './CountGrid';

/** A count's reply is a list of one row. */
const ROW = '0';

export function SectionCard({ section, onDetails }: { section: Section; onDetails: () => void }) {
  const { title, refresh, count, grid, share, details, dataList } = section;
  const dispatch = useDispatch();
  const result = useResult(count.field);
  const reload = () => dispatch({ type: `mpr/${refresh}` });
  useFailure({ fault: result.fault, reload });
  const [part, whole] = (share ?? []).map(field => Number(countIn(result, ROW, field)));

  return (
    <View role="group" aria-label={title} style={styles.card}>
      <View style={styles.head}>
        <VeloraText role="heading" style={styles.title}>
          {title}
        </VeloraText>
        <IconButton icon="sync" label="Refresh" color={COLOR.PRIMARY} onPress={reload} />
        <View style={styles.gap} />
        <ArrowLink text="Data" icon="eye-outline" onPress={() => appNavigation.navigate(dataList)} style={styles.link} />
      </View>
      <CountGrid grid={grid.slice(0, 1)} result={result} group={ROW} />
      {share && <ProgressBar progress={whole > 0 ? part / whole : 0} colors={{ bar: GREEN, track: RED }} style={styles.bar} />}
      <CountGrid grid={grid.slice(1)} result={result} group={ROW} />
      {details && <ArrowLink text="Details" onPress={onDetails} style={styles.link} />}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { ...LOOK.card, marginHorizontal: 12, marginBottom: 12, paddingBottom: 4 },
  head: { ...LOOK.row, marginBottom: 4, paddingStart: 14 },
  title: { ...LOOK.heading, flexShrink: 1, paddingVertical: 8 },
  gap: { flexGrow: 1 },
  bar: { marginHorizontal: 16, marginVertical: 4 },
  link: { alignSelf: 'center', paddingHorizontal: 14 },
});
