import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';

/** The ground of the notice that the state has entered no quantities, and of the figures that it concerns. */
export const NOTICE_GROUND = '#FFF6DD';

export interface StockLine {
  title: string;
  subtitle?: string;
  /** One for each column: a figure or a field. Without any, the category gets none of this in the state. */
  cells?: ReactNode[];
  isTotal?: boolean;
}

interface Props {
  columns: string[];
  lines: StockLine[];
  /** The first column's figures rest on quantities that nobody has entered. */
  shadesFirst?: boolean;
}

/** The stock categories, one below the other. */
export const StockTable = ({ columns, lines, shadesFirst = false }: Props) => (
  <View role="table" style={styles.table}>
    <View role="row" style={[styles.line, styles.heads]}>
      <View role="columnheader" style={styles.title}>
        <VeloraText style={styles.head}>Beneficiary Type</VeloraText>
      </View>
      {columns.map(column => (
        <View key={column} role="columnheader" style={styles.cell}>
          <VeloraText style={[styles.head, styles.centred]}>{column}</VeloraText>
        </View>
      ))}
    </View>
    {lines.map(line => (
      <Line key={`${line.title}${line.subtitle}`} {...line} width={columns.length} shadesFirst={shadesFirst} />
    ))}
  </View>
);

function Line({ title, subtitle, cells, isTotal, width, shadesFirst }: StockLine & { width: number; shadesFirst: boolean }) {
  const text = [styles.text, isTotal && styles.bold, !cells && styles.grey];
  return (
    <View role="row" style={[styles.line, !cells && styles.notApplicable]}>
      <View role="rowheader" style={styles.title}>
        <VeloraText style={text}>{title}</VeloraText>
        {subtitle && <VeloraText style={styles.subtitle}>{subtitle}</VeloraText>}
      </View>
      {Array.from({ length: width }, (_, at) => {
        const cell = cells?.[at];
        const isShaded = shadesFirst && at === 0 && !!cells;
        return (
          <View key={at} role="cell" style={[styles.cell, isShaded && styles.shaded]}>
            {!cells && at === 0 && <VeloraText style={[text, styles.centred]}>NA</VeloraText>}
            {typeof cell === 'object'
              ? cell
              : cells && <CustomText style={[text, styles.centred, isShaded && styles.grey]}>{cell}</CustomText>}
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  table: { ...LOOK.card, overflow: 'hidden' },
  line: { ...LOOK.row, alignItems: 'stretch', minHeight: 46, borderBottomColor: COLOR.MERCURY_SOLID },
  heads: { backgroundColor: COLOR.VERYLIGHTPINK },
  head: { ...LOOK.label, fontSize: 11 },
  title: { flex: 1.33, justifyContent: 'center', paddingStart: 10, paddingVertical: 6 },
  cell: { flex: 1, justifyContent: 'center', paddingHorizontal: 1, paddingVertical: 4 },
  text: { ...LOOK.text, fontSize: FONT_SIZE.f13 },
  subtitle: { ...LOOK.note, fontSize: FONT_SIZE.f10 },
  centred: { textAlign: 'center' },
  bold: { fontFamily: FONT_FAMILY.POPPINSSEMIBOLD },
  grey: { color: COLOR.MEDIUN_GRAY },
  notApplicable: { backgroundColor: COLOR.WILD_SAND },
  shaded: { backgroundColor: NOTICE_GROUND },
});
