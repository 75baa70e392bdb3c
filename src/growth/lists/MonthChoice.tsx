import { StyleSheet, View } from 'react-native';
import { EntryPress } from '../../ui/fields';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR, TOUCH_SIZE } from '../../ui/tokens';
import type { Month } from './requests';

const MONTHS: { month: Month; label: string }[] = [
  { month: 1, label: 'Current Month' },
  { month: 0, label: 'Previous Month' },
];

export const MonthChoice = ({ chosen, onChoose }: { chosen: Month; onChoose: (month: Month) => void }) => (
  <View role="radiogroup" style={styles.months}>
    {MONTHS.map(({ month, label }) => (
      <EntryPress
        key={month}
        role="radio"
        aria-checked={chosen === month}
        onPress={() => onChoose(month)}
        style={[styles.month, chosen === month && styles.chosenMonth]}
      >
        <VeloraText style={[styles.monthText, chosen === month && styles.chosenText]}>{label}</VeloraText>
      </EntryPress>
    ))}
  </View>
);

const styles = StyleSheet.create({
  months: { flexDirection: 'row', gap: 8, marginBottom: 12 },
  month: {
    flex: 1,
    minHeight: TOUCH_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 8,
    borderWidth: 1,
    borderColor: COLOR.SILVER_APPROX,
    borderRadius: 22,
    backgroundColor: COLOR.WHITE,
  },
  chosenMonth: { borderColor: COLOR.PRIMARY, backgroundColor: COLOR.PRIMARY },
  monthText: { ...LOOK.label, textAlign: 'center' },
  chosenText: { color: COLOR.WHITE },
});
