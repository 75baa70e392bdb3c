import { StyleSheet, View } from 'react-native';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_SIZE } from '../../ui/tokens';
import type { Grid } from '../sections';
import { countIn, type MprResult } from '../slice';

/** Rows of counts, each above its label. */
export const CountGrid = ({ grid, result, group }: { grid: Grid; result: MprResult; group: string }) =>
  grid.map((cells, row) => (
    <View key={row} style={styles.row}>
      {cells.map((cell, place) => (
        <View key={place} style={styles.cell}>
          {cell && (
            <>
              <VeloraText style={[styles.count, { color: cell[2] ?? COLOR.BLACK }]}>{`${countIn(result, group, cell[1])}`}</VeloraText>
              <VeloraText style={[styles.label, cells.length > 3 && styles.narrow]}>{cell[0]}</VeloraText>
            </>
          )}
        </View>
      ))}
    </View>
  ));

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingHorizontal: 4, paddingVertical: 8 },
  cell: { flex: 1, paddingHorizontal: 5 },
  count: { ...LOOK.heading, minHeight: 26, fontSize: FONT_SIZE.f20, textAlign: 'center' },
  label: { ...LOOK.note, color: '#333333', textAlign: 'center' },
  narrow: { marginHorizontal: -4, fontSize: FONT_SIZE.f10 },
});
