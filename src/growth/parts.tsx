import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CategoryDisc } from '../ui/CategoryIcon';
import { LOOK } from '../ui/look';
import { VeloraText } from '../ui/text';
import { COLOR, FONT_SIZE } from '../ui/tokens';

export const STATUS_COLOR = { good: '#2BCA3C', severe: '#E31217', moderate: '#F58634', due: '#527CDC', upcoming: '#FFB829' };

export type Fact = [label: string, value: string | number | null | undefined];

/** Labels in one column and their values in the next. */
export const FactLines = ({ facts, wraps }: { facts: Fact[]; /** Else a long value is cut. */ wraps?: boolean }) =>
  facts.map(([label, value]) => (
    <View key={label} style={styles.line}>
      <VeloraText style={styles.lineLabel}>{label}</VeloraText>
      <VeloraText numberOfLines={wraps ? 3 : 1} style={styles.lineValue}>
        {value ?? ''}
      </VeloraText>
    </View>
  ));

/** Side by side, each label over its value. */
export const FactCells = ({ facts, children }: { facts: Fact[]; children?: ReactNode }) => (
  <View style={styles.cells}>
    {facts.map(([label, value]) => (
      <Cell key={label} label={label}>
        <VeloraText style={styles.cellValue}>{value ?? ''}</VeloraText>
      </Cell>
    ))}
    {children}
  </View>
);

export const Cell = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={styles.cell}>
    <VeloraText style={styles.cellLabel}>{label}</VeloraText>
    {children}
  </View>
);

export const TypeBadge = ({ type = '', gender }: { type?: string; gender?: string | null }) => (
  <CategoryDisc type={type} gender={gender === 'M' ? 'M' : 'F'} />
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: 8 },
  lineLabel: { ...LOOK.note, flex: 1 },
  lineValue: { ...LOOK.label, flex: 1, fontSize: FONT_SIZE.f12 },
  cells: { flexDirection: 'row', alignSelf: 'stretch', gap: 8, padding: 12, borderRadius: 10, backgroundColor: COLOR.VERY_LIGHT_BLUE },
  cell: { flex: 1, alignItems: 'center', justifyContent: 'space-between', gap: 2 },
  cellLabel: { ...LOOK.note, textAlign: 'center' },
  cellValue: { ...LOOK.label, textAlign: 'center' },
});
