import type { ReactElement, ReactNode } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { Overlay } from '../fields/Overlay';
import { COLOR } from '../tokens';

interface Props<Row> {
  rows: Row[];
  renderRow: (row: Row, index: number) => ReactElement;
  header?: ReactNode;
  footer?: ReactNode;
  /** Without it only the content closes the list. */
  onClose?: () => void;
}

/** A list on a white panel over the dimmed screen. */
export const ListDialog = <Row,>({ rows, renderRow, header, footer, onClose }: Props<Row>) => (
  <Overlay animation="slide" margin={30} onClose={onClose}>
    <View style={styles.panel}>
      {header}
      <FlatList
        data={rows}
        renderItem={({ item, index }) => renderRow(item, index)}
        keyExtractor={(_, index) => String(index)}
        initialNumToRender={10}
        maxToRenderPerBatch={5}
        windowSize={5}
        removeClippedSubviews
        style={styles.list}
      />
      {footer}
    </View>
  </Overlay>
);

const styles = StyleSheet.create({
  panel: {
    width: '100%',
    maxWidth: 480,
    maxHeight: '80%',
    paddingVertical: 8,
    borderRadius: 8,
    backgroundColor: COLOR.WHITE,
  },
  list: { flexGrow: 0, flexShrink: 1 },
});
