import { StyleSheet, View } from 'react-native';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { CategoryDisc } from '../../ui/CategoryIcon';
import { Header } from '../../ui/headers';
import { EmptyList, RowList } from '../../ui/lists';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { SearchList } from '../../ui/search';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';
import { MonthBand } from '../MonthBand';
import { SECTIONS, type Section } from '../sections';
import { DATA_LISTS, type DataListKind, type DataRow } from './lists';
import { useRows } from './useRows';

/** The names behind one section's figures. */
export function DataList({ route: { name } }: ScreenProps<Section['dataList']>) {
  const kind = DATA_LISTS[name];
  const { rows, hasNoRecords } = useRows(kind.endpoints);
  useBackButton();

  const none = hasNoRecords && <EmptyList text="No Records Found" />;
  const list = { rows, isLoading: !rows, empty: none };
  return (
    <Screen>
      <Header title={SECTIONS.find(({ dataList }) => dataList === name)?.title} hasBackButton />
      <MonthBand />
      {kind.layout === 'table' ? (
        <>
          <TableHead />
          <RowList {...list} row={row => <TableRow row={row} kind={kind} />} />
        </>
      ) : (
        <SearchList
          {...list}
          noMatch={none}
          placeholder="Search by name"
          search={{ fields: [kind.fields.name], clearsOnFocus: true }}
          row={row => <PersonRow row={row} kind={kind} />}
        />
      )}
    </Screen>
  );
}

interface RowProps {
  row: DataRow;
  kind: DataListKind;
}

function PersonRow({ row, kind: { fields, lines, layout, isGreyed } }: RowProps) {
  const isCounts = layout === 'counts';
  return (
    <View style={[styles.row, isGreyed?.(row) && styles.greyed]}>
      <CategoryDisc type={`${row[fields.category]}`} />
      <View style={styles.fill}>
        <VeloraText style={styles.name}>{row[fields.name] ?? ''}</VeloraText>
        <View style={isCounts && styles.line}>
          {lines(row).map(([label, value, color]) => (
            <View key={label} style={isCounts ? styles.count : styles.line}>
              <VeloraText style={styles.label}>{label}</VeloraText>
              <VeloraText style={[isCounts ? styles.name : styles.value, color && { color }]}>{`${value ?? ''}`}</VeloraText>
            </View>
          ))}
        </View>
      </View>
    </View>
  );
}

const TableHead = () => (
  <View style={styles.row}>
    <View style={styles.fill}>
      <VeloraText style={styles.head}>Name of the</VeloraText>
      <VeloraText style={styles.head}>child</VeloraText>
    </View>
    <View style={styles.end}>
      <VeloraText style={styles.head}>No of Days</VeloraText>
      <VeloraText style={styles.head}>attended AWC/PSE</VeloraText>
    </View>
  </View>
);

const TableRow = ({ row, kind: { fields, lines } }: RowProps) => (
  <View style={styles.row}>
    <VeloraText style={[LOOK.text, styles.fill]}>{row[fields.name] ?? ''}</VeloraText>
    <VeloraText style={LOOK.label}>{`${lines(row)[0][1] ?? ''}`}</VeloraText>
  </View>
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  end: { flexShrink: 1, alignItems: 'flex-end' },
  row: { flexDirection: 'row', gap: 12, paddingHorizontal: 16, paddingVertical: 10, borderBottomWidth: 1, borderColor: '#EBEBEB' },
  greyed: { backgroundColor: '#EFEFEF' },
  name: { ...LOOK.label, fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, textTransform: 'capitalize' },
  line: { flexDirection: 'row', gap: 8 },
  count: { flex: 1, flexDirection: 'column-reverse' },
  label: { ...LOOK.note, width: 118, color: '#8B8B8D' },
  value: { ...LOOK.text, flex: 1, fontSize: FONT_SIZE.f12, textTransform: 'capitalize' },
  head: { ...LOOK.label, color: COLOR.ROMAN_APPROX },
});
