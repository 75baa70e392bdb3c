/*
 * Puts a search field over a list and hands on only the rows that match. `useNameSearch` holds the
 * text and does the filtering; the remaining list props go to `RowList` unchanged.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { EmptyList } from '../lists/EmptyList';
import { RowList, type RowListProps } from '../lists/RowList';
import type { SearchRule } from './nameSearch';
import { SearchField } from './SearchField';
import { useNameSearch } from './useNameSearch';

interface Props<Row> extends RowListProps<Row> {
  search?: SearchRule<Row>;
  placeholder?: string;
  /** Shown when there are rows and none matches. */
  noMatch?: ReactNode;
  /** Stands between the field and the rows. */
  children?: ReactNode;
}

/**
 * Made once at module level, so each render passes the same element.
 */
const NO_MATCH = <EmptyList text="No records found" />;

/** A list under its search field. */
export function SearchList<Row>({ rows, search, placeholder, empty, noMatch = NO_MATCH, children, ...list }: Props<Row>) {
  const { text, onChange, shown } = useNameSearch(rows, search);
  // Rows that are still undefined stay so, instead of passing for an empty result. An empty array
  // shows `empty`, while 12 rows without a match show `noMatch`.
  return (
    <View style={styles.fill}>
      <View style={styles.line}>
        <SearchField text={text} onChange={onChange} placeholder={placeholder} style={styles.fill} />
      </View>
      {children}
      <RowList {...list} rows={rows && shown} empty={rows?.length ? noMatch : empty} />
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8, marginHorizontal: '4.5%', marginTop: 12, marginBottom: 6 },
});
