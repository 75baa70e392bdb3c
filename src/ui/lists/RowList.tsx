import { FlashList } from '@shopify/flash-list';
import { useLayoutEffect, useRef, useState, type ReactElement, type ReactNode, type Ref } from 'react';
import { Platform, StyleSheet, View, type ViewProps } from 'react-native';
import { useScreenFailure } from '../hooks/failures';
import { Spinner } from '../loaders';

export interface RowListProps<Row> {
  /** Nothing until a reply has brought some: that is not an empty list. */
  rows: readonly Row[] | null | undefined;
  /** Rows are recycled: one that holds state of its own needs a `key`. */
  row: (row: Row) => ReactElement;
  /** The row's `id` unless told. Rows may share one. */
  keyOf?: (row: Row) => string | number | null | undefined;
  /** An answer is on its way, the first or a newer one: nobody knows yet that there is nothing. A spinner stands in for no rows. */
  isBusy?: boolean;
  /** Never shown while the screen tells of a failure: then nobody knows that there is nothing. */
  empty?: ReactNode;
  /** Shown when there are no rows and none are on their way. */
  failed?: ReactNode;
  header?: ReactElement | null;
  footer?: ReactElement | null;
  onEndReached?: () => void;
}

const idOf = (row: unknown) => (row as { id?: string | number }).id;

/** A long list, and what stands in its place while it has no rows. */
export function RowList<Row>({ rows, isBusy, empty, failed, row, keyOf, header, footer, onEndReached }: RowListProps<Row>) {
  const { fault } = useScreenFailure();
  // One by one: the start and the end of a load then don't draw the list again.
  if (rows?.length) return <Rows rows={rows} row={row} keyOf={keyOf} header={header} footer={footer} onEndReached={onEndReached} />;
  return <View style={styles.middle}>{isBusy ? <Spinner /> : rows && fault === undefined ? empty : failed}</View>;
}

/** How far beyond the window rows are kept drawn. A mouse wheel leaps further than a thumb. */
const AHEAD = Platform.OS === 'web' ? 500 : 250;
const AHEAD_AFTER_MS = 50;
/** Left to itself, the list fills its window two rows at a time, and has them laid out after each pair. */
const WHOLE_WINDOW = { initialDrawBatchSize: 20 };

/** Of two rows with one key only one would be drawn, so a repeated key becomes one of its own. */
function ownKeys<Row>(rows: readonly Row[], keyOf: NonNullable<RowListProps<Row>['keyOf']>): string[] {
  const repeats = new Map<string, number>();
  return rows.map((row, place) => {
    const key = String(keyOf(row) ?? `at ${place}`);
    const earlier = repeats.get(key) ?? 0;
    repeats.set(key, earlier + 1);
    return earlier === 0 ? key : `${key}, repeat ${earlier}`;
  });
}

/**
 * Where a row is drawn. Its size is told a moment later, and by then a shorter list may draw another row here: told by the
 * old row's handler, it would be looked up at a place that the list has no longer.
 */
function Cell({ onLayout, ref, ...view }: ViewProps & { ref?: Ref<View> }) {
  const handler = useRef(onLayout);
  useLayoutEffect(() => {
    handler.current = onLayout;
  }, [onLayout]);
  return <View {...view} ref={ref} onLayout={event => handler.current?.(event)} />;
}

function Rows<Row>({ rows, row, keyOf = idOf, header, footer, onEndReached }: RowListProps<Row> & { rows: readonly Row[] }) {
  // The rows in the window don't wait for those below it, which are up to twice as many.
  const [isShown, setShown] = useState(false);
  const keys = ownKeys(rows, keyOf);
  return (
    <FlashList
      data={rows}
      renderItem={({ item }) => row(item)}
      keyExtractor={(_, place) => keys[place]}
      CellRendererComponent={Cell}
      drawDistance={isShown ? AHEAD : 0}
      onLoad={() => setTimeout(setShown, AHEAD_AFTER_MS, true)}
      overrideProps={WHOLE_WINDOW}
      ListHeaderComponent={header}
      ListFooterComponent={footer}
      onEndReached={onEndReached}
      onEndReachedThreshold={0.3}
      // Else the rows that a cleared search brings back would lie above the window.
      maintainVisibleContentPosition={{ disabled: true }}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.rows}
    />
  );
}

const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24 },
  rows: { paddingBottom: 16 },
});
