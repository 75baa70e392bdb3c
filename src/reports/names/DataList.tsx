import { StyleSheet, View } from 'react-native';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { Captioned, FactLine } from '../../ui/facts';
import { Header } from '../../ui/headers';
import { EmptyList, Person, RowList } from '../../ui/lists';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { SearchList } from '../../ui/search';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { MonthBand } from '../MonthBand';
import { SECTIONS, type Section } from '../sections';
import { DATA_LISTS, type DataListKind, type DataRow } from './lists';
import { useRows } from './useRows';

/** The names behind one section's figures. */
export function DataList({ route: { name } }: ScreenProps<Section['dataList']>) {
  const kind = DATA_LISTS[name];
  const { rows, isBusy } = useRows(kind.endpoints);
  useBackButton();

  const none = <EmptyList text="No Records Found" />;
  const list = { rows, isBusy, empty: none };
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
          row={row => <NameRow row={row} kind={kind} />}
        />
      )}
    </Screen>
  );
}

interface RowProps {
  row: DataRow;
  kind: DataListKind;
}

function NameRow({ row, kind: { fields, lines, layout, isGreyed } }: RowProps) {
  const isCounts = layout === 'counts';
  return (
    <View style={[styles.row, styles.person, isGreyed?.(row) && styles.greyed]}>
      <Person type={`${row[fields.category]}`} name={`${row[fields.name] ?? ''}`}>
        <View style={isCounts && styles.counts}>
          {lines(row).map(([label, value, color]) =>
            isCounts ? (
              <Captioned key={label} label={label} value={value} style={styles.count} />
            ) : (
              <FactLine key={label} label={label} value={value} valueStyle={[styles.value, !!color && { color }]} />
            ),
          )}
        </View>
      </Person>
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
  person: { flexDirection: 'column' },
  counts: { flexDirection: 'row', gap: 8 },
  count: { flex: 1, flexDirection: 'column-reverse' },
  value: { textTransform: 'capitalize' },
  head: { ...LOOK.label, color: COLOR.ROMAN_APPROX },
});
