import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { LOOK } from './look';
import { CustomText, VeloraText } from './text';
import { COLOR } from './tokens';

type Value = string | number | null | undefined;
export type Fact = [label: string, value: Value];

interface Look {
  /** On a page of details; without it, below the name in a row. */
  isLarge?: boolean;
  /** Values are names or numbers, and aren't translated. Labels always are. */
  asWritten?: boolean;
}

interface LineProps extends Look {
  label: string;
  value: Value;
  labelStyle?: StyleProp<TextStyle>;
  valueStyle?: StyleProp<TextStyle>;
}

/** A label with its value beside it. */
export function FactLine({ label, value, isLarge, asWritten, labelStyle, valueStyle }: LineProps) {
  const Text = asWritten ? CustomText : VeloraText;
  // An address has no space to break at: where it doesn't fit its column, it moves below the label.
  const largeValue = String(value).includes('@') ? styles.largeAddress : styles.largeValue;
  // In a row a date and a number stay whole too. A name takes two lines beside its label.
  const rowValue = /[\d@]/.test(String(value)) ? styles.whole : styles.words;
  return (
    <View style={isLarge ? styles.columns : styles.line}>
      <VeloraText style={[isLarge ? styles.largeLabel : styles.label, labelStyle]}>{label}</VeloraText>
      <Text style={[isLarge ? largeValue : rowValue, valueStyle]}>{value ?? ''}</Text>
    </View>
  );
}

export const FactLines = ({ facts, ...look }: Look & { facts: readonly Fact[] }) =>
  facts.map(([label, value]) => <FactLine key={label} label={label} value={value} {...look} />);

interface CaptionedProps {
  label: string;
  /** Shown as it is written. */
  value?: Value;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A label with its value below it. */
export const Captioned = ({ label, value, children, style }: CaptionedProps) => (
  <View style={style}>
    <VeloraText style={LOOK.note}>{label}</VeloraText>
    {children ?? <CustomText style={LOOK.label}>{value}</CustomText>}
  </View>
);

/** Side by side on a pale strip, each label over its value. */
export const FactCells = ({ facts, children }: { facts: readonly Fact[]; children?: ReactNode }) => (
  <View style={styles.cells}>
    {facts.map(([label, value]) => (
      <FactCell key={label} label={label}>
        <VeloraText style={styles.cellValue}>{value ?? ''}</VeloraText>
      </FactCell>
    ))}
    {children}
  </View>
);

export const FactCell = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={styles.cell}>
    <VeloraText style={styles.cellLabel}>{label}</VeloraText>
    {children}
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 4 },
  label: { ...LOOK.note, minWidth: '49%' },
  whole: { ...LOOK.note, flexShrink: 1, color: COLOR.BLACK2 },
  words: { ...LOOK.note, flexGrow: 1, flexShrink: 1, flexBasis: 76, color: COLOR.BLACK2 },
  columns: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12 },
  largeLabel: { ...LOOK.text, width: '44%', color: COLOR.STEEL_GREY },
  largeValue: { ...LOOK.label, flex: 1, minWidth: 0 },
  largeAddress: { ...LOOK.label, flexShrink: 1 },
  cells: { flexDirection: 'row', alignSelf: 'stretch', gap: 8, padding: 12, borderRadius: 10, backgroundColor: COLOR.VERY_LIGHT_BLUE },
  cell: { flexGrow: 1, flexShrink: 1, alignItems: 'center', justifyContent: 'space-between', gap: 2 },
  cellLabel: { ...LOOK.note, textAlign: 'center' },
  cellValue: { ...LOOK.label, textAlign: 'center' },
});
